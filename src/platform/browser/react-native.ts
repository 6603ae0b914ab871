// What our own code sees as 'react-native' in a browser build. A name of ours wins over react-native-web's.
export * from 'react-native-web';
export { PermissionsAndroid, ToastAndroid } from './android';
export { AppState } from './AppState';
export { BackHandler } from './BackHandler';
export { Keyboard } from './Keyboard';
export { Linking } from './Linking';
export { DeviceEventEmitter, NativeEventEmitter, NativeModules, TurboModuleRegistry } from './modules';
export { Platform } from './Platform';
export { StatusBar } from './StatusBar';
