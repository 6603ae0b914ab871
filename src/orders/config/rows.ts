/** A list from the server may be missing, be no list, or hold null rows. */
export const rowsOf = <Row>(list: readonly (Row | null | undefined)[] | null | undefined) =>
  (Array.isArray(list) ? list.filter(Boolean) : []) as Row[];

/** A label and its value. */
export type Fact = readonly [label: string, value: string | null | undefined];

/** Leaves out the rows without a value. */
export const filled = (facts: readonly Fact[]) => facts.filter(([, value]) => value);
