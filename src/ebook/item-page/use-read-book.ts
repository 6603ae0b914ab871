import {
  ignoreFailure,
  reasonOf,
  awakeApp,
  isWeb,
  useDispatch,
  useNavigation,
  useOneAtATime,
  useShop,
} from '../../app/hub';
import { isSignedOut } from '../../app/http/answer';
import type { ItemId } from '../../base/item-types';
import type { FullItem } from '../../item/records';
import { Toast } from '../../kit';
import { bookTable, type BookInfo } from '../../platform/database';
import { getDownloadInfoByBookId, getEbookStatus } from '../services';
import { bookKey, DownloadStatus, dropFiles, findBook, noPosition } from '../store/books';
import { downloadBook, inTime, isOutdated, urlOf, type BookRequest } from '../store/downloads';
import { twoLines, useQuestions } from '../store/questions';
import { firstAmount } from './offer';

/**
 * Opens the reader from the ebook's page. `seemsWhole`: the page's data says the user may read the full book.
 */
export function useReadBook(item: FullItem, seemsWhole: boolean) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const signedInId = useShop(({ user }) => user.baseUser.id);
  const { confirmUpdate, mayDownload } = useQuestions();
  const { oneAtATime, isBusy } = useOneAtATime();
  const { id: itemId, name: bookName, mainImage: imageUrl, shopId } = item.fullItemDTO.item;

  /**
   * What the server has to say about a downloaded book that the page offers as it is. Without an answer the book opens,
   * as it does offline.
   */
  async function newsOf(book: BookInfo) {
    const [status, info] = await Promise.all([
      // A trial may have been bought since, a paid book taken back after a refund. A free one has no such status.
      !seemsWhole || item.paid ? inTime(getEbookStatus(itemId)).catch(ignoreFailure) : undefined,
      inTime(getDownloadInfoByBookId(itemId, seemsWhole)).catch(ignoreFailure),
    ]);
    const isTakenBack = seemsWhole && status?.paid === false;
    const isBought = !seemsWhole && !!status?.paid;
    return { isTakenBack, isNone: !isTakenBack && !isBought && !(info && isOutdated(book, info)) };
  }

  /** The page's data may be stale: a downloaded full book is removed only if the server says it is unpaid. */
  async function mayReadWhole(hasWhole: boolean, isTakenBack: boolean) {
    if (seemsWhole && !isTakenBack) return true;
    const isPaid = (await getEbookStatus(itemId))?.paid;
    if (!isPaid && !hasWhole) return false;
    if (!isPaid) {
      const { isPaid: isOwned, fullItem } = await dispatch({
        type: 'item/getFullItemStatus',
        payload: { itemId },
      });
      const price = firstAmount(
        fullItem?.activityForSku?.activityPrice,
        fullItem?.fullItemDTO.skus?.[0]?.price,
      );
      if (isPaid === false && !isOwned && price) return false;
    }
    await dispatch({ type: 'item/getEbookItemDetail', payload: { itemId } });
    return true;
  }

  async function getDownloadInfo(isWhole: boolean) {
    const endWait = Toast.loading('正在获取文件信息', 0);
    return getDownloadInfoByBookId(itemId, isWhole)
      .catch((failure: unknown) => {
        // The global handler asks for the login.
        if (isSignedOut(failure)) throw failure;
        Toast.info(reasonOf(failure) ?? '当前网络异常，请稍后重试~');
      })
      .finally(endWait);
  }

  function openReader(userId: ItemId) {
    navigate('EPubReader', { bookInfo: { combinedKey: bookKey(userId, itemId) } });
  }

  async function startDownload(request: BookRequest) {
    const outcome = await downloadBook(request);
    if (outcome.kind === 'done') openReader(request.userId);
    if (outcome.kind === 'refused') Toast.info('网络异常，暂停加载。');
    if (outcome.kind === 'failed') Toast.info(outcome.message);
  }

  async function gotoReader(userId: number) {
    const combinedKey = bookKey(userId, itemId);
    const stored = await findBook(combinedKey);
    const isOffered = stored?.downloadStatus === DownloadStatus.done && stored.complete === seemsWhole;
    const news = isOffered ? await newsOf(stored) : undefined;
    if (news?.isNone) return openReader(userId);

    const isWhole = await mayReadWhole(!!stored?.complete, !!news?.isTakenBack);
    // The page still offers the whole book.
    if (seemsWhole && !isWhole) void dispatch({ type: 'item/getEbookItemDetail', payload: { itemId } });
    const info = await getDownloadInfo(isWhole);
    if (!info || !urlOf({ info, isWhole })) return;

    const book = bookTable.get(combinedKey);
    if (book?.downloadStatus === DownloadStatus.done) {
      if (book.complete === isWhole) {
        if (!isOutdated(book, info)) return openReader(userId);
        if (!(await confirmUpdate())) return;
      } else if (book.complete) {
        bookTable.update({ combinedKey, ...noPosition });
        await dropFiles(combinedKey);
      }
    }
    if (await mayDownload(twoLines('您当前处于非WIFI环境，继续加载会', '消耗手机流量，是否继续？'))) {
      // Not awaited, so that a user who buys the book during the trial's download can start the full download
      // at once.
      void startDownload({ userId, bookId: itemId, bookName, imageUrl, shopId, isWhole, info });
    }
  }

  async function handleGotoReader() {
    if (signedInId) void dispatch({ type: 'member/getMemberInfo', quiet: true });
    // For a guest, this opens the login.
    const userId = signedInId ?? (await dispatch({ type: 'user/getUserInfo' }))?.id;
    if (userId) await gotoReader(userId);
  }

  return { isBusy, read: isWeb ? () => awakeApp() : oneAtATime(handleGotoReader) };
}
