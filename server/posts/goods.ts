/*
 * Serves goods to the forum: what a user has bought, a catalogue search and details of chosen
 * items. Orders and catalogue items are reshaped with the field builders from render, and the two
 * lists are cut to a page last, so their totals count the filtered result.
 */
import type { PurchasedSku } from '../../src/ugc/records';
import { findItem, search } from '../catalogue';
import { listed } from '../catalogue/listed';
import { bare } from '../core/answer';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { ordersOf, type OrderLine } from '../orders/book';
import { itemDetailsEntry, itemFields } from './render';

function purchasedSku({ skuId, itemId, name, image, unitPrice, type }: OrderLine): PurchasedSku {
  // The item may be gone from the catalogue. The order line still supplies name, image and price,
  // and only the author and item info are missing.
  const item = findItem(itemId);
  return {
    skuId,
    itemId,
    skuName: name,
    skuImg: image,
    salePrice: unitPrice,
    itemBusinessType: type,
    extra: { author: item?.author },
    itemInfo: item ? itemFields(item) : {},
  };
}

export const goodsRoutes = defineRoutes({
  /** The SKUs that the signed-in user has paid for, the latest first. The buyer id in the query is ignored. */
  'GET /api/trade/statistics/trade/buyer/skus/paging': (call) => {
    // The parameter is repeated for each type, and `call.query` keeps only the last value.
    const types = new URLSearchParams(call.req.url?.split('?')[1]).getAll('itemBusinessTypes').map(Number);
    // Unpaid orders contribute no lines, and gifts are dropped. The last filter keeps a line only
    // if it is the first with its SKU: of SKUs 5, 7, 5 the third goes. No types in the query means
    // no type filter.
    const lines = ordersOf(call.needUser().id)
      .flatMap((order) => (order.payAt ? order.lines : []))
      .filter(({ type, isGift }) => !isGift && (!types.length || types.includes(type)))
      .filter((line, _, all) => all.find(({ skuId }) => skuId === line.skuId) === line);
    return bare(pageOf(lines.map(purchasedSku), call.query));
  },

  'GET /api/item/mall/search-i': ({ query }) => {
    // A value of 2_3 becomes the types 2 and 3. Without the parameter, the search result passes
    // unfiltered.
    const types = query.businessType?.split('_').map(Number);
    const found = search(query.name ?? '').filter(({ type }) => types?.includes(type) ?? true);
    const { data, total } = pageOf(found, query);
    return bare({ data: data.map((item) => ({ ...listed(item), ...itemFields(item) })), total });
  },

  'POST /api/item/itemDetails': (call) => {
    // Anything but an array counts as empty. An unknown item gives null in its place, so answers
    // line up with the requested items.
    const { items, provinceId } = call.body();
    return (Array.isArray(items) ? items : []).map((wanted) => {
      const item = findItem(wanted?.itemId);
      return item ? itemDetailsEntry(item, Number(wanted.skuId), Number(provinceId)) : null;
    });
  },
});
