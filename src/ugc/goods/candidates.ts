/*
 * Turns a page of purchases or search hits into rows for the goods picker. Either way the page is
 * fetched first, then the details of its rows with one call, and each row is built from the two.
 */
import type { Id } from '../../app/http/endpoints';
import { rowsOf } from '../../base/arrays';
import type { PageAnswer } from '../../kit';
import type { PageQuery } from '../endpoints';
import type { ItemDetailsEntry, ItemReference } from '../records';
import { getItemDetails, getItemList, getPurchasedSkuList } from '../services';
import { foundCandidate, purchasedCandidate, type Candidate } from './prices';

/** Adds the prices for the shopper's region to a page of goods. */
async function priced<Row>(
  page: PageAnswer<Row> | null,
  referenceOf: (row: Row) => ItemReference,
  candidateOf: (row: Row, details: ItemDetailsEntry | null | undefined, now: number) => Candidate,
): Promise<PageAnswer<Candidate>> {
  const rows = rowsOf(page?.data);
  // Details are matched to rows by index, so the request must be made from the filtered `rows`. An
  // empty page makes no call.
  const details = rows.length ? await getItemDetails(rows.map(referenceOf)) : [];
  // `total` stays the page's own count, so it can exceed the number of rows left.
  return { data: rows.map((row, at) => candidateOf(row, details[at], Date.now())), total: page?.total };
}

export const getPurchases = async (query: PageQuery & { buyerId?: Id }) =>
  priced(await getPurchasedSkuList(query), ({ itemId, skuId }) => ({ itemId, skuId }), purchasedCandidate);

export const searchGoods = async (query: PageQuery & { name: string }) =>
  priced(await getItemList(query), ({ id }) => ({ itemId: id }), foundCandidate);
