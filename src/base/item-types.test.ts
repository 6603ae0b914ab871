/*
 * Compares the joined type names and the card marker of one record side by side, because they
 * follow different rules: an `itemBusinessType` of 3 or a bare `courseType` gives a marker but no
 * name.
 */
import { expect, it } from 'vitest';
import { getItemTagType, getItemTypeDescription, isEntityShopCart, type ItemKind } from './item-types';

// Type 2 is compared strictly, so the string '2' has no name, while 3, 5, 6 and 7 also count as
// strings.
it.each<[ItemKind, string, ReturnType<typeof getItemTagType>]>([
  [{}, '', undefined],
  [{ businessType: 1 }, '非图', undefined],
  [{ businessType: 2, metaAttributes: { GROUP_SKU: 'a' } }, '普通图书,商品组', undefined],
  [{ businessType: '2' }, '', undefined],
  [{ businessType: '3' }, '电子书', 'ebook'],
  [{ bizCode: 'cart_qmbk_ereader.cart_line_ebook' }, '电子书', 'ebook'],
  [{ itemBusinessType: 3 }, '', 'ebook'],
  [{ businessType: 4 }, 'Sollan', undefined],
  [{ businessType: '5', extra: { courseType: 'audio' } }, '知识付费', 'audio'],
  [{ businessType: 5, itemAttributes: { courseType: 'video' } }, '知识付费', 'video'],
  [{ businessType: 5 }, '知识付费', undefined],
  [{ courseType: 'video' }, '', 'video'],
  [{ businessType: '6' }, '实物购物卡', undefined],
  [{ businessType: 7 }, '电子购物卡', undefined],
])('%j is %s', (record, description, tag) => {
  expect([getItemTypeDescription(record), getItemTagType(record)]).toEqual([description, tag]);
});

it('reads the number of a card from another field', () => {
  expect(isEntityShopCart({ itemBusinessType: '6' }, 'itemBusinessType')).toBe(true);
});
