/*
 * Draws the bar under the cart: a checkbox for all valid lines, then either the removal buttons of
 * edit mode or the sums and the checkout button. Checkout first has the store settle the cart,
 * then goes on with the cart that comes back, not with the one on screen. That answer may raise
 * one question, which group to pay first or whether to order despite a gift shortage, before the
 * shopper is sent to the order page.
 */
import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useDispatch, useNavigation, useRoute, useShop } from '../../app/hub';
import { formatPrice } from '../../base/format';
import { Button, Checkbox, Modal, Price, Text, createStyles, safeBottom, theme, useLasting } from '../../kit';
import type { Cart } from '../records';
import { CartPaySelectModal } from './CartPaySelectModal';
import { linesOf, type CartLines } from './lines';
import { isGiftShort, orderRequest } from './orders';
import { isAllTicked } from './ticks';
import { useCart } from './use-cart';

interface BottomBarProps {
  cart: Cart;
  /** As the shopper sees them. */
  lines: CartLines;
}

/** Under the cart: everything at once, and the way on. */
export function BottomBar({ cart, lines }: BottomBarProps) {
  const { editable, check } = useCart();
  // The ids ticked in edit mode are kept in the store, apart from each line's own `checked`, so
  // ticking for removal and ticking for an order don't mix.
  const picked = useShop((state) => state.cart.checkedLineIdsInEdit);
  // Under the home tab's cart comes the bar of tabs.
  const isLowest = useRoute().routeName === 'Cart';
  return (
    <View style={[styles.bar, isLowest && styles.lowest]}>
      <Checkbox
        checked={isAllTicked(lines.valid, editable ? picked : undefined)}
        disabled={!lines.valid.length}
        onChange={(checked) => check(lines.valid, checked)}
        style={styles.all}
      >
        全选
      </Checkbox>
      {editable ? <Removal picked={picked} /> : <Checkout cart={cart} lines={lines} />}
    </View>
  );
}

/**
 * Both buttons work on the same picked ids and are disabled while there are none, so neither
 * action starts with an empty list.
 */
function Removal({ picked }: { picked: readonly number[] }) {
  const { askToRemove, collect } = useCart();
  return (
    <View style={styles.buttons}>
      <Button
        type="default"
        disabled={!picked.length}
        onClick={() => void collect(picked, '移入收藏夹成功')}
        style={styles.removal}
      >
        移到收藏夹
      </Button>
      <Button
        type="warning"
        disabled={!picked.length}
        onClick={() => askToRemove(picked)}
        style={styles.removal}
      >
        删除
      </Button>
    </View>
  );
}

/**
 * Runs from the tap on the button to the order page. `isBusy` covers only the wait for the answer,
 * while `question` covers the time in which a dialog is open.
 */
function Checkout({ cart, lines }: BottomBarProps) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { cartType } = useCart();
  const [isBusy, setBusy] = useState(false);
  /** What the server has agreed to, while the shopper is asked how to go on. */
  const [question, setQuestion] = useState<{ ask: 'whichFirst' | 'giftShort'; cart: Cart }>();
  // Counts pieces, not lines: ticked lines of 2 and 1 beside an unticked line of 5 give 3. The
  // total stands on the button, and 0 disables it.
  const pieces = lines.valid.reduce((sum, { checked, quantity }) => sum + (checked ? quantity : 0), 0);

  // Clears the question first, so no dialog is still open when the shopper comes back from the
  // order page. `kind` is given only when the shopper has chosen among several groups.
  const order = (agreed: Cart, kind?: string) => {
    setQuestion(undefined);
    navigate('PreOrder', { ...orderRequest(agreed, cartType, kind), reloadBack: true, quickBuy: false });
  };
  // Dismissing the keyboard takes the focus from a quantity field, and `CartItem` sends a typed
  // quantity on blur. It therefore has to come before the cart is settled, or the typed number
  // would still be waiting.
  const checkout = async () => {
    Keyboard.dismiss();
    setBusy(true);
    // A failure becomes undefined instead of an exception, so the line after it still frees the
    // button. The shopper then stays on the cart with no question asked.
    const agreed = await dispatch({ type: 'cart/settle', payload: { cartType } }).catch(() => undefined);
    setBusy(false);
    if (!agreed) return;
    // At most one question is asked, and this one comes first: with two hints the shopper picks a
    // group and goes straight to the order, without the gift question. One hint, none or a missing
    // list passes on to the gift check, and without a shortage the order opens at once.
    if ((agreed.cartSummary.footerCheckoutHintList?.length ?? 0) > 1)
      setQuestion({ ask: 'whichFirst', cart: agreed });
    else if (isGiftShort(agreed)) setQuestion({ ask: 'giftShort', cart: agreed });
    else order(agreed);
  };
  // Forgets the settled cart along with the question, so the next tap on the button settles anew.
  const close = () => setQuestion(undefined);

  // Both dialogs take their cart from `question`. The first is mounted for either question but
  // visible only for its own; the second stays mounted, so its confirm button checks that a
  // question is still there.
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

/** What the server has told last: faded while it counts what the shopper has changed since. */
function Sums({ cart }: { cart: Cart }) {
  const { summaryRealPrice, summaryOriginalPrice, summaryShopDiscountPrice } = cart.cartSummary;
  // Looks for noted changes on the valid lines of the cart given here, not on the lines with
  // pending changes applied. One changed line is enough to make the sums outdated.
  const isOutdated = useShop((state) =>
    linesOf(cart.cartGroup).valid.some(({ cartLineId }) => state.cart.changes[cartLineId]),
  );
  const isFaded = useLasting(isOutdated);
  return (
    <View style={[styles.sums, isFaded && styles.faded]}>
      <View style={styles.sum}>
        <Text style={styles.caption}>合计: </Text>
        <Price amount={summaryRealPrice} free="¥0" size={20} />
      </View>
      {!!summaryShopDiscountPrice && (
        <View style={styles.savings}>
          <Text style={styles.saving}>总额: ¥{formatPrice(summaryOriginalPrice)}</Text>
          <Text style={styles.saving}>立减: ¥{formatPrice(summaryShopDiscountPrice)}</Text>
        </View>
      )}
    </View>
  );
}

const styles = createStyles({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingRight: 12,
    borderTopWidth: 1,
    borderTopColor: theme.color_border,
    backgroundColor: theme.white,
  },
  lowest: { paddingBottom: safeBottom },
  all: { height: 56, paddingLeft: 20, paddingRight: 8 },
  buttons: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  removal: { width: 112 },
  sums: { flex: 1, alignItems: 'flex-end', marginRight: 10 },
  faded: { opacity: 0.35 },
  sum: { flexDirection: 'row', alignItems: 'baseline' },
  caption: { fontSize: 13 },
  savings: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: 6 },
  saving: { fontSize: 11, lineHeight: 14, color: theme.color_text_caption },
  checkout: { minWidth: 108 },
  question: { fontSize: 16, textAlign: 'center' },
});
