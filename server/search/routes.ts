import {
  allItems,
  authorsOf,
  bareTitle,
  categories,
  findCategory,
  findItem,
  findShop,
  lowestPrice,
  search,
  shops,
  stockOf,
  type Item,
} from '../catalogue';
import { activityOf } from '../catalogue/activities';
import { listed, listedWithPrice } from '../catalogue/listed';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes, type CallOf } from '../core/router';
import { pageOf } from '../core/page';

const CHANNEL_TOKEN_AGE_S = 24 * 3600;

const price = (item: Item) => activityOf(item)?.price ?? lowestPrice(item);

const orders: Record<string, (a: Item, b: Item) => number> = {
  10: (a, b) => b.sales - a.sales,
  11: (a, b) => a.sales - b.sales,
  30: (a, b) => b.publishedAt - a.publishedAt,
  31: (a, b) => b.publishedAt - a.publishedAt,
  40: (a, b) => price(a) - price(b),
  41: (a, b) => price(b) - price(a),
};

const choices = (text = '') => text.split(/[_,]/).filter(Boolean);

/** The facts by which the attribute panel narrows a search. */
const attributesOf = (item: Item): [string, string][] => [
  ...authorsOf(item).map((name): [string, string] => ['作者', name]),
  ['出版社', item.publisher],
];

const counted = (values: string[]) => {
  const counts = new Map<string, number>();
  for (const value of values) if (value) counts.set(value, (counts.get(value) ?? 0) + 1);
  return [...counts].toSorted((a, b) => b[1] - a[1]).map(([name, count]) => ({ name, count }));
};

function find({ query }: CallOf<'GET /api/item/search'>, only: (item: Item) => boolean) {
  const filters = Object.fromEntries((query.filters ?? '').split(',').map((pair) => pair.split(':')));
  const publisher = Number(filters.publisherId ?? query.shopId) || 0;
  const brands = choices(query.brandIds);
  const rooms = choices(query.backCategoryIds);
  const attributes = (query.attributes ?? '')
    .split(',')
    .filter(Boolean)
    .map((group) => ({ key: group.split(':')[0], values: (group.split(':')[1] ?? '').split('_') }));
  const ids = choices(query.ids);
  const text = (query.keyword ?? '').trim();
  const found = (text ? search(text) : allItems.filter(({ status }) => status === 1)).filter(
    (item) =>
      only(item) &&
      // The house itself sells what all publishers print.
      (publisher < 2 || item.shopId === publisher) &&
      (!query.frontCategoryId || String(item.categoryId).startsWith(query.frontCategoryId)) &&
      (!brands.length || brands.includes(String(item.shopId))) &&
      (!rooms.length || rooms.some((room) => String(item.categoryId).startsWith(room))) &&
      attributes.every(({ key, values }) =>
        attributesOf(item).some(([name, value]) => name === key && values.includes(value)),
      ) &&
      (!ids.length || ids.includes(String(item.id))) &&
      (!query.itemCode || item.code === query.itemCode) &&
      (!Number(query.lowPrice) || price(item) >= Number(query.lowPrice)) &&
      (!Number(query.highPrice) || price(item) <= Number(query.highPrice)) &&
      (query.inStock !== '1' || stockOf(item) > 0),
  );
  const order = orders[query.sort ?? ''];
  if (order) found.sort(order);
  else if (!text) found.sort(orders[10]);
  const { data, ...counts } = pageOf(found, { pageSize: 20, ...query });
  const shop = shops.find(({ name }) => text.length > 1 && name.includes(text));
  return {
    entities: { data: data.map((item) => listed(item)), ...counts },
    brands: counted(found.map(({ shopId }) => String(shopId))).map(({ name }) => ({
      key: name,
      name: findShop(name)!.name,
    })),
    backCategories: counted(found.map(({ categoryId }) => String(categoryId).slice(0, 2))).map(
      ({ name }) => ({
        key: name,
        name: findCategory(name)!.name,
      }),
    ),
    attributes: ['作者', '出版社'].map((group) => ({
      group,
      nameAndCounts: counted(
        found
          .flatMap((item) => attributesOf(item).filter(([name]) => name === group))
          .map(([, value]) => value),
      ).slice(0, 30),
    })),
    ...(shop && {
      shop: {
        id: shop.id,
        name: shop.name,
        logo: `/picture/shop/${shop.id}.png`,
        introduction: shop.introduction,
      },
    }),
  };
}

/** What may be meant: titles, then authors, then categories. */
function suggest({ query }: Call<never>) {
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

export const routes = defineRoutes({
  'GET /api/item/mall/suggest': suggest,
  'GET /api/quiran/item/scan': ({ query }) =>
    allItems
      .filter(({ code, type, status }) => code === query.barcode && type !== 3 && status === 1)
      .map(listedWithPrice),
  'GET /api/item/search': (call) => find(call, ({ type }) => type !== 3),
  'GET /api/item/mall/search': (call) =>
    find(call, ({ type }) =>
      call.query.filterBackCategoryIds === '10'
        ? type === 5
        : call.query.includeEbook !== 'false' || type !== 3,
    ),
  'GET /api/quiran/item/search-ebook': (call) => find(call, ({ type }) => type === 3),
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
