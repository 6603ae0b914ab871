/*
 * Checks how amounts, percentages and coupon conditions read, including empty, missing and
 * non-numeric input.
 */
import { expect, test } from 'vitest';
import { couponAnalytics, formatPercent, formatPrice, formatYuan } from './format';

// Halves round on the absolute value: -1250 fen is 12.5 yuan, hence "-13". With one decimal, 1005
// becomes 100.5, then 101, then "10.1".
test.each([
  [1999, undefined, '19.99'],
  ['100', undefined, '1.00'],
  [5, undefined, '0.05'],
  [1250, 0, '13'],
  [1249, 0, '12'],
  [-1250, 0, '-13'],
  [1005, 1, '10.1'],
  [12345678901, 2, '123456789.01'],
  [0, undefined, 0],
  ['', undefined, ''],
  [undefined, undefined, '--'],
  [null, undefined, '--'],
  ['面议', undefined, '--'],
])('formatPrice(%j, %j) is %j', (amount, decimals, text) => {
  expect(formatPrice(amount, decimals)).toBe(text);
});

test('an amount that the server left empty reads like a missing one', () => {
  expect(['', null].map((amount) => formatYuan(amount))).toEqual(['¥--', '¥--']);
});

test.each([
  [85, '8.5'],
  [80, '8'],
  [75, '7.5'],
  [0, '0'],
])('%i percent reads %s折', (percent, text) => expect(formatPercent(percent)).toBe(text));

// The order of precedence is `per`, then `conditionFee`, then the quantity. A fee of 0 still hides
// a quantity of 3; only a null or absent fee lets it show.
test.each([
  [{ per: 10000, conditionFee: 5000 }, 10, 0, '每满100元可用'],
  [{ conditionFee: 5000 }, 10, 0, '满50元可用'],
  [{ conditionFee: '999' }, 10, 2, '满9.99元可用'],
  [{ conditionFee: '0' }, 20, 0, '包邮'],
  [{ conditionFee: 0, conditionQuantity: 3 }, 10, 0, '无金额门槛'],
  [{ per: 0, conditionFee: null, conditionQuantity: 3 }, 10, 0, '满3件可用'],
  [{}, 10, 0, ''],
])('a coupon with %j (type %i) reads %s', (threshold, type, decimals, text) => {
  expect(couponAnalytics(threshold, type, decimals)).toBe(text);
});
