// Known when the site is built, so that the phones' branches stay out of its scripts.
export const isWeb = __PLATFORM__ === 'web';
export const isIOS = __PLATFORM__ === 'ios';
export const isAndroid = __PLATFORM__ === 'android';
