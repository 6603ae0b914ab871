/*
 * Loads item data from the services and writes it into the item state. `load` is the shared path
 * for fetching an item into the cache; `getFullItem` builds on it and then starts the follow-up
 * requests for lessons, recommendations, cart count and favourites. Maps are replaced whole by
 * `put`, so they are spread from a fresh `state()` at the moment of writing: a copy taken before
 * an `await` would undo what other effects stored meanwhile. Region-dependent answers are compared
 * with the region chosen now before they count as current.
 */
import { defaultDivisionIds, defineEffects, isWeb, timeOf } from '../app/hub';
import { getFindRecommend } from '../app/common/services';
import type { ShopState } from '../app/store/hooks';
import type { EffectContext } from '../app/store/model';
import type { ItemId } from '../base/item-types';
import { shieldSecondTap } from '../kit';
import { whenIdle } from '../platform/idle';
import {
  UNLIMITED_STOCK_CATEGORY,
  cartTypeOf,
  itemOnSale,
  staleOffers,
  stockOf,
  withAnswer,
  withFields,
} from './cache';
import { collectCheck, setCollected } from '../course';
import { lessonEffects } from './course/effects';
import { friendHelpEffects } from './friend-help/effects';
import { basicAttributesOf } from './page/works';
import type { RecommendEntry } from './recommend/records';
import type { ItemDTO, ItemState } from './records';
import * as services from './services';

type Context = EffectContext<ItemState>;
/**
 * `divisionIds` is a comma-separated list of region ids; when left out, the shopper's chosen
 * region applies.
 */
interface Query {
  itemId: ItemId;
  skuId?: number;
  divisionIds?: string;
}

/**
 * Takes the given region, else the chosen one, else the default; an empty string also falls
 * through. '1,2,3' gives province '1', city '2' and district '3', and further parts are dropped.
 * With a shorter list the remaining ids are undefined.
 */
const regionOf = ({ shop }: Context, given?: string) => {
  const ids = given || shop().common.divisionIds || defaultDivisionIds;
  const [provinceId, cityId, districtId] = ids.split(',');
  return { provinceId, cityId, districtId };
};
/** False once the shopper has chosen another region: a late response would show the former one's stock. */
const isRegionNow = (context: Context, asked: readonly (ItemId | undefined)[]) =>
  Object.values(regionOf(context)).filter(Boolean).join() === asked.filter(Boolean).join();

/** Fetches and caches an item. Resolves with nothing if the item is gone or a newer request has started. */
async function load(context: Context, { itemId, skuId, divisionIds }: Query, isRefresh?: boolean) {
  // `isCurrent` is asked after the request, so that an answer overtaken by a newer request is
  // dropped before it touches the cache.
  const { put, state, isCurrent } = context;
  const settle = (failed: boolean) => put({ failed: { ...state().failed, [itemId]: failed } });
  // Captured before the request, because the shopper may pick another region while it runs; the
  // answer is then stored with `isOtherRegion` set.
  const region = regionOf(context, divisionIds);
  try {
    const answer = await services.quiranGetFullItem({ ...region, itemId, skuId });
    if (!isCurrent()) return undefined;
    // How far the server's clock is ahead of the device's, in milliseconds. A server time of
    // 12:00:05 against 12:00:00 here gives 5000, which replaces a stored 0; a lead of 400 would
    // not. Without a usable server time the lead comes out at about 0.
    const lead = (timeOf(answer?.currentTime) || Date.now()) - Date.now();
    put({
      items: withAnswer(state().items, {
        itemId,
        answer,
        isRefresh,
        isOtherRegion: !isRegionNow(context, Object.values(region)),
      }),
      // Allows for the request's latency: small differences aren't worth a re-render.
      ...(Math.abs(lead - state().clockLead) > 1000 && { clockLead: lead }),
    });
    // Clears the mark that an earlier failed attempt may have left.
    settle(false);
    return answer;
  } catch (error) {
    // A failed refresh leaves the mark as it was. The error is rethrown in both cases, so the
    // follow-up requests of `getFullItem` don't start.
    if (!isRefresh) settle(true);
    throw error;
  }
}

/** The first author, used to search for the author's other books. */
const authorOf = (item: ItemDTO) =>
  basicAttributesOf(item).find(({ attrKey }) => attrKey === '作者')?.attrVal;

