// Book downloads. They keep running when a page closes, and write their progress to the book's record.
import { ignoreFailure, delay, timeOf } from '../../app/hub';
import { downLoadFile, stopDownload as stopTransfer } from '../../base/file-manager';
import type { ItemId } from '../../base/item-types';
import { Toast } from '../../kit';
import { bookTable, type BookInfo } from '../../platform/database';
import { isWifi, watchNetwork } from '../../platform/network';
import type { DownloadInfo } from '../records';
import { downloadBehavior } from '../services';
import { bookKey, DownloadStatus, dropFiles, openBooks, pathOfBook, percentOf } from './books';

/** How long a downloaded book waits for news of it. */
const NEWS_WAIT_MS = 2000;
const PROGRESS_STEP_BYTES = 10_240;
/** A transfer can break off before the phone reports that Wi-Fi has gone. */
const NETWORK_EVENT_DELAY_MS = 300;

export interface BookRequest {
  userId: ItemId;
  bookId: ItemId;
  bookName?: string;
  imageUrl?: string;
  shopId?: number;
  /** True for the full book, false for the trial. */
  isWhole: boolean;
  info: DownloadInfo;
}

/**
 * `stopped`: by the app, which has shown the reason. `refused`: by the server; the download can resume later.
 */
export type Outcome = { kind: 'done' | 'stopped' | 'refused' } | { kind: 'failed'; message: string };

interface Transfer {
  job?: { jobId: number; fromUrl: string };
  isStopped: boolean;
  ended?: Promise<Outcome>;
}

const transfers = new Map<string, Transfer>();

export const urlOf = ({ info, isWhole }: Pick<BookRequest, 'info' | 'isWhole'>) =>
  (isWhole ? info.bookLocation : info.freeLocation) ?? '';

/** The version that the server names: a time, which may come as a text. */
const versionOf = (time: DownloadInfo['updateAt']) => timeOf(time) || undefined;

/** Whether the server has a different version of the stored file (trial or full book). */
export function isOutdated(book: BookInfo, info: DownloadInfo) {
  const stamp = book.complete ? 'uploadAt' : 'updateAt';
  const version = versionOf(info[stamp]);
  return !!version && version !== versionOf(book[stamp]);
}

/** For an answer that the reader can do without. Resolves empty if it is late. */
export const inTime = <T>(answer: Promise<T>) =>
  Promise.race([answer, delay(NEWS_WAIT_MS).then(() => undefined)]);

function stop(combinedKey: string, transfer: Transfer) {
  transfer.isStopped = true;
  if (transfer.job) stopTransfer(transfer.job).catch(console.warn);
  if (bookTable.get(combinedKey)?.downloadStatus === DownloadStatus.running) {
    bookTable.update({ combinedKey, downloadStatus: DownloadStatus.paused });
  }
}

/** Pauses a book's download, if any, and resolves once it has stopped writing. */
export async function stopDownload(combinedKey: string) {
  const transfer = transfers.get(combinedKey);
  if (!transfer) return;
  stop(combinedKey, transfer);
  await transfer.ended;
}

export const stopAllDownloads = () => transfers.forEach((transfer, key) => stop(key, transfer));

watchNetwork(() => {
  if (isWifi() || [...transfers.values()].every(({ isStopped }) => isStopped)) return;
  stopAllDownloads();
  Toast.info('当前为非WIFI环境，将暂停加载');
});

/** A partial file can be resumed only by a download of the same kind (trial or full) and version. */
async function prepare(combinedKey: string, request: BookRequest) {
  const { userId, bookId, bookName, imageUrl, isWhole, info } = request;
  const book = bookTable.get(combinedKey);
  const fits = book && book.downloadStatus !== DownloadStatus.none && book.complete === isWhole;
  if (!fits || isOutdated(book, info)) await dropFiles(combinedKey);
  bookTable.put({
    combinedKey,
    userId: String(userId),
    bookId: String(bookId),
    bookName,
    imageUrl,
    addTime: book?.addTime ?? Date.now(),
    complete: isWhole,
    updateAt: versionOf(info.updateAt),
    uploadAt: versionOf(info.uploadAt),
    downloadUrl: urlOf(request),
    fileName: `${combinedKey}.epub`,
  });
}

function fetchFile(combinedKey: string, fromUrl: string, transfer: Transfer) {
  bookTable.update({ combinedKey, downloadStatus: DownloadStatus.running });
  return downLoadFile({
    fromUrl,
    toFile: pathOfBook(combinedKey),
    blockSize: PROGRESS_STEP_BYTES,
    begin({ jobId }) {
      transfer.job = { jobId, fromUrl };
      if (transfer.isStopped) stop(combinedKey, transfer);
    },
    progress({ bytesWritten, contentLength }) {
      const downloadProgress = bytesWritten / contentLength;
      // Progress is not a valid fraction when the server sends no content length.
      if (!(downloadProgress >= 0 && downloadProgress <= 1)) return;
      if (percentOf(downloadProgress) === percentOf(bookTable.get(combinedKey)?.downloadProgress)) return;
      bookTable.update({ combinedKey, downloadProgress });
    },
  });
}

async function run(combinedKey: string, request: BookRequest, transfer: Transfer): Promise<Outcome> {
  await prepare(combinedKey, request);
  if (transfer.isStopped) return { kind: 'stopped' };
  let answer = await fetchFile(combinedKey, urlOf(request), transfer);
  if (answer.code === 'E416' || answer.statusCode === 416) {
    await dropFiles(combinedKey);
    if (!transfer.isStopped) answer = await fetchFile(combinedKey, urlOf(request), transfer);
  }

  if (answer.filePath) {
    const done = { downloadStatus: DownloadStatus.done, downloadProgress: 1, addBookshelf: true };
    bookTable.update({ combinedKey, ...done, path: answer.filePath });
    const { bookId: itemId, userId, shopId, isWhole: isComplete } = request;
    // Only for statistics: the download has succeeded either way.
    downloadBehavior({ itemId, userId, shopId, isComplete }).catch(ignoreFailure);
    return { kind: 'done' };
  }
  if (!transfer.isStopped && !answer.statusCode) await delay(NETWORK_EVENT_DELAY_MS);
  if (transfer.isStopped) return { kind: 'stopped' };
  // Replaces system error texts such as "Failed to fetch" with one meant for users.
  if (!answer.statusCode) throw new Error('当前网络异常，请稍等重试');
  bookTable.update({ combinedKey, downloadStatus: DownloadStatus.paused });
  return { kind: 'refused' };
}

/** Downloads a book, resuming an earlier attempt. A running download of the same book is stopped first. */
export async function downloadBook(request: BookRequest): Promise<Outcome> {
  const combinedKey = bookKey(request.userId, request.bookId);
  await openBooks();
  while (transfers.has(combinedKey)) await stopDownload(combinedKey);
  const transfer: Transfer = { isStopped: false };
  transfers.set(combinedKey, transfer);
  transfer.ended = run(combinedKey, request, transfer)
    .catch((failure: Error): Outcome => {
      bookTable.update({ combinedKey, downloadStatus: DownloadStatus.failed, downloadProgress: 0, path: '' });
      return { kind: 'failed', message: failure.message || '资源加载失败' };
    })
    .finally(() => transfers.delete(combinedKey));
  return transfer.ended;
}
