import { useEffect, useState } from 'react';
import { alreadyReported, useDispatch, useNavigation, useOneAtATime, useShop } from '../../app/hub';
import { activityAt, itemOnSale, orderLineOf } from '../../item';
import type { ItemAnswer } from '../../item/records';
import { Toast } from '../../kit';
import { isNetworkConnected } from '../../platform/network';
import { firstAmount } from '../item-page/offer';
import { inTime } from '../store/downloads';
import { useQuestions } from '../store/questions';

function isPresaleAhead({ activityForSku, currentTime = Date.now() }: ItemAnswer) {
  const activity = activityAt(activityForSku ?? {}, currentTime);
  return activity?.kind === 'presale' && activity.phase === 'before';
}

/** The actions that take a trial reader to the full book. */
export function useBuyBook(itemId: string, isTrial: boolean) {
  const dispatch = useDispatch();
  const { navigate, replace } = useNavigation();
  const { confirm, confirmPurchase } = useQuestions();
  const { oneAtATime } = useOneAtATime();
  const [isAsking, setAsking] = useState(false);
  const { item, divisionIds } = useShop((state) => ({
    item: itemOnSale(state.item?.items[itemId]),
    divisionIds: state.common.divisionIds,
  }));

  useEffect(() => {
    // The whole book needs nothing from the server, so a bad line doesn't disturb its reader.
    if (isTrial && isNetworkConnected())
      void dispatch({ type: 'item/getFullItem', payload: { itemId, isRefresh: true } });
  }, [dispatch, itemId, isTrial]);

  /** The book as it is now: the reader can stay open for days. The global handler shows a failure. */
  const fetchStatus = () => dispatch({ type: 'item/getFullItemStatus', payload: { itemId } });
  function withSpinner<T>(answer: Promise<T>) {
    setAsking(true);
    return answer.catch(alreadyReported).finally(() => setAsking(false));
  }

  /** Resolves with what is for sale. A book that the shopper may have without paying is offered at once instead. */
  async function offerOf({ isPaid, fullItem }: Awaited<ReturnType<typeof fetchStatus>>) {
    if (!fullItem) return Toast.info('抱歉，该商品已经找不到了');
    if (!isPaid && firstAmount(fullItem.fullItemDTO.skus?.[0]?.price) !== 0) return fullItem;
    const text = isPaid ? '您已购买本书，赶快去下载完整版吧' : '本书已经可以免费阅读了，赶快去下载吧';
    if (await confirm('', text)) navigate('Item', { itemId });
    return undefined;
  }

  async function buy() {
    if (!isNetworkConnected()) return Toast.info('网络异常，请稍等重试');
    const status = await withSpinner(fetchStatus());
    const answer = status && (await offerOf(status));
    const sku = answer?.fullItemDTO.skus?.[0];
    if (!sku) return undefined;
    const offer = answer.activityForSku ?? {};
    if (isPresaleAhead(answer)) return Toast.info('预售尚未开始，请在预售期间购买');
    const skuIdAndQuantity = JSON.stringify([orderLineOf(answer, sku, 1, offer)]);
    return replace('PreOrder', { reloadBack: true, skuIdAndQuantity, orderSource: 'ebook', divisionIds });
  }

  /** For a trial reader who has come to its end, or has chosen a locked chapter. */
  async function offerToBuy() {
    // Without an answer the book counts as for sale, as it does offline. The purchase asks again.
    const status = isNetworkConnected() ? await withSpinner(inTime(fetchStatus())) : undefined;
    if (status && !(await offerOf(status))) return;
    if (await confirmPurchase()) await buy();
  }

  return {
    canBuy: item?.paid === false && (item.fullItemDTO.skus?.[0]?.price ?? 0) > 0,
    isAsking,
    buy: oneAtATime(buy),
    offerToBuy: oneAtATime(offerToBuy),
  };
}
