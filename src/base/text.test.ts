import { expect, test } from 'vitest';
import { fixedBMPCode, safeJsonParse, showNickName, sizeof } from './text';

test('bytes of a text', () => {
  expect([sizeof('a书'), sizeof('a书', 'UTF-16'), sizeof('😀'), sizeof('😀', 'utf16'), sizeof('é')]).toEqual([
    '4',
    '4',
    '4',
    '4',
    '2',
  ]);
});

test('names and odd texts', () => {
  expect(showNickName('小明', '13812345678')).toBe('小明');
  expect(showNickName('13812345678', '13812345678')).toBe('138****5678');
  expect(showNickName('', '')).toBe('');
  expect(fixedBMPCode('书😀')).toBe('书□□');
  expect([safeJsonParse('{'), safeJsonParse('[1]')]).toEqual([{}, [1]]);
});
