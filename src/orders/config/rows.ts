import type { OrderLine } from '../records';

/** How many articles the lines hold, gifts included. */
export const countOf = (lines: readonly Pick<OrderLine, 'quantity'>[] | null | undefined) =>
  (lines ?? []).reduce((sum, { quantity }) => sum + (quantity ?? 0), 0);

/** A label and its value. */
export type Fact = readonly [label: string, value: string | null | undefined];

/** Leaves out the rows without a value. */
export const filled = (facts: readonly Fact[]) => facts.filter(([, value]) => value);
