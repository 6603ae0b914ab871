/*
 * Checks the conversions between the filter's values, their text form and a search request:
 * attributes written and read back, prices tidied on confirmation, and a link's loosely typed
 * parameters turned into a complete filter.
 */
import { expect, it } from 'vitest';
import { requestOf } from '../results/request';
import { changeOf, defaultFilter, draftOf, readAttributes, writeAttributes } from './values';

it('attributes come back from their text, without the groups that were emptied', () => {
  const text = writeAttributes({ 译者: [], 作者: ['鲁迅', '老舍'], 出版社: ['松烟书局'] });
  expect(text).toBe(',作者:鲁迅_老舍,出版社:松烟书局');
  expect(readAttributes(text)).toEqual({ 作者: ['鲁迅', '老舍'], 出版社: ['松烟书局'] });
  expect(readAttributes('')).toEqual({});
});

// The pair 100 and 20 is swapped. The pair 9 and 10 is not, which a comparison as text would get
// wrong. An open end or non-numeric text prevents a swap.
it.each([
  ['100', '20', '20.00', '100.00'],
  ['9', '10', '9.00', '10.00'],
  ['12.5', '', '12.50', ''],
  ['0', 'abc', '0', 'abc'],
  ['5', ' ', '5.00', ''],
])('the prices "%s" to "%s" are confirmed as "%s" to "%s"', (low, high, lowPrice, highPrice) => {
  const draft = { ...draftOf(defaultFilter), lowPrice: low, highPrice: high };
  expect(changeOf(draft)).toMatchObject({ lowPrice, highPrice });
});

// Numbers and texts are brought to the filter's own types, and an unknown search type becomes
// 'home'.
it("a link's texts become a search, without what only the page needs", () => {
  const query = { sort: '30', brandIds: 12, frontCategoryId: '112', keyword: '诗' };
  const params = { query, type: 'activity', extra: { label: '满减' }, reloadBack: true, inStock: '1' };
  expect(requestOf({ ...params, searchType: 'unknown' })).toEqual({
    ...defaultFilter,
    ...query,
    sort: 30,
    brandIds: '12',
    searchType: 'home',
    showInStock: true,
  });
});
