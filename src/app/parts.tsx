import { useEffect, useState, type ComponentType } from 'react';
import { DynamicModules } from './registry';

/**
 * What a registered name gives, loading it when it isn't there yet. `missing` tells a name that nobody has
 * registered from one on its way.
 */
export function useModule<T = ComponentType>(
  name: string,
): { module?: T; missing: boolean; failed: boolean; retry: () => void } {
  const [failed, setFailed] = useState(false);
  const [, draw] = useState(0);
  const module = DynamicModules.getModule<T>(name);
  const missing = !module && !DynamicModules.has(name);
  const waits = !module && !missing && !failed;
  useEffect(() => {
    if (!waits) return undefined;
    let current = true;
    DynamicModules.loadModule(name).then(
      () => current && draw((count) => count + 1),
      () => current && setFailed(true),
    );
    return () => {
      current = false;
    };
  }, [name, waits]);
  return { module, missing, failed, retry: () => setFailed(false) };
}

/** Draws a registered part; nothing while its code is on its way or when no feature has it. */
export function Part<P extends object>({ name, ...props }: { name: string } & P) {
  const { module: Module } = useModule<ComponentType<P>>(name);
  return Module ? <Module {...(props as unknown as P)} /> : null;
}
