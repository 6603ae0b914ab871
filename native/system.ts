import { builtInModules } from './built-in';
import type { Screen } from './layout';

export type Flavour = 'android' | 'ios';

const version = { major: 0, minor: 86, patch: 3 };

/** The phones that the tests use unless they name another one. */
export const usualScreens: Record<Flavour, Screen> = {
  android: { width: 360, height: 800, scale: 3 },
  ios: { width: 390, height: 844, scale: 3 },
};

/** React Native divides Android's sizes by the scale. */
function dimensionsOf(platform: Flavour, { width, height, scale }: Screen) {
  const unit = platform === 'android' ? scale : 1;
  const window = {
    width: width * unit,
    height: height * unit,
    scale,
    fontScale: 1,
    densityDpi: scale * 160,
  };
  return platform === 'ios'
    ? { window, screen: window }
    : { windowPhysicalPixels: window, screenPhysicalPixels: window };
}

const constants = (platform: Flavour, screen: Screen): Record<string, object> => ({
  PlatformConstants:
    platform === 'ios'
      ? { osVersion: '18.0', systemName: 'iOS', interfaceIdiom: 'phone', reactNativeVersion: version }
      : { Version: 35, Release: '15', Model: 'phone', uiMode: 'normal', reactNativeVersion: version },
  DeviceInfo: { Dimensions: dimensionsOf(platform, screen) },
  SourceCode: { scriptURL: `file:///index.${platform}.bundle` },
  I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true },
  StatusBarManager: { HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 },
  RNCSafeAreaContext: {
    initialWindowMetrics: { insets: platform === 'ios' ? { top: 59, bottom: 34 } : { top: 24, bottom: 16 } },
  },
  AppState: { initialAppState: 'active' },
});

/** What differs while the app has no window. */
const inBackground: Record<string, object> = {
  RNCSafeAreaContext: { initialWindowMetrics: null },
  AppState: { initialAppState: 'background' },
};

/** Android writes larger entries, but can't read them. */
const MAX_ENTRY_BYTES = 2 * 1024 * 1024;

/** With this many characters stored, the phone is full. */
export const STORAGE_ROOM = 16 * 1024 * 1024;

/** An in-memory AsyncStorage native module. */
function createStorage(platform: Flavour, stored: Record<string, string>) {
  const entries = new Map(Object.entries(stored));
  return {
    async legacy_multiGet(keys: string[]) {
      const found = keys.map((key) => [key, entries.get(key) ?? null] as const);
      if (platform === 'android' && found.some(([, text]) => Buffer.byteLength(text ?? '') > MAX_ENTRY_BYTES))
        throw new Error('Row too big to fit into CursorWindow');
      return found;
    },
    async legacy_multiSet(pairs: [string, string][]) {
      if ([...entries.values()].join('').length >= STORAGE_ROOM) throw new Error('database or disk is full');
      for (const [key, value] of pairs) entries.set(key, value);
    },
    async legacy_multiRemove(keys: string[]) {
      for (const key of keys) entries.delete(key);
    },
  };
}

/** Native-driven animations finish immediately. */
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
  screen: Screen;
  /** The simulated device's modules, including some of React Native's own. */
  device: Record<string, object>;
  http: Record<string, object>;
  /** Without a window, in the background, the safe areas aren't known. */
  hasWindow: () => boolean;
  /** The initial contents of the app's storage. */
  stored: Record<string, string>;
  onError: (message: string) => void;
}

/**
 * The native modules that React Native and the packages need. Operations that no test depends on return undefined.
 */
export function createSystem({ platform, screen, device, http, hasWindow, stored, onError }: SystemOptions) {
  const modules: Record<string, object | undefined> = {
    ...device,
    ...http,
    IntentAndroid: device.LinkingManager,
    NativeMicrotasksCxx: { queueMicrotask },
    Appearance: { getColorScheme: () => 'light' },
    RNAsyncStorage: createStorage(platform, stored),
    NativeAnimatedModule: animated,
    NativeAnimatedTurboModule: animated,
    ExceptionsManager: {
      reportException: ({ message }: { message: string }) => onError(message),
      reportFatalException: onError,
    },
  };
  const known = constants(platform, screen);
  return (name: string) => {
    if (!builtInModules.has(name)) return null;
    return new Proxy(modules[name] ?? {}, {
      get(module, operation) {
        if (operation in module) return module[operation as keyof typeof module];
        if (operation === 'getConstants')
          return () => (hasWindow() ? undefined : inBackground[name]) ?? known[name] ?? {};
        // Without this exception the module would look like a promise.
        return typeof operation === 'symbol' || operation === 'then' ? undefined : () => undefined;
      },
    });
  };
}

/** Wraps a shell module as a TurboModule, whose constants are only available through `getConstants()`. */
export const asTurboModule = (module: object) =>
  new Proxy(module, {
    get(target, name) {
      if (name === 'getConstants') return () => ({ ...target });
      const member: unknown = Reflect.get(target, name);
      return typeof member === 'function' ? member : undefined;
    },
  });
