/*
 * Keeps each shopper's collected items, shops, places and footprints, with starting data for the
 * first shopper. Both item lists are seeded by `readBefore`, which takes every seventh printed
 * book on sale and spaces the times evenly backwards. The routes change these lists in place.
 */
import type { CollectedPlace } from '../../src/accounts/user-data/records';
import { allItems } from '../catalogue';
import { HOUR_MS } from '../core/time';
import { seededList } from '../stand-in/shoppers';

export interface ItemEntry {
  /**
   * Identifies the row within its list and is separate from the item's id.
   */
  id: number;
  itemId: number;
  /**
   * Milliseconds since the epoch.
   */
  at: number;
}
export type Place = CollectedPlace & { targetType: number };

/** Seeds a list of books for the first shopper, the latest first. */
const readBefore = (hoursBetween: number, count: number): ItemEntry[] =>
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
 * 12 items 50 hours apart, so the oldest is 550 hours back.
 */
export const collectedItems = seededList('collected items', () => readBefore(50, 12));
/** Shop ids. */
export const collectedShops = seededList('collected shops', () => [2, 4, 13]);
/**
 * 24 visits 7 hours apart, so the oldest is 161 hours back, nearly a week.
 */
export const footprints = seededList('footprints', () => readBefore(7, 24));
export const collectedPlaces = seededList('collected places', () => placesVisited());

/** Adds an item at the front of the list, or moves it there. */
export function moveToFront(rows: ItemEntry[], itemId: number) {
  const before = rows.findIndex((row) => row.itemId === itemId);
  // Removing the old row first keeps one row per item.
  if (before >= 0) rows.splice(before, 1);
  // The id is one above the highest left, or 1 in an empty list.
  rows.unshift({ id: Math.max(0, ...rows.map(({ id }) => id)) + 1, itemId, at: Date.now() });
}
