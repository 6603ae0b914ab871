import { ApiError, defineEffects, reasonOf, delay } from '../../app/hub';
import { Toast, loadPage } from '../../kit';
import { userTable } from '../../platform/database';
import { isNetworkConnected } from '../../platform/network';
import { storage } from '../../platform/storage';
import * as services from '../services';
import { getBookshelf, openBooks } from './books';
import { getBooksFromOrders } from './orders';
import { addBookshelf, deleteBook } from './shelf';

/** The users whose shelf has been loaded on this device, as a JSON list. */
const SYNCED_USERS_KEY = 'HAS_SYNC_BOOKS_AFTER_FIRST_LOGIN';
/** A pause between two books, so that the user can cancel. */
const DELETE_PAUSE_MS = 120;

export const effects = defineEffects('bookrack', {
  pagingEbookOrders: ({ payload }, { state, put }) =>
    loadPage(payload, {
      fetch: services.pagingEbookOrders,
      by: 'offset',
      read: () => state().ebooksOrders,
      write: (ebooksOrders) => put({ ebooksOrders }),
    }),

  async loadBooks(_, { shop, isCurrent }) {
    await openBooks();
    const userId = String(shop().user.baseUser.id ?? userTable.all()[0]?.id ?? '');
    const synced: string[] = JSON.parse((await storage.getItem(SYNCED_USERS_KEY)) ?? '[]');
    if (!userId || synced.includes(userId)) return;
    await storage.setItem(SYNCED_USERS_KEY, JSON.stringify([...synced, userId]));
    if (getBookshelf(userId).length > 0 || !isNetworkConnected()) return;
    // Only logged: nothing waits for the shelf, and each download adds its book anyway.
    await getBooksFromOrders(userId, isCurrent).catch(console.warn);
  },

  async createBook({ payload: { bookInfo } }, { shop, dispatch }) {
    const userId = bookInfo.userId ?? shop().user.baseUser.id;
    if (!userId) return;
    await openBooks();
    await addBookshelf({ ...bookInfo, userId: String(userId) });
    await dispatch({ type: 'bookrack/loadBooks' });
  },

  async delBooks({ payload: { combinedKeys, finishCb } }, { state, put, isCurrent }) {
    await openBooks();
    try {
      for (const [at, combinedKey] of combinedKeys.entries()) {
        if (state().isCancelDelBooks || !isCurrent()) break;
        put({ delProgressNum: at + 1 });
        await deleteBook(combinedKey);
        await delay(DELETE_PAUSE_MS);
      }
    } finally {
      put({ delProgressNum: null, isCancelDelBooks: false });
    }
    finishCb?.();
  },

  async getDownloadInfo({ payload: { bookId, complete } }) {
    try {
      return (await services.getDownloadInfoByBookId(bookId, complete)) ?? {};
    } catch (failure) {
      if (!(failure instanceof ApiError && failure.status === 500)) throw failure;
      Toast.info(reasonOf(failure) ?? '当前网络异常，请稍后重试');
      return {};
    }
  },
});
