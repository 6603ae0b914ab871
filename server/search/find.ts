import {
  allItems,
  authorsOf,
  findCategory,
  findShop,
  lowestPrice,
  search,
  shops,
  stockOf,
  type Item,
} from '../catalogue';
import { activityOf } from '../catalogue/activities';
import { listed } from '../catalogue/listed';
import { pageOf } from '../core/page';
import type { CallOf } from '../core/router';
import { itemsOfActivity } from '../coupons/goods';

type Query = CallOf<'GET /api/item/search'>['query'];
type Test = (item: Item) => boolean;
type Order = (a: Item, b: Item) => number;

const MAX_FACET_VALUES = 30;

/** The price that the item's card shows. */
function price(item: Item) {
  const activity = activityOf(item);
  return activity && activity.startAt <= Date.now() ? activity.price : lowestPrice(item);
}

const bestSelling: Order = (a, b) => b.sales - a.sales;
const cheapFirst: Order = (a, b) => price(a) - price(b);
const newest: Order = (a, b) => b.publishedAt - a.publishedAt;
const reversed =
  (order: Order): Order =>
  (a, b) =>
    order(b, a);

const orders = new Map<string | undefined, Order>([
  ['10', bestSelling],
  ['11', reversed(bestSelling)],
  ['30', newest],
  ['31', newest],
  ['40', cheapFirst],
  ['41', reversed(cheapFirst)],
  // The sort codes that a shop's item list uses.
  ['0_0_0_2', newest],
  ['0_0_2_0', bestSelling],
  ['1_0_0_0', cheapFirst],
  ['2_0_0_0', reversed(cheapFirst)],
]);

/** The search facets, each with a function that gives an item's values. */
const facets = new Map<string, (item: Item) => string[]>([
  ['brands', ({ shopId }) => [String(shopId)]],
  ['backCategories', ({ categoryId }) => [String(categoryId).slice(0, 2)]],
  ['作者', authorsOf],
  ['出版社', ({ publisher }) => [publisher]],
  ['译者', ({ translator }) => translator.split(' ')],
]);
const attributeGroups = ['作者', '出版社', '译者'];

/** Also splits at spaces, because the item page sends joint authors as one value. */
const valuesIn = (text = '') => text.split(/[_, ]/).filter(Boolean);

function chosenIn({ brandIds, backCategoryIds, attributes = '' }: Query) {
  const groups = attributes.split(',').map((group) => group.split(':'));
  return [['brands', brandIds], ['backCategories', backCategoryIds], ...groups]
    .map(([facet = '', values]) => ({ facet, values: valuesIn(values) }))
    .filter(({ values }) => values.length);
}

/** The filter for all query parameters other than facets. */
function scopeOf(query: Query): Test {
  const filters = Object.fromEntries((query.filters ?? '').split(',').map((pair) => pair.split(':')));
  const publisher = Number(filters.publisherId ?? query.publisherId ?? query.shopId) || 0;
  const ids = valuesIn(query.ids);
  const [low, high] = [Number(query.lowPrice) || 0, Number(query.highPrice) || Infinity];
  const ofActivity = query.activityId && itemsOfActivity(query.activityId);
  const needsStock = query.inStock === '1' || query.showInStock === 'true';
  return (item) =>
    // Shop 1 is the bookstore itself, which sells every publisher's items.
    (publisher < 2 || item.shopId === publisher) &&
    String(item.categoryId).startsWith(query.frontCategoryId ?? '') &&
    (!ofActivity || ofActivity.includes(item)) &&
    (!ids.length || ids.includes(String(item.id))) &&
    (!query.itemCode || item.code === query.itemCode) &&
    price(item) >= low &&
    price(item) <= high &&
    (!needsStock || stockOf(item) > 0);
}

function counted(values: string[]) {
  const counts = new Map<string, number>();
  for (const value of values) if (value) counts.set(value, (counts.get(value) ?? 0) + 1);
  return [...counts].toSorted((a, b) => b[1] - a[1]).map(([name, count]) => ({ name, count }));
}

/** Wraps the matched words in `<em>`. */
function marked(name: string, text: string) {
  const words = text.split(/\s+/).map((word) => word.replaceAll(/[$()*+.?[\\\]^{|}]/g, String.raw`\$&`));
  return text ? name.replaceAll(new RegExp(words.join('|'), 'gi'), '<em>$&</em>') : name;
}

/** One page of search results among the items that pass `isOfKind`, with the facets to filter them by. */
export function find(query: Query, isOfKind: Test, usualPageSize = 20) {
  const keyword = (query.keyword ?? '').trim();
  const text = keyword.replaceAll(/[《》]/g, ' ').trim();
  const onSale = keyword ? search(text) : allItems.filter(({ status }) => status === 1).toSorted(bestSelling);
  const inScope = onSale.filter(isOfKind).filter(scopeOf(query));
  const chosen = chosenIn(query);
  const narrowed = (except?: string) =>
    inScope.filter((item) =>
      chosen.every(
        ({ facet, values }) =>
          facet === except ||
          facets
            .get(facet)?.(item)
            .some((value) => values.includes(value)),
      ),
    );
  // A facet's values ignore its own selection, so that the user can select more of them.
  const valuesOf = (facet: string) => counted(narrowed(facet).flatMap(facets.get(facet)!));

  const order = orders.get(query.sort);
  const found = order ? narrowed().toSorted(order) : narrowed();
  const { data, ...counts } = pageOf(found, { pageSize: usualPageSize, ...query });
  const shop = shops.find(({ name }) => text.length > 1 && name.includes(text));
  return {
    entities: { data: data.map((item) => ({ ...listed(item), name: marked(item.name, text) })), ...counts },
    brands: valuesOf('brands').map(({ name: id }) => ({ key: Number(id), name: findShop(id)!.name })),
    backCategories: valuesOf('backCategories').map(({ name: id }) => ({
      key: Number(id),
      name: findCategory(id)!.name,
    })),
    attributes: attributeGroups
      .map((group) => {
        const own = chosen.find(({ facet }) => facet === group)?.values ?? [];
        const nameAndCounts = valuesOf(group).filter(
          ({ name }, index) => index < MAX_FACET_VALUES || own.includes(name),
        );
        return { group, nameAndCounts };
      })
      .filter(({ nameAndCounts }) => nameAndCounts.length),
    shop: shop && {
      id: shop.id,
      name: shop.name,
      logo: `/picture/shop/${shop.id}.png`,
      introduction: shop.introduction,
    },
  };
}
