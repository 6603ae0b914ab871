/** In place of `list.at(-1)`, which older browsers lack. */
export const lastOf = <T>(list: readonly T[] | undefined): T | undefined => list?.[list.length - 1];

/**
 * The rows of a list that may hold null rows or be no list at all: a page's `data`, JSON from a text, what a native
 * module reports. The other lists of an answer have no null rows (see `api`), and need at most `?? []`.
 */
export const rowsOf = <Row>(list: readonly (Row | null | undefined)[] | null | undefined): Row[] =>
  Array.isArray(list) ? list.filter(Boolean) : [];
