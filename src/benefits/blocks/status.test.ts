/*
 * Checks the state of a coupon around the edges of its claim period, and the words for its worth,
 * as two tables of cases.
 */
import { expect, test } from 'vitest';
import { getCouponStatus, textsOf } from './status';

/**
 * Small numbers serve as times, so that `now` can fall right on an edge: 10 and 20 are still
 * inside, 9 and 21 are not.
 */
const period = { warmStartAt: 10, warmEndAt: 20 };

test.each([
  [period, 71, 9, 'coming', 0],
  [period, 71, 10, 'on', 29],
  [period, 71, 20, 'on', 29],
  [period, 71, 21, 'off', 0],
  [period, '0', 15, 'off', 0],
  [{ warmEndAt: 20 }, 71, 15, 'off', 0],
  [{}, 71, 15, 'off', 0],
])('in %j with %s left, at %i it is %s', (times, totalRemain, now, status, progress) => {
  // With 29 used and 71 left, the share is 29 of 100. The count given as text must work like a
  // number.
  const coupon = { activity: { id: 1, ...times }, remain: { totalRemain, totalUsed: '29' } };
  expect(getCouponStatus(coupon, now)).toMatchObject({ status, progress });
});

test.each([
  ['', { fee: '10000', discount: '1050' }, '11', '满100减11'],
  ['', { fee: '0', discount: '2000' }, '20', '无金额门槛'],
  ['', { fee: 0, quantity: '2', percent: '80' }, '8.0折', '满2件享8.0折'],
  ['quantity.fixed.price', { amount: '5000', quantity: '3' }, '', '50.00元3件'],
])('%s %j shows %s beside %s', (key, details, large, small) => {
  const { figure, threshold, benefit } = textsOf({ activity: { id: 1 }, display: { key, details } });
  expect([figure, threshold + benefit]).toEqual([large, small]);
});
