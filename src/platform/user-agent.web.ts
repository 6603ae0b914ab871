/** Empty in a preview too: it stands for a phone. */
export const userAgent = __PLATFORM__ === 'web' ? (globalThis.navigator?.userAgent ?? '') : '';
