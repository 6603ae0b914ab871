import { api, type InputOf, withDevicePrice, withDevicePrices } from '../app/hub';
import { rowsOf } from '../base/arrays';
import type { SearchItem } from './list/records';
import type { SearchQuery, SearchResult } from './records';

export const SEARCH_PAGE_SIZE = 20;
const COURSE_CATEGORY = '10';

/** Converts a typed price to whole fen; undefined for non-numeric text. */
function fenOf(yuan: string | number | undefined) {
  if (yuan === '') return yuan;
  const fen = Math.round(Number(yuan) * 100);
  return Number.isFinite(fen) ? fen : undefined;
}

const resultOf = (result: SearchResult | null): SearchResult => ({
  ...result,
  entities: withDevicePrices({ ...result?.entities, data: result?.entities?.data ?? [] }),
});

/** One page of results. Their names can contain `<em>` tags: see `stripHighlights`. */
export function getSearchResult({
  searchType,
  publisherId,
  filters,
  showInStock,
  lowPrice,
  highPrice,
  ...rest
}: SearchQuery): Promise<SearchResult> {
  const query: InputOf<'GET /api/item/mall/search', 'query'> = {
    pageNo: 1,
    pageSize: SEARCH_PAGE_SIZE,
    includeEbook: true,
    ...rest,
    lowPrice: fenOf(lowPrice),
    highPrice: fenOf(highPrice),
    filters: publisherId ? [filters, `publisherId:${publisherId}`].filter(Boolean).join() : filters,
    ...(showInStock !== undefined && { inStock: showInStock ? 1 : 0 }),
    ...(searchType === 'course' && { filterBackCategoryIds: COURSE_CATEGORY }),
  };
  const call =
    searchType === 'ebookChannel' ? 'GET /api/quiran/item/search-ebook' : 'GET /api/item/mall/search';
  return api(call, { query }).then(resultOf);
}

/** One page of a publisher's goods. */
export const shopSearch = (query: InputOf<'GET /api/quiran/item/search', 'query'>) =>
  api('GET /api/quiran/item/search', { query: { includeEbook: true, ...query } }).then(
    (result) => resultOf(result).entities,
  );

/** The items with a barcode; empty for an unknown one. */
export const getScanResult = ({ barcode }: { barcode: string }): Promise<SearchItem[]> =>
  api('GET /api/quiran/item/scan', { query: { barcode } }).then((items) =>
    rowsOf(items).map(withDevicePrice),
  );
