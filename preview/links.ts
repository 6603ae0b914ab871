/** The URL scheme that the shell registers with the system. The app has its own copy, `appScheme`. */
const scheme = 'daverezoda:';

/** The app link to a path of the shop at `origin`. */
export const appLink = (origin: string, path: string) => `${scheme}//${new URL(origin).host}${path}`;
