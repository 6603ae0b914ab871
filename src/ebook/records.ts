import type { Act, ModelOf } from '../app/store/model';
import type { ItemId } from '../base/item-types';
import type { PagedList, PageRequest } from '../kit';
import type { OrderRecord } from '../orders/records';
import type { LineHeightName, ReaderSettings } from '../platform/contracts';
import type { BookInfo } from '../platform/database';

/** The download URLs and versions of an ebook. */
export interface DownloadInfo {
  bookLocation?: string | null;
  /** The trial. */
  freeLocation?: string | null;
  /** Bytes. */
  fileSize?: number | null;
  /** The version of the trial. */
  updateAt?: number | null;
  /** The version of the whole book. */
  uploadAt?: number | null;
}

/** What a user did with an ebook or a course on one day, for the statistics. */
export interface BehaviorReport {
  appType: string;
  dataType: string;
  /** `YYYY-MM-DD` */
  dayTime: string;
  /** '0' download, '1' read count, '2' read duration. */
  eventType: '0' | '1' | '2';
  sourceType: string;
  payType: 'paid' | 'free';
  itemId: ItemId;
  userId: ItemId;
  shopId?: number;
  downloadNum?: number;
  readNum?: number;
  /** Minutes. */
  readDuration?: number;
}

/** An amount of coins that can be bought. */
export interface RechargeRule {
  id: number;
  /** The product id in the phone's app store. */
  productId: string;
  /** Fen. */
  rechargeMoney: number;
  rechargeAmount: number;
  /** Bonus coins. */
  donateAmount?: number | null;
}

export interface RechargeEntry {
  transRuleDto?: RechargeRule | null;
  createdAt: number;
}

/** The fields needed to add a book to the shelf. */
export type ShelfBook = Pick<BookInfo, 'bookId'> &
  Partial<Pick<BookInfo, 'userId' | 'bookName' | 'imageUrl' | 'addTime' | 'complete'>>;

/** The books themselves are not in the store: screens read them from the database, with `useBook`. */
export interface BookrackState {
  /** The paid orders of ebooks. */
  ebooksOrders: PagedList<OrderRecord>;
  /** How many books the deletion has processed; null while its dialog is closed. */
  delProgressNum: number | null;
  isCancelDelBooks: boolean;
}

export interface BookrackEffects {
  pagingEbookOrders: Act<PageRequest>;
  /** Fills the empty shelf of a user who is new to this device from the user's orders. */
  loadBooks(): Promise<void>;
  /** Adds the book for the signed-in user, unless `bookInfo` has a `userId`. */
  createBook: Act<{ bookInfo: ShelfBook }>;
  /** Deletes records and files, one book after another. `finishCb` is called after a cancel too. */
  delBooks: Act<{ combinedKeys: readonly string[]; finishCb?(): void }>;
  /** Resolves empty when the server refuses the book, after showing the reason. */
  getDownloadInfo: Act<{ bookId: ItemId; complete: boolean }, DownloadInfo>;
}

export interface BookrackReducers {
  toogleDelBooksModal: { show: boolean };
  cancelDelBooks: undefined;
}

/** A copy of the reading engine's settings, for the panel that changes them. `fontClass` is the font's display name. */
export type ReaderState = ReaderSettings;

export interface ReaderEffects {
  setReaderConfig: Act<{ config: ReaderSettings }>;
  setNightMode: Act<{ nightMode: boolean }>;
  setFontSize: Act<{ fontSizeClass: string }>;
  setBackground: Act<{ backgroundClass: string }>;
  setDirection: Act<{ direction: 0 | 1 }>;
  setFontFamily: Act<{ fontClass: string }>;
  setLineHeightStyle: Act<{ lineHeight: LineHeightName }>;
  setHorizontalPadding: Act<{ padding: number }>;
}

export interface WalletState {
  /** Coins. */
  balance: number | undefined;
  /** The balance before the last top-up, until that has arrived. */
  toppedUpFrom: number | undefined;
  topupRuleList: readonly RechargeRule[] | undefined;
}

export interface WalletEffects {
  /** `notice` is shown if the balance can't be loaded. */
  getBalance(options?: { notice?: string }): Promise<number>;
  /** Buys coins from the phone's store. Resolves with the store's word: "success", "wait", or else no purchase. */
  topUp: Act<{ productId: string; memberId: number }, string | undefined>;
  getTopupRules(): Promise<readonly RechargeRule[]>;
}

declare module '../app/store/model' {
  interface Models {
    bookrack: ModelOf<BookrackState, BookrackEffects, BookrackReducers>;
    reader: ModelOf<ReaderState, ReaderEffects>;
    wallet: ModelOf<WalletState, WalletEffects>;
  }
}
