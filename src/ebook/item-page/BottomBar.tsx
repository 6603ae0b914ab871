/*
 * Works out what the reader may do with a book and draws the matching buttons. Store state, the
 * item and the activity are reduced to one PurchaseState, from which tradeButtonsOf names the
 * trade buttons. The same state goes to the read button, which is drawn in every case.
 */
import { View } from 'react-native';
import { defaultCartType, useEffectState, useShop, timeOf } from '../../app/hub';
import { useFriendHelp, useLoginStep, usePurchase } from '../../item';
import {
  Button,
  Text,
  Toast,
  createStyles,
  priceText,
  safeBottom,
  theme,
  useDelayedFlag,
  useDialogs,
} from '../../kit';
import { linesOf } from '../../trade';
import { useHasPassed } from '../use-has-passed';
import { getSkuPrice, tradeButtonsOf, type PurchaseState } from './offer';
import type { OfferProps } from './PriceBlock';
import { EbookDownloadButton } from './ReadButton';

/** The bottom bar: the read button and the purchase buttons. */
export function EbookItemBottom({ item, price, offer, activity }: OfferProps) {
  const sku = item.fullItemDTO.skus?.[0];
  const { isGuest, isInCart, clockLead } = useShop((state) => {
    // Once the store holds a cart group, its valid lines decide; item.inCart is used only until
    // then. A sku whose line is no longer valid therefore doesn't count as being in the cart.
    const cart = state.cart.carts[defaultCartType]?.cartGroup;
    return {
      isGuest: !state.user.baseUser.id,
      isInCart: cart ? linesOf(cart).valid.some(({ skuId }) => skuId === sku?.id) : !!item.inCart,
      clockLead: state.item.clockLead,
    };
  });
  const { loading: isAdding } = useEffectState('cart/addToCart', item.fullItemDTO.item.id);
  // The spinner follows this flag, but the press handler tests isAdding itself, so a second press
  // during adding is dropped whether or not the spinner shows.
  const showsAdding = useDelayedFlag(isAdding);
  const purchase = usePurchase(item);
  const login = useLoginStep();
  const { alert } = useDialogs();
  const goToFriendHelp = useFriendHelp(item);
  // The date is in server time, so clockLead is subtracted to get the moment on the device's
  // clock: with a lead of 5000 ms, a start at 100000 is reached at device time 95000. A missing
  // date counts as 0, long past, so reading has begun.
  const hasReadingBegun = useHasPassed((timeOf(item.downloadStartAt) || 0) - clockLead);

  const isPlanned = activity?.phase === 'before';
  // A paid book is in exactly one of the first two states, depending on whether reading has begun;
  // for an unpaid book both are false.
  const purchaseState: PurchaseState = {
    isPayd: !!item.paid && hasReadingBegun,
    isPaydSell: !!item.paid && !hasReadingBegun,
    // A price drop to 0 makes the book free only once the drop has started.
    isFreeItem: (isPlanned ? getSkuPrice(item) : price) === 0,
    isFriendHelp: !!item.activities?.friendHelp?.length,
    activity,
  };
  const buttons = tradeButtonsOf(purchaseState);
  const isPresell = activity?.kind === 'presale';

  const buySku = () => (isGuest ? login() : purchase.buyNow(sku, 1, offer));
  // Before its start, a presale can't be bought at all. A planned price drop asks first, because
  // buying now costs the current sku price and not the reduced one. Confirming runs buySku, so a
  // guest still gets the login step there.
  function handleBuySku() {
    if (!isPlanned) return buySku();
    if (isPresell) return Toast.info('预售尚未开始，请在预售期间购买');
    const question = (
      <Text style={styles.question}>
        你需要以<Text style={styles.amount}>{priceText(getSkuPrice(item))}</Text>购买
      </Text>
    );
    return alert('直降活动未开始', question, [{ text: '取消' }, { text: '确认购买', onPress: buySku }]);
  }

  // Spread before the other props, so the buy button can replace style with its own array. That
  // greys it before a presale but leaves it pressable, so that handleBuySku can say why.
  const look = { size: 'large', style: styles.button } as const;
  return (
    <View style={styles.foot}>
      <View style={styles.bar}>
        <EbookDownloadButton
          item={item}
          purchaseState={purchaseState}
          isAlone={buttons.length === 0}
          style={styles.button}
        />
        {buttons.includes('addToCart') && (
          <Button
            {...look}
            type="warning"
            disabled={isInCart}
            loading={showsAdding}
            onClick={() => isAdding || void purchase.addToCart(sku && { ...sku, price }, 1)}
          >
            {isInCart ? '已加购物车' : '加入购物车'}
          </Button>
        )}
        {buttons.includes('buy') && (
          <Button
            {...look}
            type="primary"
            onClick={handleBuySku}
            style={[styles.button, isPresell && isPlanned && styles.planned]}
          >
            {isPresell ? '立即预订' : '立即购买'}
          </Button>
        )}
        {buttons.includes('friendHelp') && (
          <Button {...look} type="primary" onClick={goToFriendHelp}>
            助力领券
          </Button>
        )}
      </View>
    </View>
  );
}

const styles = createStyles({
  foot: {
    paddingBottom: safeBottom,
    borderTopWidth: 1,
    borderColor: theme.color_border,
    backgroundColor: theme.white,
  },
  bar: {
    flexDirection: 'row',
    gap: theme.space_sm,
    paddingVertical: theme.space_sm,
    paddingHorizontal: theme.space_md,
  },
  button: { flex: 1, paddingHorizontal: theme.space_xs },
  planned: { backgroundColor: theme.gray, borderColor: theme.gray },
  question: { textAlign: 'center' },
  amount: { color: theme.color_price },
});
