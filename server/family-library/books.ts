/*
 * Holds the library books of all users in one shared list and gives the routes ways to find, add
 * and remove them. The list is seeded for the first shopper with books copied from the shop and
 * two entered by hand. New books go to the front, which keeps the newest first. Lookups hand out
 * the stored objects themselves, so a change made to a found book stays in the list.
 */
import { BOOK_SOURCE, BOOK_STATUS, type FavoriteBook } from '../../src/family-library/records';
import { allItems, type Item } from '../catalogue';
import { pictureOf } from '../catalogue/listed';
import { removeRow } from '../core/lists';
import { counter, state } from '../core/state';
import { ago } from '../core/time';
import { SHOPPER } from '../stand-in/shoppers';

export interface StoredBook extends FavoriteBook {
  userId: number;
  /** When it was last submitted for review. */
  submittedAt?: number;
}

const SEEDED_SHOP_BOOKS = 48;
const places = ['书房东墙第一层', '书房东墙第二层', '客厅书架', '床头', ''];

/** The fields that a library book copies from a shop item. They need no review. */
export const fieldsOfItem = (item: Item) => ({
  itemId: item.id,
  cover: pictureOf(item),
  bookName: item.name,
  author: item.author,
  isbn: item.code,
  publisher: item.publisher,
  publishAt: item.publishedAt,
  status: BOOK_STATUS.access,
});

function seed(): StoredBook[] {
  const books = allItems.filter(({ type, status }) => type === 2 && status === 1);
  // Spreads the picks over the whole catalogue: with 100 books the stride is 2 and the picks are
  // 0, 2 and so on up to 94. Fewer than 48 books would give a stride of 0 and the same book each
  // time.
  const stride = Math.floor(books.length / SEEDED_SHOP_BOOKS);
  const fromShop = Array.from({ length: SEEDED_SHOP_BOOKS }, (_, index) => {
    const item = books[index * stride]!;
    return {
      ...fieldsOfItem(item),
      source: BOOK_SOURCE.search,
      bookLocation: places[index % places.length],
      bookDesc: index % 4 === 3 ? '' : item.hook,
    };
  });
  const source = BOOK_SOURCE.manual;
  const byHand = [
    {
      bookName: '外婆的手抄食谱',
      author: '林秀英',
      bookDesc: '一九七八年起记下的家常菜，纸都黄了。',
      status: BOOK_STATUS.notReviewed,
      source,
    },
    { bookName: '旧书摊淘来的诗集', bookLocation: '床头', status: BOOK_STATUS.reject, source },
  ];
  // The 50 ids run down from 7050 to 7001, so the two books entered by hand get 7046 and 7045.
  return [...fromShop.slice(0, 4), ...byHand, ...fromShop.slice(4)].map((book, index, all) => ({
    ...book,
    id: 7000 + all.length - index,
    userId: SHOPPER.id,
    createdAt: ago((index + 1) * 5),
  }));
}

/** The books of all users, the newest first. */
const library = () => state('family library', seed);
const nextId = counter('library book', 7100);

export const booksOf = (userId: number) => library().filter((book) => book.userId === userId);
/**
 * Ids from a query string are converted; one that is missing becomes NaN and finds nothing.
 */
export const findBook = (id: unknown) => library().find((book) => book.id === Number(id));

export function addBook(fields: Omit<StoredBook, 'id'>): StoredBook {
  // The new id and time come after the spread, so they win over any in `fields`.
  const book = { ...fields, id: nextId(), createdAt: Date.now() };
  library().unshift(book);
  return book;
}

/**
 * Compares by identity, so pass the stored object, not a copy.
 */
export function removeBook(book: StoredBook) {
  removeRow(library(), (other) => other === book);
}
