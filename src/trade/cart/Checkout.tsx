/*
 * Shows the cart's total and the checkout button, and takes a tap as far as the order page. The
 * tap settles the cart first; the result leads straight to the order, or to one of two questions:
 * which group to pay for first, or whether to go on with too few gifts. The answers end in the
 * same `order` function, with the cart kept beside the question. The `cart` prop serves only the
 * sums, and `lines` only the count on the button.
 */
import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import {
  alreadyReported,
  useDispatch,
  useEffectState,
  useIsFocusedRef,
  useNavigation,
  useShop,
  formatYuan,
} from '../../app/hub';
import { Button, Modal, Price, Text, createStyles, theme, useDelayedFlag } from '../../kit';
import type { Cart } from '../records';
import { CartPaySelectModal } from './CartPaySelectModal';
import { linesOf, type CartLines } from './lines';
import { isGiftShort, orderRequest } from './orders';
import { useCart } from './use-cart';

interface CheckoutProps {
  cart: Cart;
  /** Includes the shopper's pending changes. */
  lines: CartLines;
}

/** The total and the checkout button. */
export function Checkout({ cart, lines }: CheckoutProps) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { cartType } = useCart();
  const isBusy = useEffectState('cart/settle', cartType).loading;
  /** The open question dialog, with the server-confirmed cart that it refers to. */
  const [question, setQuestion] = useState<{ ask: 'whichFirst' | 'giftShort'; cart: Cart }>();
  // Counts pieces, not lines: ticked lines of 2 and 3 pieces and an unticked one of 4 give 5. At 0
  // the button is disabled.
  const pieces = lines.valid.reduce((sum, { checked, quantity }) => sum + (checked ? quantity : 0), 0);
  // A ref, because it is read after an await. A plain value would still be the one from the render
  // in which the tap happened.
  const stillFocused = useIsFocusedRef();

  // Closes the question before it navigates, so that no dialog is left open on the way back.
  // `kind` is given only when the shopper chose a group.
  const order = (agreed: Cart, kind?: string) => {
    setQuestion(undefined);
    navigate('PreOrder', { ...orderRequest(agreed, cartType, kind), reloadBack: true, quickBuy: false });
  };
  const checkout = async () => {
    Keyboard.dismiss();
    const agreed = await dispatch({ type: 'cart/settle', payload: { cartType } }).catch(alreadyReported);
    // Without a settled cart there is nothing to order. If the shopper has left the screen in the
    // meantime, the checkout stops too, rather than open a dialog or the order page over another
    // page.
    if (!agreed || !stillFocused.current) return;
    // A single hint leaves nothing to choose, so the popup needs two or more. It takes precedence:
    // the gift question is asked only when there is at most one hint.
    if ((agreed.cartSummary.footerCheckoutHintList?.length ?? 0) > 1)
      setQuestion({ ask: 'whichFirst', cart: agreed });
    else if (isGiftShort(agreed)) setQuestion({ ask: 'giftShort', cart: agreed });
    else order(agreed);
  };
  const close = () => setQuestion(undefined);

  return (
    <>
      <Sums cart={cart} />
      <Button
        type="primary"
        disabled={!pieces}
        loading={isBusy}
        onClick={() => void checkout()}
        style={styles.checkout}
      >
        {`去结算(${pieces})`}
      </Button>
      {question && (
        <CartPaySelectModal
          visible={question.ask === 'whichFirst'}
          cart={question.cart}
          onChoose={(kind) => order(question.cart, kind)}
          onClose={close}
        />
      )}
      <Modal
        visible={question?.ask === 'giftShort'}
        name="赠品不足"
        onClose={close}
        footer={[
          { text: '暂不下单', onPress: close },
          { text: '立即下单', type: 'primary', onPress: () => question && order(question.cart) },
        ]}
      >
        <Text style={styles.question}>赠品不足，请更换赠品或直接下单</Text>
      </Modal>
    </>
  );
}

/** The server's last totals, faded while a change is pending. */
function Sums({ cart }: { cart: Cart }) {
  // A discount of 0 hides the second row of sums. The `!!` there matters, as React Native can't
  // render a bare 0 outside a Text.
  const { summaryRealPrice, summaryOriginalPrice, summaryShopDiscountPrice } = cart.cartSummary;
  // Checks the lines of the server's cart against the pending changes by id. One valid line with a
  // change is enough to mark the sums as outdated.
  const isOutdated = useShop((state) =>
    linesOf(cart.cartGroup).valid.some(({ cartLineId }) => state.cart.changes[cartLineId]),
  );
  const isFaded = useDelayedFlag(isOutdated);
  return (
    <View style={[styles.sums, isFaded && styles.faded]}>
      <View style={styles.sum}>
        <Text style={styles.caption}>合计: </Text>
        <Price amount={summaryRealPrice} free={formatYuan(0)} size={20} />
      </View>
      {!!summaryShopDiscountPrice && (
        <View style={styles.savings}>
          <Text style={styles.saving}>总额: {formatYuan(summaryOriginalPrice)}</Text>
          <Text style={styles.saving}>立减: {formatYuan(summaryShopDiscountPrice)}</Text>
        </View>
      )}
    </View>
  );
}

const styles = createStyles({
  sums: { flex: 1, alignItems: 'flex-end', marginRight: 10 },
  faded: { opacity: 0.35 },
  sum: { flexDirection: 'row', alignItems: 'baseline' },
  caption: { fontSize: theme.font_size_subhead },
  savings: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: 6 },
  saving: { fontSize: theme.font_size_caption_sm, lineHeight: 14, color: theme.color_text_caption },
  checkout: { minWidth: 108 },
  question: { fontSize: theme.font_size_subtitle, textAlign: 'center' },
});
