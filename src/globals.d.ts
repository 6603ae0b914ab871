/** The flavour this bundle was built for, in browser builds. */
declare const __PLATFORM__: 'web' | 'android' | 'ios';
declare const __DEV__: boolean;
