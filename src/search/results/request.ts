import type { SearchType } from '../../app/common/records';
import type { RouteParams } from '../../app/hub';
import { defaultFilter, readAttributes, writeAttributes } from '../filter/values';
import type { SearchFilterValues, SearchQuery } from '../records';

export type SearchRequest = SearchQuery & SearchFilterValues;

/** Any other value falls back to the mall search. */
export const searchTypeOf = (given: unknown): SearchType =>
  given === 'ebookChannel' || given === 'course' ? given : 'home';

const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/** A result page's initial search. Parameters from a link are arbitrary, and all of them are strings. */
export function requestOf(params: RouteParams<'Search'>): SearchRequest {
  const {
    query,
    type: _type,
    extra: _extra,
    reloadBack: _back,
    transient: _transient,
    inStock,
    ...rest
  } = params;
  const given: Record<string, unknown> = { ...query, ...rest };
  return {
    ...given,
    searchType: searchTypeOf(given['searchType']),
    keyword: textOf(given['keyword']),
    sort: Number(given['sort']) || defaultFilter.sort,
    lowPrice: textOf(given['lowPrice']),
    highPrice: textOf(given['highPrice']),
    brandIds: textOf(given['brandIds']),
    backCategoryIds: textOf(given['backCategoryIds']),
    attributes: textOf(given['attributes']),
    showInStock: inStock === '1',
  };
}

/** The fields of a promotion or a coupon, which the page names above its results. */
const offerFields = ['activityId', 'activityCode', 'buyJoined', 'byItem'];

/**
 * The search for new words. A category, publisher or author that the page was opened with ends here, since the page
 * doesn't show it. The channel, a promotion, and the filters that the shopper has chosen stay.
 */
export function withNewWords(
  request: SearchRequest,
  keyword: string,
  /** The attributes that the page was opened with. */
  givenAttributes: string,
): SearchRequest {
  const kept = new Set(['searchType', ...offerFields, ...Object.keys(defaultFilter)]);
  const given = readAttributes(givenAttributes);
  const chosen = Object.entries(readAttributes(request.attributes)).filter(
    ([group, values]) => String(values) !== String(given[group]),
  );
  return {
    ...defaultFilter,
    ...Object.fromEntries(Object.entries(request).filter(([name]) => kept.has(name))),
    keyword,
    attributes: writeAttributes(Object.fromEntries(chosen)),
  };
}
