/** Also empty in a preview, which simulates a phone. */
export const userAgent = __PLATFORM__ === 'web' ? (globalThis.navigator?.userAgent ?? '') : '';
