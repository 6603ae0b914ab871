/*
 * Picks catalogue items for the design pages. Every picker but `named` filters the catalogue,
 * sorts a copy, so the shared lists keep their order, and cuts it to `count`; a short selection
 * simply gives fewer items.
 */
import { allItems, stableRandom, itemNamed, itemsOf, type Item } from '../catalogue';
import { activityOf } from '../catalogue/activities';

export const named = (names: string, type?: Item['type']) =>
  names.split(',').map((name) => itemNamed(name, type));

/**
 * Status 1 is required in either case. Without a type only type 2 passes, so `liked(5)` never
 * returns the type 3 items that `liked(12, 3)` asks for.
 */
const onSale = (type?: Item['type']) =>
  allItems.filter((item) => item.status === 1 && (type ? item.type === type : item.type === 2));

export const liked = (count: number, type?: Item['type']) =>
  onSale(type)
    .toSorted((a, b) => b.sales - a.sales)
    .slice(0, count);
export const newest = (count: number, type?: Item['type']) =>
  onSale(type)
    .toSorted((a, b) => b.publishedAt - a.publishedAt || b.sales - a.sales)
    .slice(0, count);
export const bestRated = (count: number, type?: Item['type']) =>
  onSale(type)
    .toSorted((a, b) => b.rating - a.rating || b.commentCount - a.commentCount)
    .slice(0, count);
/**
 * With a category the candidates come straight from `itemsOf`; without one, or with 0, they come
 * from `onSale()`.
 */
export const discounted = (count: number, categoryId?: number) =>
  (categoryId ? itemsOf(categoryId) : onSale())
    .filter((item) => activityOf(item)?.code === 'simple')
    .toSorted((a, b) => b.sales - a.sales)
    .slice(0, count);

/** A stable pseudo-random selection from a category; each `place` gets a different one. */
export const some = (categoryId: number, count: number, place = '') =>
  itemsOf(categoryId)
    .toSorted((a, b) => stableRandom(a.id, place) - stableRandom(b.id, place))
    .slice(0, count);
