// The records and files of the books on this device. The mobile site has none.
import { useSyncExternalStore } from 'react';
import { fileManager, getEpubTempFileFile } from '../../base/file-manager';
import type { ItemId } from '../../base/item-types';
import { bookTable, database, type BookInfo } from '../../platform/database';
import { md5 } from '../../platform/digests';

export const DownloadStatus = { none: 0, running: 1, paused: 2, done: 3, failed: -1 } as const;

export const bookKey = (userId: ItemId, bookId: ItemId) => `${userId}T${bookId}`;
export const pathOfBook = (combinedKey: string) =>
  `${fileManager.DocumentDirectoryPath}/${md5(combinedKey)}.epub`;
export const percentOf = (progress = 0) => Math.floor(progress * 100);

let hasOpened = false;

/** No transfer outlives the app, so what was running when it ended is paused. */
export async function openBooks() {
  await database.open();
  if (hasOpened) return;
  hasOpened = true;
  database.write(() => {
    for (const { combinedKey } of bookTable.query({ downloadStatus: DownloadStatus.running })) {
      bookTable.update({ combinedKey, downloadStatus: DownloadStatus.paused });
    }
  });
}

/** Draws again only when this one book changes. */
export function useBook(userId: ItemId | undefined, bookId: ItemId): BookInfo | undefined {
  const read = () => (userId ? bookTable.get(bookKey(userId, bookId)) : undefined);
  return useSyncExternalStore(bookTable.subscribe, read, read);
}

/** A user's shelf: the last read first, then the last added. */
export const getBookshelf = (userId: ItemId) =>
  bookTable
    .query({ userId: String(userId), addBookshelf: true })
    .sort((a, b) => (b.lastReadTime ?? 0) - (a.lastReadTime ?? 0) || (b.addTime ?? 0) - (a.addTime ?? 0));

export const noPosition = { currentChapterHref: '', currentChapterProgress: 0, readProgress: 0 };

/** Deletes the file, its partial file and its unpacked folder. The record and the place in the chapter stay. */
export async function dropFiles(combinedKey: string) {
  // The record goes first: should the app end halfway, no leftover counts as a book.
  bookTable.update({
    combinedKey,
    downloadStatus: DownloadStatus.none,
    downloadProgress: 0,
    fileName: '',
    path: '',
    readProgress: 0,
  });
  const path = pathOfBook(combinedKey);
  await Promise.all([path, `${path}.tmp`, getEpubTempFileFile(path)].map(fileManager.deleteFile));
}

/** Forgets a book that can't be read, so that it is fetched anew. Only a book on the shelf keeps its record. */
export async function resetBookInfo(combinedKey: string) {
  if (bookTable.get(combinedKey)?.addBookshelf) bookTable.update({ combinedKey, ...noPosition });
  else bookTable.remove(combinedKey);
  await dropFiles(combinedKey).catch(console.warn);
}
