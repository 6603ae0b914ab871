import { Refusal } from '../core/answer';
import { DAY_MS } from '../core/time';
import { bareTitle, readShelves } from './read';
import type { Category, Item } from './records';
import { shops } from './shops';
import { stockLeft } from './stock';

export { bareTitle, stableRandom } from './read';
export { shops } from './shops';
export { stockLeft } from './stock';
export type * from './records';

const { categories, items } = readShelves();
const byId = new Map(items.map((item) => [item.id, item]));

export { categories };
/** All items, including those that are no longer on sale. */
export const allItems: readonly Item[] = items;
export const findItem = (id: number | string): Item | undefined => byId.get(Number(id));
export function needItem(id: unknown): Item {
  const item = byId.get(Number(id));
  if (!item) throw new Refusal(404, '商品不存在');
  return item;
}
export const findShop = (id: number | string) => shops.find((shop) => shop.id === Number(id));

export const findCategory = (id: number | string, among: Category[] = categories): Category | undefined => {
  for (const category of among) {
    const found = category.id === Number(id) ? category : findCategory(id, category.children);
    if (found) return found;
  }
  return undefined;
};

/** The items on sale in a category of any level. Without `type`, all but ebooks. */
export const itemsOf = (categoryId: number | string, type?: Item['type']): Item[] =>
  items.filter(
    (item) =>
      item.status === 1 &&
      (type ? item.type === type : item.type !== 3) &&
      String(item.categoryId).startsWith(String(categoryId)),
  );

/** Finds an item by its full name, its name without brackets, or its first word. For seeds and tests. */
export function itemNamed(name: string, type?: Item['type']): Item {
  const names = [
    (item: Item) => item.name,
    (item: Item) => bareTitle(item.name),
    (item: Item) => item.name.split(' ')[0],
  ];
  const found = names
    .map((nameOf) => items.find((item) => nameOf(item) === name && (!type || item.type === type)))
    .find(Boolean);
  if (!found) throw new Error(`The catalogue has no ${name}`);
  return found;
}

/** Every word must match. Matches in the title or author rank above matches in the description. */
export function search(text: string): Item[] {
  const words = text.toLowerCase().split(/\s+/).filter(Boolean);
  const score = ({ name, author, publisher, code, description }: Item) => {
    let sum = 0;
    for (const word of words) {
      const at = name.toLowerCase().indexOf(word);
      if (at >= 0 || code === word) sum += bareTitle(name).toLowerCase() === word ? 200 : at === 0 ? 100 : 60;
      else if (author.toLowerCase().includes(word)) sum += 50;
      else if (publisher.includes(word)) sum += 10;
      else if (description.toLowerCase().includes(word)) sum += 5;
      else return 0;
    }
    return sum;
  };
  return items
    .filter(({ status }) => status === 1)
    .map((item) => ({ item, points: score(item) }))
    .filter(({ points }) => points > 0)
    .toSorted((a, b) => b.points - a.points || b.item.sales - a.item.sales)
    .map(({ item }) => item);
}

/** A book's authors, without role words such as "编" and "校录". */
export const authorsOf = ({ author }: Item) =>
  author.split(' ').filter((name) => !/^(编|注|等|校录)?$/.test(name));

interface Drop {
  price: number;
  startAt: number;
  expiredAt: number;
}

/** The item's current price drop. */
export function dropOf({ drop }: Item, now = Date.now()): Drop | undefined {
  if (!drop) return undefined;
  const length = drop.days * DAY_MS;
  const startAt = Math.floor(now / length) * length;
  return { price: drop.price, startAt, expiredAt: startAt + length };
}

export const stockOf = ({ skus }: Item) =>
  skus.reduce((sum, sku) => sum + (sku.enabled ? stockLeft(sku) : 0), 0);

export const lowestPrice = ({ skus }: Item) => Math.min(...skus.map(({ price }) => price));
