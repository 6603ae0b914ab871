import { DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform } from 'react-native';
import type { NativeContracts, NativeEvents } from './contracts';

type Operation = (...input: never[]) => unknown;
type OperationName<M> = { [K in keyof M]-?: NonNullable<M[K]> extends Operation ? K : never }[keyof M];
type Input<F> = NonNullable<F> extends (...input: infer I) => unknown ? I : never;
type Answer<F> = NonNullable<F> extends (...input: never[]) => infer A ? Awaited<A> : never;
type Constants = Record<PropertyKey, unknown>;
type EventsOf<N> = N extends keyof NativeEvents ? NativeEvents[N] : Record<never, never>;

interface NativeModule<N extends keyof NativeContracts> {
  /** Whether this shell has the module at all. */
  readonly present: boolean;
  offers(operation: OperationName<NativeContracts[N]>): boolean;
  /** Runs an operation. Resolves with undefined if the shell lacks the module or the operation. */
  call<K extends OperationName<NativeContracts[N]>>(
    operation: K,
    ...input: Input<NativeContracts[N][K]>
  ): Promise<Answer<NativeContracts[N][K]> | undefined>;
  constant<K extends Exclude<keyof NativeContracts[N], OperationName<NativeContracts[N]>>>(
    name: K,
  ): NativeContracts[N][K] | undefined;
  /** Subscribes to an event; returns the function that unsubscribes. */
  on<E extends keyof EventsOf<N> & string>(event: E, listener: (payload: EventsOf<N>[E]) => void): () => void;
}

const emitterOf = (name: string) => {
  // iOS modules count their listeners, so each needs its own emitter.
  if (Platform.OS !== 'ios') return DeviceEventEmitter;
  return NativeModules[name] ? new NativeEventEmitter(NativeModules[name]) : undefined;
};

/** The only access to a native module. Calls to a missing module do nothing, so callers need not check. */
export function native<N extends keyof NativeContracts>(name: N): NativeModule<N> {
  const moduleOf = () => NativeModules[name] as Record<PropertyKey, unknown> | undefined;
  return {
    get present() {
      return Boolean(moduleOf());
    },
    offers: (operation) => typeof moduleOf()?.[operation] === 'function',
    async call(operation, ...input) {
      const module = moduleOf();
      const run = module?.[operation];
      return typeof run === 'function' ? run.apply(module, input) : undefined;
    },
    constant(constant) {
      // A TurboModule gives its constants through `getConstants()`, an older module as properties.
      const module = moduleOf() as (Constants & { getConstants?(): Constants }) | undefined;
      return (module?.[constant] ?? module?.getConstants?.()[constant]) as never;
    },
    on(event, listener) {
      const subscription = emitterOf(name)?.addListener(event, listener as (payload: unknown) => void);
      return () => subscription?.remove();
    },
  };
}
