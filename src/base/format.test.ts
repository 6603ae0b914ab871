import { afterEach, expect, test, vi } from 'vitest';
import { couponAnalytics, formatDate, formatPercent, formatPrice, fromNow } from './format';

afterEach(() => void vi.useRealTimers());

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

test.each([
  [85, '8.5'],
  [80, '8'],
  [75, '7.5'],
  [0, '0'],
])('%i percent reads %s折', (percent, text) => expect(formatPercent(percent)).toBe(text));

test('dates come from moments and from texts', () => {
  const moment = new Date(2021, 2, 4, 9, 5, 7).getTime();
  expect(formatDate(moment)).toBe('2021-03-04 09:05:07');
  expect(formatDate(String(moment), 'M-D h:m')).toBe('03-04 09:05');
  expect(formatDate('2021-03-04', 'Y.M.D')).toBe('2021.03.04');
  expect(formatDate('2021-03-04 10:00:00', 'Y年M月D日 h:m Y')).toBe('2021年03月04日 10:00 Y');
  expect(formatDate('2021-13-45', 'Y.M.D')).toBe('2021-13-45');
  vi.useFakeTimers({ now: moment });
  for (const none of [undefined, null, 0, '', Number.NaN]) expect(formatDate(none, 'h:m')).toBe('09:05');
});

test('how long ago', () => {
  vi.useFakeTimers({ now: new Date(2021, 2, 4, 9, 5) });
  expect(fromNow(new Date(2021, 2, 4).getTime())).toBe('00:00');
  expect(fromNow(new Date(2021, 2, 3, 23, 59).getTime())).toBe('昨天');
  expect(fromNow(new Date(2021, 2, 3).getTime())).toBe('昨天');
  expect(fromNow(new Date(2021, 2, 2, 23, 59).getTime())).toBe('2021年03月02日');
  expect(fromNow(undefined)).toBe('');
});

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
