/** Phones have no browser to ask. */
export const userAgent = '';
