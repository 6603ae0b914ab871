import {
  allItems,
  authorsOf,
  bareTitle,
  categories,
  findItem,
  findShop,
  search,
  type Category,
} from '../catalogue';
import { listed, listedWithPrice } from '../catalogue/listed';
import { Refusal } from '../core/answer';
import { defineRoutes, type CallOf } from '../core/router';
import { find } from './find';

const CHANNEL_TOKEN_AGE_S = 24 * 3600;
const SHOP_PAGE_SIZE = 10;

/** Search suggestions: titles, then authors, then categories. */
function suggest({ query }: CallOf<'GET /api/item/mall/suggest'>) {
  const text = (query.keyword ?? '').trim();
  if (!text) return [];
  const found = search(text).filter(({ type }) => type !== 3);
  const leaves = categories.flatMap(({ children }) => children.flatMap((second) => second.children));
  const names = [
    ...found.filter(({ name }) => name.includes(text)).map(({ name }) => bareTitle(name)),
    ...found.flatMap((item) => authorsOf(item).filter((name) => name.includes(text))),
    ...leaves.filter(({ name }) => name.includes(text)).map(({ name }) => name),
  ];
  return [...new Set(names)].slice(0, 10).map((name) => ({ name }));
}

/** The category tree, reduced to the branches that contain one of `ids`. */
const pruned = (tree: Category[], ids: Set<number>): Category[] =>
  tree
    .map((category) => ({ ...category, children: pruned(category.children, ids) }))
    .filter(({ id, children }) => ids.has(id) || children.length > 0);

export const routes = defineRoutes({
  'GET /api/item/mall/suggest': suggest,
  'GET /api/quiran/item/scan': ({ query }) =>
    allItems
      .filter(({ code, type, status }) => code === query.barcode && type !== 3 && status === 1)
      .map(listedWithPrice),
  'GET /api/item/search': ({ query }) => find(query, ({ type }) => type !== 3),
  'GET /api/item/mall/search': ({ query }) =>
    find(query, ({ type }) => {
      // The back categories 1 and 10 are the printed books and the courses.
      if (query.filterBackCategoryIds === '1') return type === 2;
      if (query.filterBackCategoryIds === '10') return type === 5;
      return query.includeEbook !== 'false' || type !== 3;
    }),
  'GET /api/quiran/item/search': ({ query }) =>
    find(query, ({ type }) => query.includeEbook === 'true' || type !== 3, SHOP_PAGE_SIZE),
  'GET /api/quiran/item/search-ebook': ({ query }) => find(query, ({ type }) => type === 3),
  'GET /api/seller/shopCategories/fullTree': ({ query }) => {
    const shop = findShop(query.shopId ?? '');
    if (!shop) throw new Refusal(404, '店铺不存在');
    const goods = allItems.filter(({ shopId, status }) => shopId === shop.id && status === 1);
    return pruned(categories, new Set(goods.map(({ categoryId }) => categoryId)));
  },
  'GET /api/item/channel/verify': (call) => {
    if (!call.query.chtk) throw new Refusal(400, '渠道信息无效');
    call.keepCookie('chtk', call.query.chtk, CHANNEL_TOKEN_AGE_S);
    return true;
  },
  /** Exactly the items asked for, in that order. */
  'GET /api/item/thinItemsWithExtraSimple': (call) =>
    (call.query.itemIds ?? '').split(',').flatMap((id) => {
      const item = findItem(id);
      return item?.status === 1 ? [listed(item)] : [];
    }),
});
