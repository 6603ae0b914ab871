/*
 * Checks the catalogue's data and its search. The data checks collect the names of offending items
 * and compare them with an empty list, so that a failure shows which items to mend.
 */
import { expect, test } from 'vitest';
import { allItems, categories, dropOf, findItem, itemNamed, itemsOf, search } from '.';

test('every line of the shelves is a whole item, and no two are alike', () => {
  // Categories are three levels deep, and the third is the one that must hold items.
  const leaves = categories.flatMap(({ children }) => children.flatMap((second) => second.children));
  expect(categories.length).toBeGreaterThanOrEqual(12);
  expect(leaves.length).toBeGreaterThanOrEqual(30);
  expect(allItems.filter(({ type }) => type !== 3).length).toBeGreaterThan(400);
  const faulty = allItems.filter(
    (item) =>
      !item.name ||
      !item.hook ||
      item.description.length < 18 ||
      !item.skus.length ||
      item.skus.some(({ price, stock }) => !Number.isInteger(price) || stock < 0) ||
      (item.type === 2 && (!item.author || !item.price || !/^\d{13}$/.test(item.code))),
  );
  expect(faulty.map(({ name }) => name)).toEqual([]);
  expect(new Set(allItems.map(({ id }) => id)).size).toBe(allItems.length);
  // A name may repeat across types, as with a book and its ebook, but not within one type.
  expect(new Set(allItems.map(({ name, type }) => `${name}${type}`)).size).toBe(allItems.length);
  expect(leaves.filter(({ id }) => !itemsOf(id).length).map(({ name }) => name)).toEqual([]);
});

test('series, ebooks and drops lead to items that exist', () => {
  const alone = allItems.filter(({ series }) => series && series.members.length < 2);
  // Related items must point at each other; that the other one exists isn't enough.
  const lost = allItems.filter(
    ({ series, relatedId, id }) =>
      series?.members.some(({ itemId }) => !findItem(itemId)) ||
      (relatedId && findItem(relatedId)?.relatedId !== id),
  );
  expect([...alone, ...lost].map(({ name }) => name)).toEqual([]);
  // Depends on the clock: this drop has to be running at the moment of the test.
  const drop = dropOf(itemNamed('小王子', 2))!;
  expect(drop.startAt).toBeLessThanOrEqual(Date.now());
  expect(drop.expiredAt).toBeGreaterThan(Date.now());
});

test('a search finds the title first, then the author, and asks for every word', () => {
  expect(search('红楼梦')[0]?.name).toBe('红楼梦（全二册）');
  expect(search('鲁迅 散文诗').map(({ name }) => name)).toContain('野草');
  expect(search('鲁迅 茶壶')).toEqual([]);
});
