import type { ComponentType } from 'react';

/** Loads the module behind a name. What the module exports by default is what the name gives. */
type Loader = () => Promise<{ default: unknown }>;
export type ModuleRegistry = Readonly<Record<string, Loader>>;

const loaders = new Map<string, Loader>();
const loaded = new Map<string, unknown>();
const running = new Map<string, Promise<unknown>>();

/**
 * The one map from names to screens and parts. Registering loads nothing; a module's code comes when its
 * name is first asked for, and stays.
 */
export const DynamicModules = {
  registerModules(modules: ModuleRegistry) {
    for (const [name, loader] of Object.entries(modules)) {
      if (loaders.get(name) === loader) continue;
      if (loaders.has(name)) throw new Error(`[registry] ${name} is defined twice`);
      loaders.set(name, loader);
    }
  },
  names: () => [...loaders.keys()],
  has: (name: string) => loaders.has(name),
  /** What is there already; nothing while its code hasn't come. */
  getModule: <T = ComponentType>(name: string) => loaded.get(name) as T | undefined,
  /** Loads a name once. A failed load is tried again by the next call. */
  loadModule<T = ComponentType>(name: string): Promise<T | undefined> {
    if (loaded.has(name)) return Promise.resolve(loaded.get(name) as T);
    const loader = loaders.get(name);
    if (!loader) return Promise.resolve(undefined);
    let load = running.get(name);
    if (!load) {
      load = loader()
        .then((module) => {
          loaded.set(name, module.default);
          return module.default;
        })
        .finally(() => running.delete(name));
      running.set(name, load);
    }
    return load as Promise<T>;
  },
};
