/*
 * Covers how a card's face value is read and which stamp it gets.
 */
import { expect, test } from 'vitest';
import { faceValueOf, stampOf } from './cards';

// Texts are in yuan and are multiplied by 100; numbers are fen already.
test.each([
  ['￥1,000.00', 100_000],
  ['¥ 19.99', 1999],
  [5000, 5000],
])('a face value of %j is %i fen', (faceValue, fen) => expect(faceValueOf({ faceValue })).toBe(fen));

// The time is 10, and an invalid status outranks expiry.
test.each([
  [{ usedStatus: -1, expiredAt: 5 }, '已失效'],
  [{ expiredAt: 5 }, '已过期'],
  [{ expiredAt: 15 }, undefined],
])('%j is stamped %s', (fields, stamp) =>
  expect(stampOf({ id: 1, resourceId: '', faceValue: 0, balance: 0, ...fields }, 10)).toBe(stamp),
);
