import {
  ApiError,
  awakeApp,
  isWeb,
  reasonOf,
  useDispatch,
  useNavigation,
  useOneAtATime,
} from '../../app/hub';
import { Toast } from '../../kit';
import { isNetworkConnected } from '../../platform/network';
import { getDownloadInfoByBookId } from '../services';
import { bookKey, DownloadStatus, findBook } from '../store/books';
import { downloadBook, inTime, isOutdated, type BookRequest } from '../store/downloads';
import { twoLines, useQuestions } from '../store/questions';

const MEGABYTE = 1024 * 1024;

export type BoughtBook = Pick<BookRequest, 'bookId' | 'bookName' | 'imageUrl'>;

/** A refusal doesn't close a book that is on the device, but the shopper reads why. */
function tellRefusal(failure: unknown): undefined {
  const reason = failure instanceof ApiError && failure.status === 500 && reasonOf(failure);
  if (reason) Toast.info(reason);
}

/**
 * Opens the reader from a purchased book's row. Without `asksForUpdates`, a book that is on the device opens as it is,
 * as it does without a network.
 */
export function useOpenBook(userId: number | undefined, book: BoughtBook, asksForUpdates: boolean) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { checkNetwork, confirmUpdate, mayDownload } = useQuestions();
  const { oneAtATime, isBusy } = useOneAtATime();
  const { bookId } = book;

  /** Resolves with whether the whole book is on the device. */
  async function ensureDownloaded(userId: number) {
    const stored = await findBook(bookKey(userId, bookId));
    const isDownloaded = stored?.complete && stored.downloadStatus === DownloadStatus.done;
    if (isDownloaded && !(asksForUpdates && isNetworkConnected())) return true;
    if (!checkNetwork()) return false;

    const info = isDownloaded
      ? await inTime(getDownloadInfoByBookId(bookId, true)).catch(tellRefusal)
      : await dispatch({ type: 'bookrack/getDownloadInfo', payload: { bookId, complete: true } });
    if (isDownloaded && !(info && isOutdated(stored, info))) return true;
    if (!info?.bookLocation || (isDownloaded && !(await confirmUpdate()))) return false;
    const size = ((info.fileSize ?? 0) / MEGABYTE).toFixed(2);
    if (!(await mayDownload(twoLines('您当前处于非WIFI环境，本文件大小', `约${size}M, 是否继续加载？`))))
      return false;

    const outcome = await downloadBook({ ...book, userId, isWhole: true, info });
    if (outcome.kind === 'done') Toast.info('加载成功');
    if (outcome.kind === 'refused') Toast.info('网络异常，暂停加载');
    if (outcome.kind === 'failed') Toast.info(outcome.message);
    return outcome.kind === 'done';
  }

  async function goToReader() {
    if (userId && (await ensureDownloaded(userId))) {
      navigate('EPubReader', { bookInfo: { combinedKey: bookKey(userId, bookId) } });
    }
  }

  return { isBusy, open: isWeb ? () => awakeApp() : oneAtATime(goToReader) };
}
