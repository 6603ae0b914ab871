/** In place of `list.at(-1)`, which older browsers lack. */
export const lastOf = <T>(list: readonly T[] | undefined): T | undefined => list?.[list.length - 1];
