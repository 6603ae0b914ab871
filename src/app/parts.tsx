import { Suspense, useEffect, useState, type ComponentType } from 'react';
import {
  DynamicModules,
  type ModuleName,
  type PartName,
  type Parts,
  type Registered,
  type Registry,
} from './registry';

/**
 * What a registered name gives, loading it when it isn't there yet. `missing` tells a name that nobody has
 * registered from one on its way.
 */
export function useRegistered<Contents, Name extends keyof Contents & string>(
  registry: Registry<Contents>,
  name: Name,
) {
  const [failed, setFailed] = useState(false);
  const [, draw] = useState(0);
  const module = registry.getModule(name);
  const missing = !module && !registry.has(name);
  const waits = !module && !missing && !failed;
  useEffect(() => {
    if (!waits) return undefined;
    let current = true;
    registry.loadModule(name).then(
      () => current && draw((count) => count + 1),
      () => current && setFailed(true),
    );
    return () => {
      current = false;
    };
  }, [registry, name, waits]);
  return { module, missing, failed, retry: () => setFailed(false) };
}

export const useModule = <Name extends ModuleName>(name: Name) =>
  useRegistered<Registered, Name>(DynamicModules, name);

/** Draws another feature's part; nothing while its code is on its way. */
export function Part<Name extends PartName>({ name, ...props }: { name: Name } & NoInfer<Parts[Name]>) {
  const Module = useModule(name).module as ComponentType | undefined;
  return Module ? (
    <Suspense>
      <Module {...props} />
    </Suspense>
  ) : null;
}
