/*
 * Checks the text helpers: byte sizes, segment lookup, name masking and tolerant parsing.
 */
import { expect, test } from 'vitest';
import { evalArray, fixedBMPCode, getIndexFromArray, safeJsonParse, showNickName, sizeof } from './text';

test('bytes of a text', () => {
  // In UTF-8, "a书" takes 1 + 3 bytes; in UTF-16, two units of 2 bytes each.
  expect([sizeof('a书'), sizeof('a书', 'UTF-16'), sizeof('😀'), sizeof('😀', 'utf16'), sizeof('é')]).toEqual([
    '4',
    '4',
    '4',
    '4',
    '2',
  ]);
});

// A segment includes its end, so position 10 still lies in the first one, while 15 falls in the
// second, which ends at 20.
test.each([
  [15, [10, 10, 10], 1, 30],
  [10, [10, 10], 0, 20],
  [99, [10, 10], 1, 20],
  [0, [], 0, 0],
])('position %i of %j lies in segment %i, and they add up to %i', (position, lengths, index, sum) => {
  expect([getIndexFromArray(position, lengths), evalArray(lengths)]).toEqual([index, sum]);
});

test('names and odd texts', () => {
  expect(showNickName('小明', '13812345678')).toBe('小明');
  expect(showNickName('13812345678', '13812345678')).toBe('138****5678');
  expect(showNickName('', '')).toBe('');
  // The emoji is two surrogate halves, and each becomes its own square.
  expect(fixedBMPCode('书😀')).toBe('书□□');
  expect([safeJsonParse('{'), safeJsonParse('[1]')]).toEqual([{}, [1]]);
});
