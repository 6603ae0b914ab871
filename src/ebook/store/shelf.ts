import type { BaseUser } from '../../app/base-user';
import { bookTable, database, userTable } from '../../platform/database';
import { isWeb } from '../../app/hub';
import type { ShelfBook } from '../records';
import { bookKey, dropFiles, openBooks } from './books';
import { stopDownload } from './downloads';

/** Offline, only the user's id and nickname are known, so missing fields keep their stored values. */
export async function storeUser({ id, mobile, avatarUrl, nickName, nickname }: BaseUser) {
  await openBooks();
  const stored = userTable.get(String(id));
  const orEmpty = (text: string | null | undefined) => (text === null ? '' : text);
  database.write(() => {
    if (!stored) userTable.clear();
    userTable.put({
      id: String(id),
      mobile: orEmpty(mobile) ?? stored?.mobile ?? '',
      avatarUrl: orEmpty(avatarUrl),
      nickName: orEmpty(nickName ?? nickname),
    });
  });
}

export async function forgetUser() {
  await openBooks();
  userTable.clear();
}

/** Stops a book's transfer and deletes its files. */
export async function dropDownload(combinedKey: string) {
  await stopDownload(combinedKey);
  await dropFiles(combinedKey);
}

/**
 * Adds a book to the shelf, by default as the full book. Of a stored trial only the reading position is kept.
 */
export async function addBookshelf(book: ShelfBook & { userId: string }) {
  const combinedKey = bookKey(book.userId, book.bookId);
  const stored = bookTable.get(combinedKey);
  if (stored?.complete) return;
  if (stored) await dropDownload(combinedKey);
  bookTable.put({ complete: true, ...book, combinedKey, addBookshelf: true });
}

export async function deleteBook(combinedKey: string) {
  await dropDownload(combinedKey);
  bookTable.remove(combinedKey);
}

export async function ebookCacheCleaner(): Promise<true> {
  if (isWeb) return true;
  await openBooks();
  await Promise.all(bookTable.all().map(({ combinedKey }) => dropDownload(combinedKey)));
  return true;
}
