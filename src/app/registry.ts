import type { ComponentType } from 'react';
import { createWatchers } from '../platform/watchers';

// oxlint-disable typescript/no-empty-interface, typescript/no-empty-object-type

/**
 * The components that features render for each other: name → props. The feature that owns a part adds it in its `parts.ts`:
 *
 *   declare module '../app/registry' { interface Parts { AddressPopup: AddressPopupProps } }
 */
export interface Parts {}
/** Registered modules that aren't rendered with `<Part>`: name → the module's default export. */
export interface Modules {}

/** The props of a module's default export: `PropsOf<typeof import('./region/AddressPopup')>`. */
export type PropsOf<Module> = Module extends { default: (props: infer Props) => unknown } ? Props : never;

export type PartName = keyof Parts & string;
export type Registered = { [Name in PartName]: ComponentType<Parts[Name]> } & Modules;
export type ModuleName = keyof Registered & string;

/** Loads the module behind a name. The name resolves to the module's default export. */
type Loader<Module = unknown> = () => Promise<{ default: Module }>;
export type PartLoaders = { readonly [Name in keyof Registered]?: Loader<Registered[Name]> };
export type ScreenLoaders = Readonly<Record<string, Loader<ComponentType>>>;

/** Adapts a named export to a loader's result. */
export const named = <Module, Name extends keyof Module>(load: Promise<Module>, name: Name) =>
  load.then((module) => ({ default: module[name] }));

/** Names → modules. Registering loads nothing: a module is loaded on first use, and then cached. */
function createRegistry<Contents>() {
  type Name = keyof Contents & string;
  const loaders = new Map<string, Loader>();
  /** Names that belong to features not yet loaded, each with a function that loads its feature. */
  const announced = new Map<string, () => Promise<void>>();
  let loaded: ReadonlyMap<string, unknown> = new Map();
  const { notify, watch } = createWatchers();
  const running = new Map<string, Promise<unknown>>();

  async function load(name: string) {
    if (!loaders.has(name)) await announced.get(name)?.();
    announced.delete(name);
    const loader = loaders.get(name);
    if (!loader) throw new Error(`[registry] ${name} is not registered`);
    const module = (await loader()).default;
    loaded = new Map([...loaded, [name, module]]);
    notify();
    return module;
  }

  return {
    announce(names: readonly string[], fetchFeature: () => Promise<void>) {
      for (const name of names) announced.set(name, fetchFeature);
    },
    registerModules(modules: { readonly [N in keyof Contents]?: Loader<Contents[N]> }) {
      for (const [name, loader] of Object.entries(modules) as [string, Loader][]) {
        if (loaders.has(name)) throw new Error(`[registry] ${name} is defined twice`);
        loaders.set(name, loader);
      }
    },
    /** For checking names that come from the server. */
    has: (name: Name) => loaders.has(name) || announced.has(name),
    watch,
    /** A new map after each load. */
    getLoaded: () => loaded,
    /** The module if it has loaded, or else undefined. */
    getModule: <N extends Name>(name: N) => loaded.get(name) as Contents[N] | undefined,
    /** Loads a name once. A failed load is tried again by the next call. */
    loadModule<N extends Name>(name: N) {
      if (loaded.has(name)) return Promise.resolve(loaded.get(name) as Contents[N]);
      if (!running.has(name))
        running.set(
          name,
          load(name).finally(() => running.delete(name)),
        );
      return running.get(name) as Promise<Contents[N]>;
    },
  };
}
export type Registry<Contents> = ReturnType<typeof createRegistry<Contents>>;

/** The parts and modules that features offer each other. */
export const DynamicModules = createRegistry<Registered>();
/** The screens, by the names that the routes give them. */
export const Screens = createRegistry<Record<string, ComponentType>>();
