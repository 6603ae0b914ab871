import type { Act, ModelOf } from '../app/store/model';

export const BOOK_STATUS = {
  notReviewed: 'WAIT_FOR_AUDIT',
  access: 'AUDIT_PASS',
  reject: 'AUDIT_NOT_PASS',
} as const;
/** Messages for the owner of a book that hasn't passed review. */
export const reviewTexts: Record<string, string | undefined> = {
  [BOOK_STATUS.notReviewed]: '藏书审核中，暂时无法编辑',
  [BOOK_STATUS.reject]: '审核未通过，请重新编辑。审核通过后方能分享藏书',
};
export const BOOK_SOURCE = {
  item: 'CREATE_BY_ITEM',
  search: 'CREATE_BY_SEARCH',
  manual: 'CREATE_BY_MANUAL',
} as const;
export const FL_PAGE_TYPE = { curUser: 'curUser', share: 'share' } as const;
export const BOOK_LIST_PAGE_SIZE = 15;

export type BookSource = (typeof BOOK_SOURCE)[keyof typeof BOOK_SOURCE];

/** What the book form holds. */
export interface BookFields {
  cover?: string;
  bookName?: string;
  author?: string;
  isbn?: string;
  publisher?: string;
  /** A timestamp, or a text like "2024-03-05". */
  publishAt?: number | string | null;
  /** Where the book is kept at home. Visible only to its owner. */
  bookLocation?: string;
  bookDesc?: string;
}

export interface FavoriteBook extends BookFields {
  id: number;
  userId?: number;
  /** The shop item that the book was added from; missing for a book entered by hand. */
  itemId?: number | null;
  status?: (typeof BOOK_STATUS)[keyof typeof BOOK_STATUS];
  source?: BookSource;
  createdAt?: number;
}

export const belongsTo = (book: FavoriteBook, userId: number | undefined) =>
  !!userId && Number(book.userId ?? userId) === userId;

/** Whose library: the signed-in user's, or that of the sharer `userId`. */
export interface PageType {
  type: keyof typeof FL_PAGE_TYPE;
  userId?: string;
}

/** Links a shop item to its book in the user's library. */
export interface FlCheck {
  itemId: number;
  bookId: number;
  desc?: string;
}

/** A purchase, search result or scanned item that can be added to the library. */
export interface AddableItem {
  itemId: number;
  title: string;
  subTitle?: string | null;
  image?: string;
  flCheck: FlCheck | null;
  /** When `flCheck` was requested. */
  checkedAt: number;
}

export interface NewByItem {
  itemId: number;
  source: BookSource;
}
export type BookToSave = BookFields & ({ id: number } | { source: BookSource });

/** The lists of books aren't here: each library page keeps its own. */
export interface FamilyLibraryState {
  /** By id. */
  detail: Readonly<Record<string, FavoriteBook | undefined>>;
  /** By barcode. */
  scanResult: Readonly<Record<string, readonly AddableItem[] | undefined>>;
  /** By item id. A row whose `flCheck` is older than the adding shows the book from here. */
  addedBooks: Readonly<Record<number, { bookId: number; addedAt: number } | undefined>>;
  /** The user's library has changed since its page loaded it. */
  awaitUpdateBookList: boolean;
  /** The deletion dialog: null = closed, 0 = asking for confirmation, n = deleting the nth book. */
  delProgressNum: number | null;
  isCancelDelBooks: boolean;
}

/** Own properties only: keys come from URLs and barcodes, and "constructor" must not match. */
export const entryOf = <Value>(table: Readonly<Record<string, Value>>, key: string) =>
  Object.prototype.hasOwnProperty.call(table, key) ? table[key] : undefined;

interface Effects {
  getFavoritebookDetail: Act<{ favoriteBookId: string }>;
  getScanResult: Act<{ barcode: string }>;
  createByItem: Act<NewByItem>;
  saveBook: Act<BookToSave>;
  /** `finishCb` always gets the ids of the deleted books, even after a cancel or a failure. */
  delBooks(action: {
    payload: { bookIds: readonly number[]; finishCb(deletedIds: readonly number[]): void };
  }): Promise<void>;
}

interface Reducers {
  updateState: Partial<FamilyLibraryState>;
  cancelDelBooks: undefined;
}

declare module '../app/store/model' {
  interface Models {
    familyLibrary: ModelOf<FamilyLibraryState, Effects, Reducers>;
  }
}
