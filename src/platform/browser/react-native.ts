// What our own code sees as 'react-native' in a browser build.
export * from 'react-native-web';
export { Platform } from './Platform';
export { DeviceEventEmitter, NativeEventEmitter, NativeModules, TurboModuleRegistry } from './modules';
