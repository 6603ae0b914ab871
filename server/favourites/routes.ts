/*
 * Answers calls about what a user has collected or viewed: items, shops, places and footprints.
 * Each handler gets the caller's list from `rows.ts` and either pages through it or changes it.
 * Changes are made in place, by `splice`, `unshift` or setting the length, because a filtered copy
 * alone would not alter the stored list. Rows for items hold little more than ids, so names and
 * prices are looked up in the catalogue on each read.
 */
import type { CollectedItem, Footprint } from '../../src/accounts/user-data/records';
import type { CourseFavorite } from '../../src/course/records';
import { findItem, findShop, needItem, type Item } from '../catalogue';
import { listed } from '../catalogue/listed';
import type { Call } from '../core/call';
import { removeRow } from '../core/lists';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import {
  collectedItems,
  collectedPlaces,
  collectedShops,
  footprints,
  moveToFront,
  type ItemEntry,
  type Place,
} from './rows';

/**
 * `id` and `itemId` follow the spread, so the row's own id wins over any that `listed` supplies.
 * The delete calls expect that row id.
 */
const itemRow = ({ id, itemId }: ItemEntry, item: Item): CollectedItem => ({
  ...listed(item),
  id,
  itemId,
  categoryId: item.categoryId,
});

/**
 * Cuts the page first and then drops rows whose item is no longer found. Such a page can hold
 * fewer rows than asked for, while its other fields still describe the page as it was cut.
 */
function itemsPage<Row>(rows: ItemEntry[], call: Call<never>, draw: (row: ItemEntry, item: Item) => Row) {
  const page = pageOf(rows, call.query);
  const data = page.data.flatMap((row) => {
    const item = findItem(row.itemId);
    return item ? [draw(row, item)] : [];
  });
  return { ...page, data };
}

const COURSE_FAVORITE = 5;
/**
 * Makes a favourite's id from its target, as no id is stored: item 123 gets 1235. The batch cancel
 * below computes the same ids to find its rows.
 */
const favoriteIdOf = (itemId: number) => itemId * 10 + COURSE_FAVORITE;

/**
 * Setting the length empties the stored array itself.
 */
const clear = (rows: unknown[]) => {
  rows.length = 0;
  return true;
};

// In local time, like the app's "今天": in another zone one day would get two headings.
const dayOf = (time: number) => new Date(time).toLocaleDateString('zh-CN', { month: 'long', day: 'numeric' });

export const routes = defineRoutes({
  'GET /api/misc/item/favorite/paging': (call) => itemsPage(collectedItems(call.needOwner()), call, itemRow),
  'DELETE /api/misc/item/favorite/empty': (call) => clear(collectedItems(call.needOwner())),
  'DELETE /api/misc/item/favorite/:id': (call) =>
    removeRow(collectedItems(call.needOwner()), ({ id }) => id === Number(call.params.id)),

  'POST /api/misc/item/favorite': (call) => {
    // Collecting an item again moves it to the front with a new time instead of adding a second
    // row.
    moveToFront(collectedItems(call.needOwner()), needItem(call.body().itemId).id);
    return true;
  },
  'DELETE /api/misc/item/favorite': (call) => {
    const rows = collectedItems(call.needOwner());
    // Finds the row by item id, unlike the call with `:id`, which takes the row's own id. The
    // result is false if the item was not collected.
    const at = rows.findIndex(({ itemId }) => itemId === Number(call.query.itemId));
    if (at >= 0) rows.splice(at, 1);
    return at >= 0;
  },
  'GET /api/favorite-item/:itemId/check': (call) =>
    !!call.user && collectedItems(call.owner).some(({ itemId }) => itemId === Number(call.params.itemId)),
  'GET /api/item/favorites/quiran/check': (call) =>
    !!call.user &&
    collectedPlaces(call.owner).some(
      ({ targetType, targetId }) =>
        targetType === Number(call.query.targetType) && targetId === Number(call.query.targetId),
    ),

  'GET /api/favorite-shop/paging': (call) => {
    // A shop that can't be found stays in the list, without a name.
    const shops = collectedShops(call.needOwner()).map((shopId) => ({
      shopId,
      shopName: findShop(shopId)?.name,
      shopImage: `/picture/shop/${shopId}.png`,
    }));
    return pageOf(shops, call.query);
  },
  'DELETE /api/favorite-shop/batchDelete': (call) => {
    const ids = new Set((call.query.shopIds ?? '').split(',').map(Number));
    const shops = collectedShops(call.needOwner());
    const others = shops.filter((id) => !ids.has(id));
    // `splice` returns the old rows, so the comparison tells whether anything was removed. With
    // shops 2, 4 and 13 and `shopIds=2,13`, 3 old rows against 1 left gives true.
    return shops.splice(0, shops.length, ...others).length > others.length;
  },

  'GET /api/misc/item/footprint/paging': (call) =>
    itemsPage(footprints(call.needOwner()), call, (row, item): Footprint => ({
      ...itemRow(row, item),
      visitAt: row.at,
      visitAtFormat: dayOf(row.at),
    })),
  'DELETE /api/misc/item/footprint/empty': (call) => clear(footprints(call.needOwner())),
  'DELETE /api/misc/item/footprint/:id': (call) =>
    removeRow(footprints(call.needOwner()), ({ id }) => id === Number(call.params.id)),

  // `targetType` 1 is a library, 2 a library's activity.
  'GET /api/item/favorites/quiran/paging': (call) => {
    const places = collectedPlaces(call.needOwner());
    return pageOf(
      places.filter(({ targetType }) => targetType === Number(call.query.targetType)),
      call.query,
    );
  },
  'POST /api/item/favorites/quiran': (call) => {
    const places = collectedPlaces(call.needOwner());
    const { targetType, targetId, extra } = call.body();
    const isIt = (place: Place) => place.targetType === targetType && place.targetId === Number(targetId);
    // This call is a toggle: posting a place that is already collected takes it away.
    if (places.some(isIt)) return !removeRow(places, isIt);
    places.unshift({ targetType: Number(targetType), targetId: Number(targetId), extra });
    return true;
  },
  'PUT /api/item/favorites/quiran/empty': (call) => {
    const places = collectedPlaces(call.needOwner());
    // Only places of the requested type go; the others are put back in their order.
    const others = places.filter(({ targetType }) => targetType !== Number(call.query.targetType));
    places.splice(0, places.length, ...others);
    return true;
  },

  'GET /api/item/favorites/quiran': (call) => {
    return collectedPlaces(call.needOwner())
      .filter(({ targetType }) => targetType === Number(call.query.targetType))
      .map(({ targetId }): CourseFavorite => {
        // `targetId` is read as an item id here. If the item is not found, the row is still
        // returned, with `extra` undefined.
        const item = findItem(targetId);
        return {
          id: favoriteIdOf(targetId),
          targetId,
          extra: item && { ...listed(item), price: item.price },
        };
      });
  },
  'PUT /api/item/favorites/quiran/cancel/batch': (call) => {
    const ids = (call.query.ids ?? '').split(',').map(Number);
    const places = collectedPlaces(call.needOwner());
    const others = places.filter(
      ({ targetType, targetId }) =>
        targetType !== Number(call.query.targetType) || !ids.includes(favoriteIdOf(targetId)),
    );
    return places.splice(0, places.length, ...others).length > others.length;
  },
});
