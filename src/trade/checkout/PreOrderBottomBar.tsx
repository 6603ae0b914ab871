/*
 * Shows the amount to pay and takes the order from tap to submission. A tap must first pass the
 * phone check and then the address check; after that it is tracked. An order without coins is then
 * placed at once, while one that uses coins waits for the buyer to confirm in a dialog.
 */
import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Part, formatYuan, showWallet, trackEvent, useNavigation, useRoute } from '../../app/hub';
import { Button, FootBar, Price, Text, Toast, createStyles, theme, useDialogs } from '../../kit';
import { askForAddress } from './address-alert';
import { groupedLines, isGift } from './order';
import type { PreOrderAnswer } from './records';
import type { OrderEntries, PricedOrder } from './state';
import { payLabel } from './texts';
import { usePlaceOrder } from './use-place-order';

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
  const { navigate } = useNavigation();
  const { orderSource = '' } = useRoute('PreOrder').params;
  const dialogs = useDialogs();
  const [asksForCoins, setAsksForCoins] = useState(false);
  // Zero if the wallet isn't shown or the amount is missing. Text that isn't a number gives NaN,
  // which fails both tests below and so counts as no coins.
  const coins = showWallet ? Number(preOrder.extra?.buyRealTotalVirtualCoin ?? 0) : 0;
  const placeOrder = usePlaceOrder(entries, coins > 0);

  function submit() {
    Keyboard.dismiss();
    // Only checks that both fields are filled in.
    if (preOrder.visibleInfo?.mobileCheckVisible && !(entries.verifyMobile && entries.verifyCode))
      return void Toast.info('请输入正确的手机号与验证码');
    // Returns before the tracking, so a tap that merely leads to the address prompt isn't counted
    // as a submission.
    if (lacksAddress) return askForAddress(dialogs, navigate);
    const labels = { itemIds: trackedItemIds(preOrder), orderSource };
    trackEvent({ eventId: 'submitOrder', category: '确认订单页', action: '提交订单', labels });
    // With coins this only opens the dialog; nothing is placed until `onConfirm`.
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
          onConfirm={() => {
            // Closes the dialog first, so it is not left open while the order is being placed.
            setAsksForCoins(false);
            void placeOrder();
          }}
          onClose={() => setAsksForCoins(false)}
        />
      )}
    </FootBar>
  );
}

/**
 * `waiting` only greys the button. It stays enabled without an address, because the tap is what
 * brings up the address prompt.
 */
const styles = createStyles({
  sum: { flex: 1, flexDirection: 'row', alignItems: 'baseline' },
  label: { fontSize: theme.font_size_subhead },
  button: { minWidth: 108 },
  waiting: { backgroundColor: theme.gray, borderColor: theme.gray },
});
