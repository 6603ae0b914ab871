import { NativeModules } from './modules';

/**
 * The native modules that React Native itself provides on a phone. A preview simulates them along with the
 * shell's modules; the mobile site has none of them.
 */
export interface SystemModules {
  DeviceEventManager: { invokeDefaultBackPressHandler(): void };
  LinkingManager: {
    canOpenURL(url: string): Promise<boolean>;
    openURL(url: string): Promise<void>;
    getInitialURL(): Promise<string | null>;
  };
  PermissionsAndroid: {
    checkPermission(name: string): Promise<boolean>;
    requestPermission(name: string): Promise<'granted' | 'denied' | 'never_ask_again'>;
  };
  StatusBarManager: { HEIGHT: number; setStyle(style: string): void; setHidden(hidden: boolean): void };
  ToastAndroid: { show(text: string, seconds: number): void };
}

export const system = <N extends keyof SystemModules>(name: N) =>
  NativeModules[name] as SystemModules[N] | undefined;
