import { expect, it } from 'vitest';
import { cardOf, pagesOf } from './cards';
import type { RecommendEntry } from './records';

it.each<[RecommendEntry, Partial<ReturnType<typeof cardOf>>]>([
  [
    { itemId: 1, id: 2, itemName: '红楼梦', lowPrice: 1990 },
    { itemId: 1, name: '红楼梦', price: 1990 },
  ],
  [{ id: 2 }, { itemId: 2, name: '', price: undefined, courseType: '', author: undefined }],
  [{ otherAttributeMap: { BASIC: { 作者: { attrVal: '曹雪芹' } } }, author: '佚名' }, { author: '曹雪芹' }],
  [{ otherAttributeMap: {}, author: '佚名', extra: { author: '别人' } }, { author: '佚名' }],
  [{ extra: { author: '老师', courseType: 'audio' } }, { author: '老师', courseType: 'audio' }],
])('reads %j', (entry, card) => expect(cardOf(entry)).toMatchObject(card));

it.each([
  [6, 4, [4, 2]],
  [4, 4, [4]],
  [3, 4, [3]],
  [0, 4, []],
])('%i items make pages of %i', (count, size, filled) => {
  const pages = pagesOf(
    Array.from({ length: count }, () => ({})),
    size,
  );
  expect(pages.map((page) => page.filter(Boolean).length)).toEqual(filled);
  expect(pages.every((page) => page.length === size)).toBe(true);
});
