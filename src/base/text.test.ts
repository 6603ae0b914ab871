import { expect, test } from 'vitest';
import { fixedBMPCode, getIndexFromArray, safeJsonParse, showNickName, sizeof } from './text';

test('bytes of a text', () => {
  expect([sizeof('a书'), sizeof('a书', 'UTF-16'), sizeof('😀'), sizeof('😀', 'utf16'), sizeof('é')]).toEqual([
    '4',
    '4',
    '4',
    '4',
    '2',
  ]);
});

test.each([
  [15, [10, 10, 10], 1],
  [10, [10, 10], 0],
  [99, [10, 10], 1],
  [0, [], 0],
])('position %i of %j lies in segment %i', (position, lengths, index) => {
  expect(getIndexFromArray(position, lengths)).toBe(index);
});

test('names and odd texts', () => {
  expect(showNickName('小明', '13812345678')).toBe('小明');
  expect(showNickName('13812345678', '13812345678')).toBe('138****5678');
  expect(showNickName('', '')).toBe('');
  expect(fixedBMPCode('书😀')).toBe('书□□');
  expect([safeJsonParse('{'), safeJsonParse('[1]')]).toEqual([{}, [1]]);
});
