/*
 * Answers the shop's requests about items: the page's data, stock, comments, policy, related items
 * and coloured pictures. The handlers look the item up, read the caller's lists and leave most of
 * the content to the neighbouring modules. Opening an item page also has an effect, since it puts
 * the item in a signed-in user's footprints.
 */
import { isInCart } from '../cart/storage';
import { allItems, authorsOf, findItem, needItem } from '../catalogue';
import { listed, listedWithPrice } from '../catalogue/listed';
import { image, Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { collectedItems, footprints, moveToFront } from '../favourites/rows';
import { parseResize, sizeFor } from '../pictures/resize';
import { commentPage, commentsOf } from './comments';
import { atIosPrice, detailAnswer, rootOf, stockIn } from './detail';
import { ownedItems } from './owned';
import { policyOf } from './policy';
import { drawVariant } from './variants';

const comments = (call: Call<'itemId'>) => commentPage(needItem(call.params.itemId), call.query);

export const routes = defineRoutes({
  'GET /api/quiran/item/wapItemDetail': (call) => {
    const { itemId, skuId, provinceId, clientType } = call.query;
    const item = findItem(itemId ?? 0);
    // An unknown item gives null here instead of a refusal.
    if (!item) return null;
    if (call.user) moveToFront(footprints(call.owner), item.id);
    // Ownership splits by price: a priced item counts as paid, a free one as the user's lesson,
    // never both. The catalogue price decides this, not the App Store's.
    const has = ownedItems(call.owner).includes(item.id);
    return {
      ...detailAnswer(clientType === 'ios' ? atIosPrice(item) : item, Number(skuId), Number(provinceId)),
      paid: has && item.price > 0,
      myLesson: has && !item.price,
      inCart: isInCart(call.owner, item.id),
    };
  },
  'GET /api/item/otherData': (call) => {
    const item = needItem(call.query.itemId);
    const threads = commentsOf(item);
    return {
      checkIfCollect: !!call.user && collectedItems(call.owner).some(({ itemId }) => itemId === item.id),
      itemComments: { total: threads.length, commentList: threads.slice(0, 3) },
    };
  },
  'GET /api/item/inventory': (call) => {
    const { skuId, provinceId } = call.query;
    // The request names only the SKU, so its item has to be searched for first. Partner's goods
    // and unknown SKUs report 0.
    const item = allItems.find(({ skus }) => skus.some(({ id }) => id === Number(skuId)));
    const sku = item?.skus.find(({ id }) => id === Number(skuId));
    return item && rootOf(item) !== 100 ? stockIn(item, sku, Number(provinceId)) : 0;
  },
  'GET /api/item/outer-category/:itemId': (call) => ({ policy: policyOf(needItem(call.params.itemId)) }),
  'GET /api/item/comment/:itemId': comments,
  'GET /api/item/commentIOS/:itemId': comments,

  /** Other items by the same author. */
  'GET /api/item/mall/search-side-price': (call) => {
    const { author = '', itemId, subType, pageSize } = call.query;
    // Empty parts are dropped, so a request without an author finds nothing.
    const wanted = author.split(' ').filter(Boolean);
    const found = allItems.filter(
      (item) =>
        item.status === 1 &&
        item.id !== Number(itemId) &&
        (item.type === 3) === (subType === '3') &&
        authorsOf(item).some((name) => wanted.includes(name)),
    );
    // `total` counts the matches before the cut. A missing, zero or non-numeric page size becomes
    // 16.
    return { data: found.slice(0, Number(pageSize) || 16).map(listedWithPrice), total: found.length };
  },
  'GET /api/quiran/item/itemRelations': (call) => {
    const related = findItem(needItem(call.query.itemId).relatedId ?? 0);
    return related ? [listed(related)] : [];
  },

  /** Goods in one of their colours: `210109-雾蓝.png`. */
  'GET /picture/variant/:file': (call) => {
    // The extension goes first, so 210109-雾蓝.png splits into 210109 and 雾蓝.
    const [id, value = ''] = call.params.file.replace(/\.\w+$/, '').split('-');
    const drawing = drawVariant(needItem(id), value);
    if (!drawing) throw new Refusal(404, '图片不存在');
    const { width, height } = sizeFor({ width: 800, height: 800 }, parseResize(call.query['x-oss-process']));
    // The viewBox stays 800 by 800 at any size, so resizing changes only the width and height, and
    // the drawing scales with them.
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 800 800">${drawing}</svg>`;
    return image('image/svg+xml', svg);
  },
});
