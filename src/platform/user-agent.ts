/** Phones have no user agent. */
export const userAgent = '';
