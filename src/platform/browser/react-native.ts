// What our own code gets as 'react-native' in a browser build. Our exports override react-native-web's.
export * from 'react-native-web';
export { AccessibilityInfo } from './AccessibilityInfo';
export { PermissionsAndroid, ToastAndroid } from './android';
export { AppState } from './AppState';
export { BackHandler } from './BackHandler';
export { Keyboard } from './Keyboard';
export { Linking } from './Linking';
export { DeviceEventEmitter, NativeEventEmitter, NativeModules, TurboModuleRegistry } from './modules';
export { Platform } from './Platform';
export { StatusBar } from './StatusBar';
