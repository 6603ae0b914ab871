/*
 * Picks catalogue items to recommend, either near a category or for a named place in the shop.
 * `mixed` ranks items with status 1 by the logarithm of their sales plus a stable random part, so
 * 100 times the sales adds about 0.55 and popularity doesn't decide alone. The same place gives
 * the same order as long as the catalogue doesn't change. `answer` then cuts the list to the
 * requested size.
 */
import { allItems, stableRandom, findItem, itemsOf, type Item } from '../catalogue';
import { listedWithPrice } from '../catalogue/listed';
import type { Call } from '../core/call';
import { lookUp } from '../core/lists';
import { defineRoutes } from '../core/router';

/** Best sellers first, with some randomness so that each `place` gets a different order. */
const mixed = (items: readonly Item[], place: string) =>
  items
    .filter(({ status }) => status === 1)
    .map((item) => ({ item, rank: Math.log(item.sales) * 0.12 + stableRandom(item.id, place) }))
    .toSorted((a, b) => b.rank - a.rank)
    .map(({ item }) => item);

const near = (categoryId: string | undefined, itemId?: string) => {
  // A given category wins over the item's own.
  const id = String(categoryId ?? findItem(itemId ?? 0)?.categoryId ?? '');
  const kind = findItem(itemId ?? 0)?.type === 3 ? 3 : undefined;
  const sameShelf = mixed(itemsOf(id, kind), id);
  const nextShelves = mixed(itemsOf(id.slice(0, 3), kind), id);
  const sameRoom = mixed(itemsOf(id.slice(0, 2), kind), id);
  // Widens from the full category id to its first three and then first two characters. The set
  // keeps an item's first occurrence, so the closest matches stay in front. Without an item id the
  // comparison is with NaN and removes nothing.
  return [...new Set([...sameShelf, ...nextShelves, ...sameRoom])].filter(
    (item) => item.id !== Number(itemId),
  );
};

/** The places that recommend only certain item types. */
const kinds: Record<string, (item: Item) => boolean> = {
  readEndOfEBook: ({ type }) => type === 3,
  searchResult: ({ type }) => type === 3,
  searchResultKnowledge: ({ type }) => type === 5,
  cartSCard: ({ type }) => type === 6 || type === 7 || type === 1,
};

/**
 * A place without an entry in `kinds` gets items of types below 3.
 */
export const recommendedFor = (place: string): Item[] =>
  mixed(allItems.filter(lookUp(kinds, place) ?? (({ type }) => type < 3)), place);

const answer = (call: Call<never>, items: Item[]) => {
  // Missing, zero or non-numeric sizes become 16; -5 becomes 1 and 500 becomes 100.
  const size = Math.min(Math.max(Number(call.query.itemSize) || 16, 1), 100);
  return { data: null, itemRecommendDetailVOS: items.slice(0, size).map(listedWithPrice) };
};

export const routes = defineRoutes({
  'GET /api/extend/recommend/findCategoryRecommend': (call) => answer(call, near(call.query.categoryId)),
  'GET /api/extend/recommend/findCategoryRecommendWithPrice': (call) =>
    answer(call, near(call.query.categoryId, call.query.itemId)),
  'GET /api/extend/recommend/findRecommendById': (call) =>
    answer(call, recommendedFor(call.query.recommendId ?? '')),
  'GET /api/extend/recommend/findRecommendWithPriceByTargetType': (call) =>
    answer(call, recommendedFor(call.query.targetType ?? '')),
});
