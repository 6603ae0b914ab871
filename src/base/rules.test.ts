import { expect, test, vi } from 'vitest';
import { mobileRule, strongPasswordRule, taxNumRule, valiMaxLength } from './rules';

test.each([
  [
    'mobile',
    mobileRule,
    ['13800138000', '92123456789', '98123456789'],
    ['12800138000', '138001380001', '91123456789'],
  ],
  [
    'tax number',
    taxNumRule,
    ['A'.repeat(15), '9'.repeat(18), 'Z1'.repeat(10)],
    ['a'.repeat(18), '1'.repeat(16)],
  ],
  [
    'strong password',
    strongPasswordRule,
    ['abcdef1!', 'a1`345678', 'a1\\345678', 'a1“345678', 'a1-345678', 'a1]345678', 'a1·345678'],
    [
      'abcdefg1',
      'abcdefg!',
      '1234567!',
      'abcde 1!',
      'a1”345678',
      "a1'345678",
      `${'a1!'.repeat(7)}`,
      'a1!4567',
    ],
  ],
] as const)('%s', (_name, rule, good, bad) => {
  expect(good.filter((text) => !rule.test(text))).toEqual([]);
  expect(bad.filter((text) => rule.test(text))).toEqual([]);
});

test.each([
  [valiMaxLength(5), '123456', '最多不能超过5字符'],
  [valiMaxLength(5), '12345', undefined],
  [valiMaxLength(5), undefined, undefined],
])('field check %#', (check, value, message) => {
  const callback = vi.fn<(message?: string) => void>();
  check(undefined, value, callback);
  expect(callback.mock.calls).toEqual([message ? [message] : []]);
});
