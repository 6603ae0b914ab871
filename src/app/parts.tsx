import {
  Suspense,
  useEffect,
  useEffectEvent,
  useState,
  useSyncExternalStore,
  type ComponentType,
} from 'react';
import { Toast } from '../kit';
import { watchNetwork } from '../platform/network';
import {
  DynamicModules,
  type ModuleName,
  type PartName,
  type Parts,
  type Registered,
  type Registry,
} from './registry';

/** The module behind a registered name. Loads it if necessary. */
export function useRegistered<Contents, Name extends keyof Contents & string>(
  registry: Registry<Contents>,
  name: Name,
) {
  const [failed, setFailed] = useState(false);
  const read = () => registry.getModule(name);
  const module = useSyncExternalStore(registry.watch, read, read);
  const waits = !module && !failed;
  useEffect(() => {
    if (!waits) return undefined;
    let isWanted = true;
    registry.loadModule(name).catch(() => isWanted && setFailed(true));
    return () => {
      isWanted = false;
    };
  }, [registry, name, waits]);
  useEffect(() => (failed ? watchNetwork(() => setFailed(false)) : undefined), [failed]);
  return { module, failed, retry: () => setFailed(false) };
}

export const useModule = <Name extends ModuleName>(name: Name) =>
  useRegistered<Registered, Name>(DynamicModules, name);

/** Renders another feature's part, or nothing while its chunk loads. */
export function Part<Name extends PartName>({ name, ...props }: { name: Name } & NoInfer<Parts[Name]>) {
  const { module, retry } = useModule(name);
  const Module = module as ComponentType | undefined;
  const { visible, onClose } = props as { visible?: boolean; onClose?(): void };
  // If a sheet is opened before its chunk has loaded, retry the load, and close the sheet if that fails too.
  const settle = useEffectEvent((hasArrived: boolean) => {
    if (hasArrived) return retry();
    Toast.info('当前网络异常，请稍等重试');
    return onClose?.();
  });
  const isAwaited = !!visible && !Module;
  useEffect(() => {
    if (isAwaited)
      DynamicModules.loadModule(name).then(
        () => settle(true),
        () => settle(false),
      );
  }, [isAwaited, name]);
  return Module ? (
    <Suspense>
      <Module {...props} />
    </Suspense>
  ) : null;
}
