import { builtInModules } from './built-in';

export type Flavour = 'android' | 'ios';

const version = { major: 0, minor: 86, patch: 3 };
const window = { width: 390, height: 844, scale: 2, fontScale: 1, densityDpi: 320 };

const constants = (platform: Flavour): Record<string, object> => ({
  PlatformConstants:
    platform === 'ios'
      ? { osVersion: '18.0', systemName: 'iOS', interfaceIdiom: 'phone', reactNativeVersion: version }
      : { Version: 35, Release: '15', Model: 'phone', uiMode: 'normal', reactNativeVersion: version },
  DeviceInfo: {
    Dimensions: {
      window,
      screen: window,
      windowPhysicalPixels: window,
      screenPhysicalPixels: window,
    },
  },
  SourceCode: { scriptURL: `file:///index.${platform}.bundle` },
  I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true },
  StatusBarManager: { HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 },
  RNCSafeAreaContext: {
    initialWindowMetrics: { insets: platform === 'ios' ? { top: 59, bottom: 34 } : { top: 24, bottom: 16 } },
  },
  AppState: { initialAppState: 'active' },
});

/** Key-value storage in memory, under its package's own name. */
function createStorage(stored: Record<string, string>) {
  const entries = new Map(Object.entries(stored));
  return {
    legacy_multiGet: async (keys: string[]) => keys.map((key) => [key, entries.get(key) ?? null]),
    async legacy_multiSet(pairs: [string, string][]) {
      for (const [key, value] of pairs) entries.set(key, value);
    },
    async legacy_multiRemove(keys: string[]) {
      for (const key of keys) entries.delete(key);
    },
  };
}

/** Animations that run on the native side are over at once. */
const animated = {
  startAnimatingNode: (
    _animation: number,
    _node: number,
    { toValue }: { toValue?: number },
    end: (result: { finished: boolean; value?: number }) => void,
  ) => void setImmediate(() => end({ finished: true, value: toValue })),
};

interface SystemOptions {
  platform: Flavour;
  /** The simulated device's modules; among them are some of React Native's own. */
  device: Record<string, object>;
  http: Record<string, object>;
  /** What the app finds in its storage. */
  stored: Record<string, string>;
  onError: (message: string) => void;
}

/**
 * What React Native and the packages ask of the native side. Operations that no check depends on answer nothing.
 */
export function createSystem({ platform, device, http, stored, onError }: SystemOptions) {
  const modules: Record<string, object | undefined> = {
    ...device,
    ...http,
    IntentAndroid: device.LinkingManager,
    NativeMicrotasksCxx: { queueMicrotask },
    Appearance: { getColorScheme: () => 'light' },
    RNAsyncStorage: createStorage(stored),
    NativeAnimatedModule: animated,
    NativeAnimatedTurboModule: animated,
    ExceptionsManager: {
      reportException: ({ message }: { message: string }) => onError(message),
      reportFatalException: onError,
    },
  };
  const known = constants(platform);
  return (name: string) => {
    if (!builtInModules.has(name)) return null;
    return new Proxy(modules[name] ?? {}, {
      get(module, operation) {
        if (operation in module) return module[operation as keyof typeof module];
        if (operation === 'getConstants') return () => known[name] ?? {};
        // A promise would ask for `then`.
        return typeof operation === 'symbol' || operation === 'then' ? undefined : () => undefined;
      },
    });
  };
}

/** A module of the shell as a TurboModule: its constants come from `getConstants()` only. */
export const asTurboModule = (module: object) =>
  new Proxy(module, {
    get(target, name) {
      if (name === 'getConstants') return () => ({ ...target });
      const member: unknown = Reflect.get(target, name);
      return typeof member === 'function' ? member : undefined;
    },
  });
