/*
 * Pins the limits of a swipe across three cards: 250 ms, 20 px, half the 300 px step, and both
 * ends of the row.
 */
import { expect, test } from 'vitest';
import { swipeTarget } from './swipe';

test.each([
  { from: 1, dx: -21, ms: 249, to: 2 },
  { from: 1, dx: -20, ms: 100, to: 1 },
  { from: 1, dx: 150, ms: 250, to: 1 },
  { from: 1, dx: 151, ms: 900, to: 0 },
  { from: 0, dx: 200, ms: 100, to: 0 },
  { from: 2, dx: -200, ms: 100, to: 2 },
])('from card $from, $dx in $ms ms ends on card $to', ({ from, dx, ms, to }) => {
  expect(swipeTarget({ index: from, first: 0, last: 2, step: 300 }, dx, ms)).toBe(to);
});
