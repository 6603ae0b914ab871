import { ApiError, defineEffects } from '../../app/hub';
import { Toast, loadPage } from '../../kit';
import { bookTable, userTable } from '../../platform/database';
import { isNetworkConnected } from '../../platform/network';
import { storage } from '../../platform/storage';
import * as services from '../services';
import { openBooks } from './books';
import { refusalOf } from './refusal';
import { addBookshelf } from './shelf';

/** The users whose shelf has been loaded on this device, as a JSON list. */
const SYNCED_USERS_KEY = 'HAS_SYNC_BOOKS_AFTER_FIRST_LOGIN';
const MAX_ORDERS_FOR_SHELF = 200;

async function getBooksFromOrders(userId: string, isCurrent: () => boolean) {
  const page = await services.pagingEbookOrders({ pageSize: MAX_ORDERS_FOR_SHELF });
  if (!isCurrent()) return;
  for (const record of page?.data ?? []) {
    for (const line of record?.orderLines ?? []) {
      if (!line?.skuInfo) continue;
      const { itemId, skuName: bookName, skuImage: imageUrl } = line.skuInfo;
      await addBookshelf({
        userId,
        bookId: String(itemId),
        bookName,
        imageUrl,
        addTime: record?.order?.createdAt,
      });
    }
  }
}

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
    if (bookTable.query({ userId, addBookshelf: true }).length > 0 || !isNetworkConnected()) return;
    // Nobody waits for the shelf, and each download adds its book anyway.
    await getBooksFromOrders(userId, isCurrent).catch(console.warn);
  },

  async getDownloadInfo({ payload: { bookId, complete } }) {
    try {
      return (await services.getDownloadInfoByBookId(bookId, complete)) ?? {};
    } catch (failure) {
      if (!(failure instanceof ApiError && failure.status === 500)) throw failure;
      Toast.info(refusalOf(failure) ?? '当前网络异常，请稍后重试');
      return {};
    }
  },
});
