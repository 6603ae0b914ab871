import { expect, test } from 'vitest';
import { withAnswer } from './cache';
import type { ItemAnswer } from './records';

test.each([
  [0, true],
  [9900, false],
])('a joined course that costs %i counts as paid: %s', (lowPrice, isPaid) => {
  const answer = { fullItemDTO: { item: { id: 1, lowPrice } }, myLesson: true } as ItemAnswer;
  expect(withAnswer({}, { itemId: 1, answer })[1]).toMatchObject({ isPaid });
});
