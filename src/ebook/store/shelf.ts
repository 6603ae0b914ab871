import type { BaseUser } from '../../accounts/records';
import { bookTable, database, userTable, type BookInfo } from '../../platform/database';
import { isWeb } from '../../platform/flags';
import { bookKey, dropFiles, openBooks } from './books';
import { stopDownload } from './downloads';

/** Offline the app knows only id and nickname of its user: what a record lacks stays as it is stored. */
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

type BoughtBook = Pick<BookInfo, 'userId' | 'bookId' | 'bookName' | 'imageUrl' | 'addTime'>;

/** Puts a bought book on the shelf. A trial of it gives way and leaves only its reading position. */
export async function addBookshelf(book: BoughtBook) {
  const combinedKey = bookKey(book.userId, book.bookId);
  const stored = bookTable.get(combinedKey);
  if (stored?.complete) return;
  if (stored) {
    await stopDownload(combinedKey);
    await dropFiles(combinedKey);
  }
  bookTable.put({ ...book, combinedKey, complete: true, addBookshelf: true });
}

export async function ebookCacheCleaner(): Promise<true> {
  if (isWeb) return true;
  await openBooks();
  const clean = async ({ combinedKey }: BookInfo) => {
    await stopDownload(combinedKey);
    await dropFiles(combinedKey);
  };
  await Promise.all(bookTable.all().map(clean));
  return true;
}
