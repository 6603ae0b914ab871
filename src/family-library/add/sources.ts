// The three lists that books are added from.
import { rowsOf } from '../../base/arrays';
import type { PageAnswer, PageQuery } from '../../kit';
import { getScanResult, getSearchResult, stripHighlights, type SearchItem } from '../../search';
import type { AddableItem } from '../records';
import { flCheckByItemIds, getTradeBuyerSkusPagingFL } from '../services';

const BOOKS_CATEGORY = 1;

/** Adds each row's library status. Null rows are kept, because paging counts them. */
async function withFlCheck<Row>(
  rows: PageAnswer<Row>['data'],
  describe: (row: Row) => Omit<AddableItem, 'flCheck' | 'checkedAt'>,
) {
  const items = (rows ?? []).map((row) => (row ? describe(row) : null));
  // Taken before the request goes out, so a book added while the check is running has a later
  // `addedAt` and still counts as added.
  const checkedAt = Date.now();
  // For the rows A, null, B only two ids are sent, yet three entries are returned.
  const checks = await flCheckByItemIds(rowsOf(items).map(({ itemId }) => itemId));
  // Ids are compared as numbers, since a string would never strictly equal `itemId`. A book
  // without a check gets null, which the row reads as not in the library.
  const checkOf = (itemId: number) => checks.find((check) => Number(check.itemId) === itemId) ?? null;
  return items.map(
    (item): AddableItem | null => item && { ...item, flCheck: checkOf(item.itemId), checkedAt },
  );
}

/**
 * `||` lets an empty author fall through to the one in `extra`.
 */
const describeHit = (hit: SearchItem & { extra?: { author?: string } | null }) => ({
  itemId: Number(hit.id),
  title: stripHighlights(hit.name ?? ''),
  subTitle: stripHighlights(hit.author || hit.extra?.author || ''),
  image: hit.mainImage,
});

export async function searchBooks(query: PageQuery & { keyword: string }) {
  // The query is spread first, so a caller cannot override the two filters.
  const { entities } = await getSearchResult({
    ...query,
    filterBackCategoryIds: BOOKS_CATEGORY,
    includeEbook: false,
  });
  return { total: entities?.total, data: await withFlCheck(entities?.data, describeHit) };
}

/**
 * The title names the edition but the id is the item's, so two editions of one item share an
 * `itemId`.
 */
export async function purchasedBooks(query: PageQuery) {
  const page = await getTradeBuyerSkusPagingFL(query);
  const data = await withFlCheck(page?.data, (sku) => ({
    itemId: Number(sku.itemId),
    title: sku.skuName ?? '',
    subTitle: sku.extra?.author,
    image: sku.skuImg,
  }));
  return { total: page?.total, data };
}

/**
 * This list isn't paged, so its null rows can be dropped.
 */
export const scannedBooks = async (barcode: string) =>
  rowsOf(await withFlCheck(await getScanResult({ barcode }), describeHit));
