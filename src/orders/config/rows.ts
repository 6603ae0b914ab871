/** A label and its value. */
export type Fact = readonly [label: string, value: string | null | undefined];

/** Leaves out the rows without a value. */
export const filled = (facts: readonly Fact[]) => facts.filter(([, value]) => value);
