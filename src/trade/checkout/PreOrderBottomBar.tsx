import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import {
  alreadyReported,
  Part,
  formatYuan,
  showWallet,
  trackAnalyticsEvent,
  trackEvent,
  useDispatch,
  useNavigation,
  useRoute,
  useIsFocusedRef,
} from '../../app/hub';
import { Button, FootBar, Modal, Price, Text, Toast, createStyles, theme, useDialogs } from '../../kit';
import { askForAddress } from './address-alert';
import { groupedLines, isGift } from './order';
import type { CreateOrderAnswer, PreOrderAnswer } from './records';
import type { OrderEntries, PricedOrder } from './state';
import { payLabel } from './texts';
import { alertUnanswered, confirmRepeat } from './UnansweredNotice';

interface PreOrderBottomBarProps {
  preOrder: PricedOrder;
  entries: OrderEntries;
  lacksAddress: boolean;
  isBusy: boolean;
}

/** Analytics counts only the goods in each shop's first group. */
const trackedItemIds = ({ orderList }: PreOrderAnswer) =>
  (orderList ?? [])
    .flatMap(({ activityOrderList }) => (activityOrderList ?? []).slice(0, 1))
    .flatMap((group) => [
      ...groupedLines(group).filter((line) => !isGift(line)),
      ...(group.orderLineList ?? []),
    ])
    .map(({ itemId }) => itemId)
    .join(',');

/** The total, and the button that places the order. */
export function PreOrderBottomBar({ preOrder, entries, lacksAddress, isBusy }: PreOrderBottomBarProps) {
  const dispatch = useDispatch();
  const { navigate, replace, goBack } = useNavigation();
  const { key, params } = useRoute('PreOrder');
  const { orderSource = '' } = params;
  const stillFocused = useIsFocusedRef();
  const dialogs = useDialogs();
  const [asksForCoins, setAsksForCoins] = useState(false);
  const coins = showWallet ? Number(preOrder.extra?.buyRealTotalVirtualCoin ?? 0) : 0;

  /** The next page replaces this one, so that Back never returns to a placed order. */
  function afterSubmitOrder({ error, purchaseOrderId, orderInfos, extra }: CreateOrderAnswer) {
    if (purchaseOrderId && (coins || String(extra?.isFreeOrder) === '1'))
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
    setAsksForCoins(false);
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
    if (coins) return;
    const labels = { orderId: answer.purchaseOrderId ?? '' };
    trackAnalyticsEvent({ eventId: '点击下单', eventType: '点击事件', pageName: '确认订单页', labels });
  }

  function submit() {
    Keyboard.dismiss();
    if (preOrder.visibleInfo?.mobileCheckVisible && !(entries.verifyMobile && entries.verifyCode))
      return void Toast.info('请输入正确的手机号与验证码');
    if (lacksAddress) return askForAddress(dialogs, navigate);
    const labels = { itemIds: trackedItemIds(preOrder), orderSource };
    trackEvent({ eventId: 'submitOrder', category: '确认订单页', action: '提交订单', labels });
    return coins ? setAsksForCoins(true) : void placeOrder();
  }

  return (
    <FootBar>
      <View style={styles.sum}>
        <Text style={styles.label}>{payLabel(preOrder)}</Text>
        <Price amount={preOrder.preOrderFee ?? preOrder.priceInfo.totalFee} free={formatYuan(0)} size={20} />
      </View>
      <Button
        type="primary"
        disabled={!preOrder.purchaseStatus?.canBuy}
        loading={isBusy}
        onClick={submit}
        style={[styles.button, lacksAddress && styles.waiting]}
      >
        提交订单
      </Button>
      {coins > 0 && (
        <Part
          name="IOSCashier"
          visible={asksForCoins}
          amount={preOrder.priceInfo.totalFee}
          coins={coins}
          onConfirm={() => void placeOrder()}
          onClose={() => setAsksForCoins(false)}
        />
      )}
    </FootBar>
  );
}

const styles = createStyles({
  sum: { flex: 1, flexDirection: 'row', alignItems: 'baseline' },
  label: { fontSize: theme.font_size_subhead },
  button: { minWidth: 108 },
  waiting: { backgroundColor: theme.gray, borderColor: theme.gray },
});
