/** The shell registers this scheme with the system; the app has it from its own constants. */
const scheme = 'daverezoda:';

/** The link that leads to a path of the shop at `origin`. */
export const appLink = (origin: string, path: string) => `${scheme}//${new URL(origin).host}${path}`;
