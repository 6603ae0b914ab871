type Listener = (payload: never) => void;
const listeners = new Map<string, Set<Listener>>();

/** Emits a native module's event to the app. Used by the simulated device and by the mobile site's audio player. */
export const sendNativeEvent = (event: string, payload?: unknown) =>
  listeners.get(event)?.forEach((listener) => listener(payload as never));

export class NativeEventEmitter {
  addListener(event: string, listener: Listener) {
    const own = listeners.get(event) ?? new Set();
    listeners.set(event, own.add(listener));
    return { remove: () => void own.delete(listener) };
  }
  removeAllListeners(event: string) {
    listeners.delete(event);
  }
  listenerCount(event: string) {
    return listeners.get(event)?.size ?? 0;
  }
  emit(event: string, payload?: unknown) {
    sendNativeEvent(event, payload);
  }
}
export const DeviceEventEmitter = new NativeEventEmitter();

/** Empty on the mobile site. The preview fills it before the app's own code loads. */
export const NativeModules: Record<string, object> = {};

export const TurboModuleRegistry = {
  get: (name: string) => NativeModules[name] ?? null,
  getEnforcing: (name: string) => {
    const module = NativeModules[name];
    if (!module) throw new Error(`no native module ${name}`);
    return module;
  },
};
