import { useEffect } from 'react';
import {
  alreadyReported,
  useDispatch,
  useIsFocusedRef,
  useNavigation,
  useOneAtATime,
  useShop,
} from '../../app/hub';
import { activityAt, itemOnSale, orderLineOf } from '../../item';
import type { ItemAnswer } from '../../item/records';
import { Toast } from '../../kit';
import { isNetworkConnected } from '../../platform/network';
import { confirm, confirmPurchase } from '../store/questions';

function isPresaleAhead({ activityForSku, currentTime = Date.now() }: ItemAnswer) {
  const activity = activityAt(activityForSku ?? {}, currentTime);
  return activity?.kind === 'presale' && activity.phase === 'before';
}

/** The actions that take a trial reader to the full book. */
export function useBuyBook(itemId: string) {
  const dispatch = useDispatch();
  const { navigate, replace } = useNavigation();
  const stillFocused = useIsFocusedRef();
  const oneAtATime = useOneAtATime();
  const { item, divisionIds } = useShop((state) => ({
    item: itemOnSale(state.item?.items[itemId]),
    divisionIds: state.common.divisionIds,
  }));

  useEffect(() => {
    if (isNetworkConnected())
      void dispatch({ type: 'item/getFullItem', payload: { itemId, isRefresh: true } });
  }, [dispatch, itemId]);

  // Refetches the price, since a book can stay open for days. The global handler shows a failure.
  const fetchItem = () =>
    dispatch({ type: 'item/getFullItemStatus', payload: { itemId } }).then(
      ({ fullItem }) => fullItem,
      alreadyReported,
    );

  async function buy() {
    if (!isNetworkConnected()) return Toast.info('网络异常，请稍等重试');
    const answer = await fetchItem();
    const sku = answer?.fullItemDTO.skus?.[0];
    if (!sku || !stillFocused.current) return undefined;
    const offer = answer.activityForSku ?? {};
    if (isPresaleAhead(answer)) return Toast.info('预售尚未开始，请在预售期间购买');
    const skuIdAndQuantity = JSON.stringify([orderLineOf(answer, sku, 1, offer)]);
    return replace('PreOrder', { reloadBack: true, skuIdAndQuantity, orderSource: 'ebook', divisionIds });
  }

  const offerToBuy = async () => (await confirmPurchase()) && buy();

  async function endTrial() {
    const answer = isNetworkConnected() ? await fetchItem() : undefined;
    if (!stillFocused.current) return;
    if (answer?.fullItemDTO.skus?.[0]?.price !== 0) await offerToBuy();
    else if (await confirm('', '本书已经可以免费阅读了，赶快去下载吧')) navigate('Item', { itemId });
  }

  return {
    canBuy: item?.paid === false && (item.fullItemDTO.skus?.[0]?.price ?? 0) > 0,
    buy: oneAtATime(buy),
    offerToBuy: oneAtATime(offerToBuy),
    endTrial: oneAtATime(endTrial),
  };
}