/** The item page ends in a long grid; course tabs and the ebook page show fewer. */
const RECOMMENDED_COUNT = { grid: 40, short: 16 };

type Entries = readonly RecommendEntry[];
/** A failure is silent: the page just shows no recommendations. */
const orNone = (request: Promise<Entries>) => request.catch((): Entries => []);

/**
 * The lesson and friend-help effects are spread first, so an effect below would replace one of the
 * same name.
 */
export const effects = defineEffects('item', {
  ...lessonEffects,
  ...friendHelpEffects,

  async getFullItem({ payload: { isRefresh, ...query } }, context) {
    const { dispatch, put, state, shop } = context;
    const { itemId } = query;
    const answer = await load(context, query, isRefresh);
    // A refresh ends once the cache is updated. A missing item or an overtaken answer has nothing
    // to follow up either.
    if (isRefresh || !answer) return true;
    const { item } = answer.fullItemDTO;
    // A function rather than a value, since the cached item can change during the awaits below.
    const held = () => itemOnSale(state().items[itemId]);
    // `before` keeps the favourite mark from before the slow requests, to be compared with the
    // mark afterwards.
    const { isCourse, isPaid, rootCategoryId, checkIfCollect: before } = held() ?? {};

    if (isCourse) void dispatch({ type: 'item/getFirstLesson', payload: { itemId, isPaid: !!isPaid } });
    // Wait for the top of the page to render: a response during that render would restart it.
    if (isWeb) await new Promise<void>((done) => whenIdle(done));
    // Not awaited: recommendations may arrive after the favourite and the comments without holding
    // them up.
    void dispatch({
      type: 'item/getDefaultRecommend',
      payload: {
        itemId,
        categoryId: item.categoryId,
        author: authorOf(item),
        ...(answer.ebook && { subType: 3 }),
      },
    });
    const cartType = cartTypeOf(rootCategoryId);
    // Asks for the count when it is unknown or zero; a positive count is taken from the state.
    if (!shop().cart?.cartCount[cartType])
      void dispatch({ type: 'cart/getCartCount', payload: { cartType } });
    // A course has its own favourite check, which brings no comments. For other items one request
    // answers both.
    const { checkIfCollect, ...comments } = isCourse
      ? { checkIfCollect: await collectCheck(item.id) }
      : await services.getItemOtherData(itemId);
    // If the shopper has toggled the favourite meanwhile, that is newer than this response.
    const isUntouched = held()?.checkIfCollect === before;
    // The order matters: `itemComments` starts as null and the response overwrites it if it has
    // any. If the favourite was toggled, `checkIfCollect` is left out and the newer mark in the
    // cache stays.
    const fields = {
      ...(!isCourse && { itemComments: null }),
      ...comments,
      ...(isUntouched && { checkIfCollect }),
    };
    put({ items: withFields(state().items, itemId, fields) });
    return true;
  },

  async getEbookItemDetail({ payload }, context) {
    await load(context, payload);
  },
  // Fetches just when no item is on sale in the cache, unlike `getEbookItemDetail`, which fetches
  // on every call.
  async getItemDetail({ payload }, context) {
    if (!itemOnSale(context.state().items[payload.itemId])) await load(context, payload);
  },
  // Answers its caller directly and leaves the cache alone. An item without a price counts as paid
  // once it is among the shopper's lessons: `lowPrice` 0 with `myLesson` set gives `isPaid` true,
  // and without `myLesson` it depends on `paid`.
  async getFullItemStatus({ payload: { itemId } }, context) {
    const fullItem = (await services.quiranGetFullItem({ ...regionOf(context), itemId })) ?? undefined;
    const isFree = !!fullItem && !fullItem.fullItemDTO.item.lowPrice;
    return {
      isPaid: !!fullItem?.paid || (isFree && !!fullItem.myLesson),
      inCart: !!fullItem?.inCart,
      fullItem,
    };
  },

  async getDefaultRecommend({ payload: { itemId, categoryId, author, subType } }, { put, state }) {
    const held = itemOnSale(state().items[itemId]);
    const itemSize = RECOMMENDED_COUNT[held?.isCourse || held?.ebook ? 'short' : 'grid'];
    const query = { type: 'recommendType', id: itemId, categoryId, itemSize } as const;
    // Each request has its own fallback to an empty list, so a failure of one doesn't lose the
    // other's result. Without an author the second search is skipped.
    const [recommend, sameAuthor] = await Promise.all([
      orNone(getFindRecommend(query).then((answer) => (answer?.itemRecommendDetails ?? []) as Entries)),
      author ? orNone(services.quiranGetItemSearch({ author, itemId, subType })) : [],
    ]);
    put({
      recommends: { ...state().recommends, [itemId]: recommend },
      otherRecommends: { ...state().otherRecommends, [itemId]: sameAuthor },
    });
  },

  getCommentsList: ({ payload }) => services.getCommentsDeployList(payload.params),

  // The mark is written after the server has answered, and with the answer's value; a rejected
  // request leaves the cache unchanged.
  async addCollect({ payload: { favoriteItemDTO } }, { put, state }) {
    const { itemId } = favoriteItemDTO;
    const checkIfCollect = itemOnSale(state().items[itemId])?.isCourse
      ? await setCollected(itemId, true)
      : await services.addCollect(favoriteItemDTO);
    shieldSecondTap();
    put({ items: withFields(state().items, itemId, { checkIfCollect }) });
  },
  async deleteCollect({ payload: { itemId } }, { put, state }) {
    // Deleting an ordinary favourite returns no value, so false stands once the request has
    // succeeded. For a course the answer of `setCollected` replaces it.
    let checkIfCollect = false;
    if (itemOnSale(state().items[itemId])?.isCourse) checkIfCollect = await setCollected(itemId, false);
    else await services.deleteCollect(itemId);
    shieldSecondTap();
    put({ items: withFields(state().items, itemId, { checkIfCollect }) });
  },

  async addressInventory({ payload: { itemId, address } }, context) {
    const { put, state } = context;
    const { rootCategoryId, skuId, provinceId, cityId, regionId } = address;
    // Items of the unlimited category need no request; `stockOf` then receives undefined as the
    // count.
    const count =
      rootCategoryId === UNLIMITED_STOCK_CATEGORY
        ? undefined
        : await services.addressInventory(address).catch((failure: unknown) => {
            // The cached stock is for the previous region.
            const offers = staleOffers(itemOnSale(state().items[itemId])?.offers);
            put({ items: withFields(state().items, itemId, { offers }) });
            throw failure;
          });
    // The shopper moved on while the request ran, so this count belongs to a region that is no
    // longer chosen.
    if (!isRegionNow(context, [provinceId, cityId, regionId])) return;
    const selectedSkuStock = stockOf(rootCategoryId, count);
    const offers = itemOnSale(state().items[itemId])?.offers ?? {};
    // Later entries win: the cached offer overrides the empty `activityForSku`, and the new stock
    // and `isStale: false` override the cached offer.
    const offer = { activityForSku: {}, ...offers[skuId], selectedSkuStock, isStale: false };
    // The other SKUs were not asked about for this region, so they pass through `staleOffers`; the
    // entry for `skuId` is added last and stays fresh.
    const fields = { offers: { ...staleOffers(offers), [skuId]: offer } };
    put({ items: withFields(state().items, itemId, fields) });
  },

  async getOuterCategory({ payload: { itemId } }, { put, state }) {
    const category = await services.getOuterCategory(itemId);
    put({ outerCategory: { ...state().outerCategory, [itemId]: category } });
  },
  async getItemRelations({ payload: { itemId } }, { put, state }) {
    const related = await services.getItemRelations(itemId);
    put({ itemRelations: { ...state().itemRelations, [itemId]: related } });
  },

  clearCacheItems(_, { put, state, shop }) {
    // Route params may hold numbers while object keys are strings, so ids are compared as strings:
    // 12 matches the key '12'.
    const open = (shop() as ShopState).router.routes.map(({ params }) => String(params?.['itemId']));
    const shown = <T>(byItem: Readonly<Record<string, T>>) =>
      Object.fromEntries(Object.entries(byItem).filter(([itemId]) => open.includes(itemId)));
    // Keeps entries for items that still have an open page and drops the rest. The other maps of
    // the state, such as `itemRelations`, are not trimmed.
    const { items, outerCategory, recommends, otherRecommends } = state();
    put({
      items: shown(items),
      outerCategory: shown(outerCategory),
      recommends: shown(recommends),
      otherRecommends: shown(otherRecommends),
    });
  },
});
