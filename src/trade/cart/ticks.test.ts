import { expect, test } from 'vitest';
import { checkUpdatesOf, isAllTicked } from './ticks';

const lines = [
  { cartLineId: 1, checked: true },
  { cartLineId: 2, checked: false, checkBoxLocked: true },
];

test('"select all" leaves out a line above its limit, which can still be unticked or picked for removal', () => {
  const idsFor = (checked: boolean) => checkUpdatesOf(lines, checked).map(({ cartLineId }) => cartLineId);
  expect([idsFor(true), idsFor(false)]).toEqual([[1], [1, 2]]);
  expect([isAllTicked(lines), isAllTicked(lines, [1])]).toEqual([true, false]);
});
