import { isWeb, useAppDownloadRef, useDispatch, useNavigation, useShop } from '../../app/hub';
import type { FullItem } from '../../item/records';
import { Toast } from '../../kit';
import { bookTable } from '../../platform/database';
import { getEbookStatus } from '../services';
import { bookKey, DownloadStatus, dropFiles, noPosition, openBooks } from '../store/books';
import { downloadBook, isOutdated, urlOf } from '../store/downloads';
import { confirmUpdate, mayDownload, twoLines } from '../store/questions';
import { useIsShown } from '../use-is-shown';
import { useOneAtATime } from '../use-one-at-a-time';

/** The road from the ebook's page into the reader. `seemsWhole`: as far as the page knows the shopper's rights. */
export function useReadBook(item: FullItem, seemsWhole: boolean) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const appDownload = useAppDownloadRef();
  const signedInId = useShop(({ user }) => user.baseUser.id);
  const isShown = useIsShown();
  const oneAtATime = useOneAtATime();
  const { id: itemId, name: bookName, mainImage: imageUrl, shopId } = item.fullItemDTO.item;

  /** A page can be old: only the server's own "no" takes a whole book away. */
  async function mayReadWhole(hasWhole: boolean) {
    if (seemsWhole) return true;
    const isPaid = (await getEbookStatus(itemId))?.paid;
    if (!isPaid && !hasWhole) return false;
    if (!isPaid) {
      const { isPaid: isOwned, fullItem } = await dispatch({
        type: 'item/getFullItemStatus',
        payload: { itemId },
      });
      const price = fullItem?.activityForSku?.activityPrice ?? fullItem?.fullItemDTO.skus?.[0]?.price;
      if (isPaid === false && !isOwned && price) return false;
    }
    await dispatch({ type: 'item/getEbookItemDetail', payload: { itemId } });
    return true;
  }

  async function fetchInfo(complete: boolean) {
    Toast.loading('正在获取文件信息', 0);
    return dispatch({ type: 'bookrack/getDownloadInfo', payload: { bookId: itemId, complete } }).finally(
      Toast.hide,
    );
  }

  /** Resolves with whether the right file is on the device. */
  async function provide(userId: number) {
    const combinedKey = bookKey(userId, itemId);
    await openBooks();
    const isWhole = await mayReadWhole(!!bookTable.get(combinedKey)?.complete);
    const info = await fetchInfo(isWhole);
    if (!urlOf({ info, isWhole }) || !isShown()) return false;

    const book = bookTable.get(combinedKey);
    if (book?.downloadStatus === DownloadStatus.done) {
      if (book.complete === isWhole) {
        if (!isOutdated(book, info)) return true;
        if (!(await confirmUpdate())) return false;
      } else if (book.complete) {
        bookTable.update({ combinedKey, ...noPosition });
        await dropFiles(combinedKey);
      }
    }
    if (!(await mayDownload(twoLines('您当前处于非WIFI环境，继续加载会', '消耗手机流量，是否继续？'))))
      return false;
    const outcome = await downloadBook({ userId, bookId: itemId, bookName, imageUrl, shopId, isWhole, info });
    if (outcome.kind === 'refused') Toast.info('网络异常，暂停加载。');
    if (outcome.kind === 'failed') Toast.info(outcome.message);
    return outcome.kind === 'done';
  }

  async function gotoReader() {
    if (signedInId) await dispatch({ type: 'member/getMemberInfo' });
    // For a guest this ends in the login.
    const userId = signedInId ?? (await dispatch({ type: 'user/getUserInfo' }))?.id;
    if (userId && (await provide(userId)) && isShown()) {
      navigate('EPubReader', { bookInfo: { combinedKey: bookKey(userId, itemId) } });
    }
  }

  return isWeb ? () => appDownload.awakeApp?.() : oneAtATime(gotoReader);
}
