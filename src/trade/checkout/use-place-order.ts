import {
  alreadyReported,
  trackAnalyticsEvent,
  useDispatch,
  useIsFocusedRef,
  useNavigation,
  useRoute,
} from '../../app/hub';
import { Modal, Toast } from '../../kit';
import type { CreateOrderAnswer } from './records';
import type { OrderEntries } from './state';
import { alertUnanswered, confirmRepeat } from './UnansweredNotice';

/** Returns what places the order and leads to its payment, or tells why it isn't placed. */
export function usePlaceOrder(entries: OrderEntries, paysWithCoins: boolean) {
  const dispatch = useDispatch();
  const { replace, goBack } = useNavigation();
  const { key } = useRoute('PreOrder');
  const stillFocused = useIsFocusedRef();

  /** The next page replaces this one, so that Back never returns to a placed order. */
  function afterSubmitOrder({ error, purchaseOrderId, orderInfos, extra }: CreateOrderAnswer) {
    if (purchaseOrderId && (paysWithCoins || String(extra?.isFreeOrder) === '1'))
      // `reloadBack`: the item's page below must reload to show the purchase.
      replace('PayResult', { purchaseOrderId, reloadBack: true });
    else if (String(extra?.isFullBalance) === '1')
      Modal.alert('预约成功', extra?.popoverContent ?? '', [
        {
          text: '确定',
          type: 'primary',
          onPress: () => replace('OrderDetail', { orderId: orderInfos?.[0]?.orderId, reloadBack: true }),
        },
      ]);
    else if (purchaseOrderId) replace('Cashier', { purchaseOrderId });
    if (error) Modal.alert('提示', error, [{ text: '返回', type: 'primary', onPress: goBack }]);
  }

  async function placeOrder(isRepeat = false): Promise<void> {
    const answer = await dispatch({
      type: 'cart/onSubmitOrder',
      payload: entries,
      visit: key,
      isRepeat,
      stillFocused: () => stillFocused.current,
    }).catch(alreadyReported);
    if (!answer) return;
    if (answer === 'unanswered') return alertUnanswered();
    if (answer === 'sentBefore') return confirmRepeat(() => void (stillFocused.current && placeOrder(true)));
    if (stillFocused.current) afterSubmitOrder(answer);
    else if (answer.purchaseOrderId) Toast.info('订单已提交，请到我的订单中查看');
    else if (answer.error) Toast.info(answer.error);
    if (paysWithCoins) return;
    const labels = { orderId: answer.purchaseOrderId ?? '' };
    trackAnalyticsEvent({ eventId: '点击下单', eventType: '点击事件', pageName: '确认订单页', labels });
  }
  return () => placeOrder();
}
