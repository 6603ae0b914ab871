/// <reference types="vite/types/importMeta.d.ts" />
import { contentsOf } from './contents';
import type { BusinessType, Category, Choice, Item, Series, Sku } from './records';
import { shopFor } from './shops';
import { ebookSpecials, specials } from './showcase';

/**
 * The catalogue is plain text, one item a line:
 *
 *     = 11 古典文学          first-level category with its id
 *     - 古典小说             second level
 *     -- 四大名著            third level
 *     书名|作者|定价 flags|一句引子。更多介绍。
 *
 * Flags: `e` also an ebook, `h` best seller, `s=series:alias`, `c=choice:a/b+choice:c/d`, `d=` the drawing
 * for goods, `a` audio course, `v` video course or electronic gift card, `p` partner's exercises, `g` physical
 * gift card. Ids come from a line's position, so add new lines at the end of their category.
 */
const shelves = import.meta.glob<string>('./shelves/*.txt', {
  query: '?raw',
  import: 'default',
  eager: true,
});

/** A pseudo-random number from 0 to 1 that is always the same for the same id and purpose. */
export function stableRandom(id: number, purpose: string): number {
  let hash = 2166136261 ^ id;
  for (const letter of `${purpose}${id}`) hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  hash = Math.imul(hash ^ (hash >>> 13), 3266489909);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

const pick = <T>(list: readonly T[], id: number, purpose: string): T =>
  list[Math.floor(stableRandom(id, purpose) * list.length)]!;

export const bareTitle = (name: string) => name.replace(/（.*?）/g, '').trim();

const translators = [
  '林望舒',
  '周以宁',
  '许南音',
  '方亦舟',
  '贺清和',
  '江上舟',
  '叶知远',
  '沈北辰',
  '宋晚晴',
  '罗听松',
];

/** An EAN-13 code with a valid check digit, so that scanners accept it. */
function barcode(head: string, id: number): string {
  const digits = `${head}${id}`.slice(0, 12);
  const sum = [...digits].reduce((total, digit, i) => total + Number(digit) * (i % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

/** The number of lessons in a text: "四十八课" gives 48. An ordinal such as "第一课" is ignored. */
function counted(text: string): number {
  const digits = '一二三四五六七八九';
  const [, tens = '', ten = '', ones = ''] =
    /(?<![第一二三四五六七八九十])(?=[一二三四五六七八九十]+[讲课])([二三四五六七八九]?)(十?)([一二三四五六七八九]?)[讲课]/.exec(
      text,
    ) ?? [];
  const value = (digits.indexOf(tens || '一') + 1) * (ten ? 10 : 0) + digits.indexOf(ones) + (ones ? 1 : 0);
  return value || 12;
}

const typeOf = (first: number, flags: Map<string, string>): BusinessType => {
  if (first < 20) return 2;
  if (first === 24) return flags.has('p') ? 4 : 5;
  if (first === 25) return flags.has('g') ? 6 : 7;
  return 1;
};

function skusOf(id: number, type: BusinessType, choices: Choice[], price: number): Sku[] {
  let combinations: string[][] = [[]];
  for (const { values } of choices)
    combinations = combinations.flatMap((chosen) => values.map((value) => [...chosen, value]));
  return combinations.map((values, index) => ({
    id: id * 100 + index + 1,
    values,
    // A gift card costs its face value.
    price: type === 6 || type === 7 ? parseInt(values[0] ?? '0', 10) * 100 : price,
    stock: 12 + Math.floor(stableRandom(id, `stock${index}`) ** 2 * 900),
    enabled: true,
  }));
}

const round = (fen: number) => Math.round(fen / 10) * 10;

/** Only about one item in ten gets a corner tag, so that tags stand out. */
const tagOf = (type: Item['type'], popularity: number, publishedAt: number): Pick<Item, 'tag'> => {
  // No tag on a course: it would cover the title in the picture.
  if (type === 5) return {};
  if (popularity > 0.84) return { tag: { text: '热卖', colour: 'C62F2E' } };
  return publishedAt >= Date.UTC(2026, 5)
    ? { tag: { text: type === 2 ? '新书' : '新品', colour: '5B8C6A' } }
    : {};
};

function readItem(line: string, id: number, categoryId: number): Item & { ebook: boolean; in?: string } {
  const [name = '', second = '', priceAndFlags = '', text = ''] = line.split('|');
  const [yuan, ...rest] = priceAndFlags.split(' ');
  // A flag's value may contain spaces: a word continues the previous value unless it looks like a flag.
  const flags = new Map<string, string>();
  let last = '';
  for (const word of rest) {
    const [, key, value] = /^([a-z])(?:=(.*))?$/.exec(word) ?? [];
    if (key) flags.set((last = key), value ?? '');
    else flags.set(last, `${flags.get(last)} ${word}`);
  }
  const first = Math.floor(categoryId / 100);
  const type = typeOf(first, flags);
  const isBook = type === 2;
  const listPrice = Math.round(Number(yuan) * 100);
  const cut = isBook ? pick([1, 0.95, 0.9, 0.85, 0.85, 0.8], id, 'cut') : 1;
  const price = round(listPrice * cut);
  const shop = shopFor(categoryId, Math.floor(stableRandom(id, 'shop') * 6));
  const choices = (flags.get('c') ?? '')
    .split('+')
    .filter(Boolean)
    .map((choice) => ({ name: choice.split(':')[0]!, values: choice.split(':')[1]!.split('/') }));
  const popularity = flags.has('h')
    ? 0.6 + stableRandom(id, 'popular') * 0.4
    : stableRandom(id, 'popular') ** 3 * 0.62;
  const foreign = first === 13 || (first === 17 && !['佚名'].includes(second));
  const publishedAt = Date.UTC(
    2014 + Math.floor(stableRandom(id, 'year') * 12.9),
    Math.floor(stableRandom(id, 'month') * 11),
    1,
  );
  const end = text.indexOf('。') + 1;
  const hookEnd = end || text.search(/[？！]/) + 1;
  return {
    id,
    name,
    type,
    categoryId,
    author: isBook || type === 5 ? second : '',
    translator: isBook && foreign ? pick(translators, id, 'translator') : '',
    publisher: shop.name,
    shopId: shop.id,
    listPrice,
    price,
    ...(type === 5 && { iosPrice: price && Math.ceil(price / 600) * 600 }),
    code: barcode(isBook ? '978799' : '690099', id),
    publishedAt,
    hook: text.slice(0, hookEnd).replace(/。$/, ''),
    description: text,
    contents: contentsOf(bareTitle(name)),
    spec: isBook || type === 5 ? '' : second,
    choices,
    skus: skusOf(id, type, choices, price),
    rating: Math.round((4.3 + stableRandom(id, 'rating') * 0.7) * 10) / 10,
    commentCount: Math.floor(3 + popularity * 480),
    sales: Math.floor(20 + popularity * 48000),
    courseType: type !== 5 ? '' : flags.has('a') ? 'audio' : 'video',
    lessons: type === 5 ? counted(`${name}${text}`) : 0,
    status: 1,
    drawing: flags.get('d') ?? (type === 6 || type === 7 ? 'card' : type === 4 ? 'exercises' : 'book'),
    // A third of the books always have a price drop. `showcase.ts` overrides this for special cases.
    ...(isBook &&
      stableRandom(id, 'drop') < 0.34 && {
        drop: { price: round(price * pick([0.5, 0.6, 0.7, 0.75], id, 'drop price')), days: 3 + (id % 11) },
      }),
    ...tagOf(type, popularity, publishedAt),
    ebook: flags.has('e'),
    ...(flags.has('s') && { in: flags.get('s')! }),
  };
}

/** A book's electronic edition, an item of its own. */
function ebookOf(book: Item): Item {
  const price = Math.max(round(book.listPrice * 0.35), 190);
  const id = book.id + 500000;
  const { drop: _drop, tag: _tag, series: _series, presale: _presale, ...shared } = book;
  const ebook: Item = {
    ...shared,
    id,
    name: bareTitle(book.name),
    type: 3,
    price,
    iosPrice: Math.ceil(price / 100) * 100,
    choices: [],
    skus: [{ id: id * 100 + 1, values: [], price, stock: 9999, enabled: true }],
    commentCount: Math.floor(book.commentCount / 3),
    sales: Math.floor((0.1 + stableRandom(id, 'popular') * 0.4) * book.sales),
    status: 1,
    relatedId: book.id,
  };
  return { ...ebook, ...ebookSpecials[ebook.name]?.(ebook) };
}

export function readShelves(): { categories: Category[]; items: Item[] } {
  const categories: Category[] = [];
  const items: Item[] = [];
  const ebooks: Item[] = [];
  const series = new Map<string, Series>();
  for (const file of Object.keys(shelves).toSorted()) {
    let place = 0;
    for (const line of shelves[file]!.split('\n').filter(Boolean)) {
      const [, mark = '', heading = ''] = /^(=|--?) (.*)$/.exec(line) ?? [];
      const first = categories.at(-1);
      const second = first?.children.at(-1);
      if (mark === '=') {
        categories.push({ id: parseInt(heading, 10), name: heading.slice(3), children: [] });
      } else if (mark === '-' && first) {
        first.children.push({ id: first.id * 10 + first.children.length + 1, name: heading, children: [] });
      } else if (mark === '--' && second) {
        second.children.push({
          id: second.id * 10 + second.children.length + 1,
          name: heading,
          children: [],
        });
        place = 0;
      } else if (second) {
        const categoryId = second.children.at(-1)!.id;
        const { ebook, in: belongs, ...read } = readItem(line, categoryId * 100 + ++place, categoryId);
        const item: Item = { ...read, ...specials[read.name]?.(read) };
        if (belongs) {
          const [name = '', alias = ''] = belongs.split(':');
          if (!series.has(name)) series.set(name, { name, members: [] });
          item.series = series.get(name)!;
          const first = items.find(({ id }) => id === item.series!.members[0]?.itemId);
          if (first) Object.assign(item, { shopId: first.shopId, publisher: first.publisher });
          item.series.members.push({ itemId: item.id, alias });
        }
        if (ebook) ebooks.push(ebookOf(item));
        items.push(ebook ? { ...item, relatedId: item.id + 500000 } : item);
      }
    }
  }
  return { categories, items: [...items, ...ebooks] };
}
