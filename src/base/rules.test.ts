/*
 * Runs the form rules against texts they must accept and texts they must reject, then the
 * validators built on a callback, then the clean-up of typed phone numbers. The tables hold the
 * cases, so a new rule or edge case needs only another row.
 */
import { expect, test, vi } from 'vitest';
import {
  mobileRule,
  passwordRule,
  phoneRule,
  plainNumber,
  priceRule,
  strongPasswordRule,
  taxNumRule,
  telephoneRule,
  validators,
} from './rules';

test.each([
  [
    'mobile',
    mobileRule,
    ['13800138000', '92123456789', '98123456789'],
    ['12800138000', '138001380001', '91123456789'],
  ],
  [
    'landline',
    phoneRule,
    ['010-12345678', '021 1234567', '07551234567'],
    ['12345', '010--1234567', 'x010-12345678'],
  ],
  ['telephone', telephoneRule, ['010-12345678', '13800138000'], ['13800138000a', '123456']],
  ['price', priceRule, ['0', '0.5', '10', '10.', '10.25'], ['00', '012', '.5', '0.123', '-1', '']],
  [
    'tax number',
    taxNumRule,
    ['A'.repeat(15), '9'.repeat(18), 'Z1'.repeat(10)],
    ['a'.repeat(18), '1'.repeat(16)],
  ],
  ['whole number', validators.rules.INT, ['', '007'], ['-1', '1.5']],
  ['password', passwordRule, ['abc_12', 'a'.repeat(16)], ['abc12', 'abc-123', 'a'.repeat(17)]],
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
  // Filtering down to the wrongly judged texts makes a failure show which ones they are. The
  // patterns have no g flag, so repeated `test` calls carry no position over from one text to the
  // next.
  expect(good.filter((text) => !rule.test(text))).toEqual([]);
  expect(bad.filter((text) => rule.test(text))).toEqual([]);
});

// An undefined value is checked as an empty text. Empty never counts as a repeat, so
// `valiRepeat('')` accepts it, while `valiNotRepeat('a')` rejects it as different.
test.each([
  [validators.valiMaxLength(5), '123456', '最多不能超过5字符'],
  [validators.valiMaxLength(5), '12345', undefined],
  [validators.valiMaxLength(5), undefined, undefined],
  [validators.valiRepeat('a'), 'a', '两次输入不能一致'],
  [validators.valiRepeat(''), '', undefined],
  [validators.valiNotRepeat('a'), '', '两次输入不一致'],
  [validators.valiNotRepeat('a'), 'a', undefined],
])('field check %#', (check, value, message) => {
  const callback = vi.fn<(message?: string) => void>();
  check(undefined, value, callback);
  // The callback must run exactly once either way, and with no argument at all for a valid value.
  expect(callback.mock.calls).toEqual([message ? [message] : []]);
});

// A prefix of 86, +86 or 0086 is dropped only if 11 digits starting with 1 or 9 follow, so "86138"
// stays whole. "010-1234 5678" also has 11 digits but starts with 0, so it keeps its hyphen and
// loses just the space.
test.each([
  ['138 0013 8000', '13800138000'],
  ['\u202D138\u00A00013\u00A08000\u202C', '13800138000'],
  ['\u200E+86 138-0013-8000', '13800138000'],
  ['（+86）138 0013 8000', '13800138000'],
  ['008613800138000', '13800138000'],
  ['8613800138000', '13800138000'],
  ['１３８００１３８０００', '13800138000'],
  ['010-1234 5678', '010-12345678'],
  ['138****8000', '138****8000'],
  ['tom-2026 ', 'tom-2026'],
  ['86138', '86138'],
])('the number in "%s" is %s', (typed, number) => {
  expect(plainNumber(typed)).toBe(number);
});
