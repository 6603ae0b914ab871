import { expect, test } from 'vitest';
import {
  fixedBMPCode,
  getIndexFromArray,
  getTextFromHtmlString,
  safeJsonParse,
  showNickName,
  sizeof,
} from './text';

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
  ['<p class="x">书 <b>店</b></p>\n', 0, '书店'],
  ['a b c', 3, 'ab...'],
  ['a < b', 0, 'a<b'],
  [undefined, 0, ''],
])('the text of %j, at most %i, is %s', (html, max, text) => {
  expect(getTextFromHtmlString(html, max)).toBe(text);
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
