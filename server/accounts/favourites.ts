/*
 * Keeps three lists for each user: collected items, viewed items and collected places. Item rows
 * hold just an item's id and a time, and the item's data is looked up in the catalogue when a page
 * is asked for. The routes find the signed-in user's list through mine and change it in place,
 * because the stored array itself is the record. One user starts with sample rows, the others with
 * none.
 */
import type { CollectedItem, CollectedPlace, Footprint } from '../../src/accounts/user-data/records';
import { allItems, findItem, type Item } from '../catalogue';
import { listed } from '../catalogue/listed';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { owned, type Owner } from '../core/state';
import { pageOf } from '../core/page';
import { needPerson } from './people';

const HOUR_MS = 3600_000;
const seededOwner: Owner = 'user:1001';

interface Noted {
  id: number;
  itemId: number;
  /**
   * Time in milliseconds, from which a footprint's visit date is made.
   */
  at: number;
}
type Place = CollectedPlace & { targetType: number };

/** Some books that the first shopper has looked at, the latest first. */
const readBefore = (hoursBetween: number, count: number): Noted[] =>
  allItems
    .filter(({ type, status }) => type === 2 && status === 1)
    .filter((_, at) => at % 7 === 0)
    .slice(0, count)
    .map(({ id }, at) => ({ id: at + 1, itemId: id, at: Date.now() - at * hoursBetween * HOUR_MS }));

const placesVisited = (): Place[] => [
  {
    targetType: 1,
    targetId: 1,
    extra: { name: '朝阳区图书馆', imageUrl: '/picture/icon/home.png', isDelete: 'false' },
  },
  { targetType: 1, targetId: 2, extra: { name: '胡同里的小书房', isDelete: 'true' } },
  {
    targetType: 2,
    targetId: 1,
    extra: { name: '周末共读：四大名著里的衣食住行', image: '/picture/shelf/novels.png', isDelete: 'false' },
  },
  { targetType: 2, targetId: 2, extra: { name: '夏夜诗歌朗读会', isDelete: 'true' } },
];

/**
 * One row every 50 hours, so the twelfth lies 550 hours back. The footprints below are 7 hours
 * apart, so 24 of them cover almost a week.
 */
export const collectedItems = owned('collected items', (owner) =>
  owner === seededOwner ? readBefore(50, 12) : [],
);
export const footprints = owned('footprints', (owner) => (owner === seededOwner ? readBefore(7, 24) : []));
export const collectedPlaces = owned('collected places', (owner) =>
  owner === seededOwner ? placesVisited() : [],
);

/** Puts an item in front; one that was there already moves. */
export function noteItem(rows: Noted[], itemId: number) {
  // The old row is taken out first, so an item appears once in the list. Its new row gets a new
  // id: with ids 3, 2 and 1, noting the item of row 1 again leaves 4, 3 and 2.
  const before = rows.findIndex((row) => row.itemId === itemId);
  if (before >= 0) rows.splice(before, 1);
  rows.unshift({ id: Math.max(0, ...rows.map(({ id }) => id)) + 1, itemId, at: Date.now() });
}

/**
 * The row's id comes after the item's fields so that it wins, since the delete routes look for the
 * row's id and not the item's.
 */
const itemRow = ({ id, itemId }: Noted, item: Item): CollectedItem => ({
  ...listed(item),
  id,
  itemId,
  categoryId: item.categoryId,
});

function itemsPage<Row>(rows: Noted[], call: Call<never>, draw: (row: Noted, item: Item) => Row) {
  const page = pageOf(rows, call.query);
  // The page is cut before the items are looked up. A row whose item is no longer in the catalogue
  // is left out, so a page can hold fewer rows than asked for.
  const data = page.data.flatMap((row) => {
    const item = findItem(row.itemId);
    return item ? [draw(row, item)] : [];
  });
  return { ...page, data };
}

/**
 * Asks for the signed-in person before it touches a list, so each route that goes through here
 * needs a login.
 */
const mine = <T>(call: Call<never>, of: (owner: Owner) => T) => of(`user:${needPerson(call).id}`);

/**
 * Removes the first match and refuses with 404 if there is none, so deleting the same row twice
 * fails the second time.
 */
function remove<Row>(rows: Row[], isIt: (row: Row) => boolean) {
  const index = rows.findIndex(isIt);
  if (index < 0) throw new Refusal(404, '记录不存在');
  rows.splice(index, 1);
  return true;
}
const clear = (rows: unknown[]) => {
  rows.length = 0;
  return true;
};

/**
 * The time zone is fixed so that the day doesn't depend on the server's own: 17:00 UTC on 1
 * January is already 1月2日.
 */
const dayOf = (time: number) =>
  new Date(time).toLocaleDateString('zh-CN', { timeZone: 'Asia/Shanghai', month: 'long', day: 'numeric' });

export const favouriteRoutes = defineRoutes({
  'GET /api/misc/item/favorite/paging': (call) => itemsPage(mine(call, collectedItems), call, itemRow),
  'DELETE /api/misc/item/favorite/empty': (call) => clear(mine(call, collectedItems)),
  'DELETE /api/misc/item/favorite/:id': (call) =>
    remove(mine(call, collectedItems), ({ id }) => id === Number(call.params.id)),

  'GET /api/misc/item/footprint/paging': (call) =>
    itemsPage(mine(call, footprints), call, (row, item): Footprint => ({
      ...itemRow(row, item),
      visitAt: row.at,
      visitAtFormat: dayOf(row.at),
    })),
  'DELETE /api/misc/item/footprint/empty': (call) => clear(mine(call, footprints)),
  'DELETE /api/misc/item/footprint/:id': (call) =>
    remove(mine(call, footprints), ({ id }) => id === Number(call.params.id)),

  // Libraries are of type 1, their activities of type 2.
  'GET /api/item/favorites/quiran/paging': (call) => {
    // Without a targetType the comparison is with NaN, which equals nothing, so the page is empty.
    const places = mine(call, collectedPlaces);
    return pageOf(
      places.filter(({ targetType }) => targetType === Number(call.query.targetType)),
      call.query,
    );
  },
  'POST /api/item/favorites/quiran': (call) => {
    const places = mine(call, collectedPlaces);
    const { targetType, targetId, extra } = call.body();
    const isIt = (place: Place) => place.targetType === targetType && place.targetId === Number(targetId);
    // The route works as a switch. remove returns true, so a place that was there gives false,
    // meaning it is no longer collected, and a new one gives true.
    if (places.some(isIt)) return !remove(places, isIt);
    places.unshift({ targetType: Number(targetType), targetId: Number(targetId), extra });
    return true;
  },
  'PUT /api/item/favorites/quiran/empty': (call) => {
    const places = mine(call, collectedPlaces);
    const others = places.filter(({ targetType }) => targetType !== Number(call.query.targetType));
    // Replaces the contents but keeps the array. Without a targetType every place counts as
    // another type and nothing is removed.
    places.splice(0, places.length, ...others);
    return true;
  },
});
