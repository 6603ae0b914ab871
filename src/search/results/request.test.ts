/*
 * Checks what remains of a search when the shopper enters new words. Each row gives the route's
 * parameters, the filters chosen afterwards and the fields that must be kept; all the others must
 * equal those of a request without parameters.
 */
import { expect, it } from 'vitest';
import type { RouteParams } from '../../app/hub';
import { requestOf, withNewWords, type SearchRequest } from './request';

it.each<[string, RouteParams<'Search'>, Partial<SearchRequest>, object]>([
  ['a category', { query: { frontCategoryId: '13' } }, {}, {}],
  ['a publisher', { query: { publisherId: '2', keyword: '茶' } }, {}, {}],
  ['an author', { query: { attributes: '作者:鲁迅' } }, {}, {}],
  [
    'an author, with filters of the shopper',
    { query: { attributes: '作者:鲁迅' } },
    { attributes: '作者:鲁迅,装帧:精装', brandIds: '7', sort: 40 },
    { attributes: '装帧:精装', brandIds: '7', sort: 40 },
  ],
  [
    'a promotion',
    { type: 'activity', query: { activityId: '9', activityCode: 'deduction' } },
    {},
    { activityId: '9', activityCode: 'deduction' },
  ],
  ['a channel', { searchType: 'ebookChannel' }, {}, { searchType: 'ebookChannel' }],
])('new words after %s', (_case, params, filters, kept) => {
  const first = requestOf(params);
  // The opening attributes are passed separately so that they can be told from the shopper's own.
  // With "作者:鲁迅,装帧:精装" now and "作者:鲁迅" at the start, the unchanged author group is dropped and
  // "装帧:精装" stays.
  const next = withNewWords({ ...first, ...filters }, '骆驼祥子', first.attributes);
  expect(next).toEqual({ ...requestOf({}), keyword: '骆驼祥子', ...kept });
});
