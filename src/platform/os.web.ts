// Build-time constants, so that the bundler removes the phones' branches from the site's scripts.
export const isWeb = __PLATFORM__ === 'web';
export const isIOS = __PLATFORM__ === 'ios';
export const isAndroid = __PLATFORM__ === 'android';
