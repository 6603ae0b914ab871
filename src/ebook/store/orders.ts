// Adds the books of paid orders to the shelf.
import { rowsOf } from '../../base/arrays';
import type { ItemId } from '../../base/item-types';
import { getOrderDetail } from '../../orders';
import type { OrderRecord } from '../../orders/records';
import { bookTable } from '../../platform/database';
import { pagingEbookOrders } from '../services';
import { bookKey, openBooks } from './books';
import { addBookshelf, dropDownload } from './shelf';

const MAX_ORDERS_FOR_SHELF = 200;

const booksOf = (records: readonly OrderRecord[], userId: ItemId) =>
  records.flatMap((record) =>
    (record.orderLines ?? []).flatMap((line) => {
      if (!line.skuInfo) return [];
      const { itemId, skuName: bookName, skuImage: imageUrl } = line.skuInfo;
      const addTime = record.order?.createdAt;
      return { userId: String(userId), bookId: String(itemId), bookName, imageUrl, addTime };
    }),
  );

export async function getBooksFromOrders(userId: ItemId, isCurrent: () => boolean) {
  const page = await pagingEbookOrders({ pageSize: MAX_ORDERS_FOR_SHELF });
  if (!isCurrent()) return;
  for (const book of booksOf(rowsOf(page?.data), userId)) await addBookshelf(book);
}

/**
 * Puts the books of these orders on the shelf, to be downloaded again. `reset` also clears the reading
 * progress.
 */
export async function syncToBookRackWithOrderIds(orderIds: readonly ItemId[], userId: ItemId, reset = false) {
  const records = await Promise.all(orderIds.map((orderId) => getOrderDetail(orderId)));
  await openBooks();
  for (const book of booksOf(rowsOf(records), userId)) {
    const combinedKey = bookKey(userId, book.bookId);
    const readProgress = bookTable.get(combinedKey)?.readProgress;
    await dropDownload(combinedKey);
    await addBookshelf(book);
    if (!reset) bookTable.update({ combinedKey, readProgress });
  }
  return records.length > 0;
}
