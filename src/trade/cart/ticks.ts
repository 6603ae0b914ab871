import type { CartLine } from '../records';

type Tickable = Pick<CartLine, 'cartLineId' | 'checked' | 'checkBoxLocked'>;

/** `picked` is the edit-mode selection, which is independent of what will be ordered. */
export const isTicked = ({ cartLineId, checked }: Tickable, picked?: readonly number[]) =>
  picked ? picked.includes(cartLineId) : checked;

/** A line above its limit can't be ordered, and doesn't count for "select all". */
export function isAllTicked(lines: readonly Tickable[], picked?: readonly number[]): boolean {
  const free = picked ? lines : lines.filter(({ checkBoxLocked }) => !checkBoxLocked);
  return free.length > 0 && free.every((line) => isTicked(line, picked));
}

/** A line above its limit can be unticked, but not ticked. */
export const checkUpdatesOf = (lines: readonly Tickable[], checked: boolean) =>
  lines
    .filter(({ checkBoxLocked }) => !checked || !checkBoxLocked)
    .map(({ cartLineId }) => ({ cartLineId, checked }));
