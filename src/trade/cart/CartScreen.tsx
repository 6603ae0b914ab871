import { useLayoutEffect, useMemo, useState } from 'react';
import { useDispatch, useEffectState, useIsFocused, linkTo, useRoute, useShop } from '../../app/hub';
import { BasePage, DvaActivityIndicator, Empty, PageScroll, createStyles, theme } from '../../kit';
import { CartBottomBar } from './CartBottomBar';
import { CartHeader } from './CartHeader';
import { CartList } from './CartList';
import { CartSkeleton } from './CartSkeleton';
import { GuestBar } from './GuestBar';
import { Recommended } from './Recommended';
import emptyCart from './empty-cart.png';
import { cartTypeOf } from './kinds';
import { linesOf, withChanges } from './lines';
import { CartContext, useCartActions } from './use-cart';

/** What can't be shown before the server has answered. */
const slowChanges = ['cart/setAddress', 'cart/onChangeShopPromotion'];

/** The cart: a home tab, and a page above the tabs. */
export default function CartScreen() {
  const dispatch = useDispatch();
  const { params } = useRoute('Cart', 'IndexCart');
  const [cartType] = useState(() => cartTypeOf(params));
  const actions = useCartActions(cartType);
  const { cart, changes, isGuest } = useShop((state) => ({
    cart: state.cart.carts[cartType],
    changes: state.cart.changes,
    isGuest: state.user.baseUser.id === undefined,
  }));
  const { loading, failure } = useEffectState('cart/onGetUserCart');
  const shown = useMemo(() => cart && withChanges(cart.cartGroup, changes), [cart, changes]);
  const lines = useMemo(() => linesOf(shown), [shown]);
  const reload = () => dispatch({ type: 'cart/onGetUserCart', payload: { cartType } }).catch(() => {});

  // Whoever comes back to the cart has something else in mind than removing lines. A layout effect also runs
  // when a covered screen is uncovered.
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    dispatch({ type: 'cart/changeCartEditable', payload: { editable: false } });
    // A number that is being typed counts, however the page is left.
    const payload = { cartType, updateCartLines: [] };
    return () => void dispatch({ type: 'cart/changeCartItemQuantity', payload });
  }, [isFocused, dispatch, cartType]);

  const content = () => {
    if (cart && shown && lines.valid.length + lines.invalid.length > 0)
      return (
        <>
          <CartList cart={shown} />
          <CartBottomBar cart={cart} lines={lines} />
        </>
      );
    if (cart) return <NothingInIt isCardList={cartType === 'cart.type.shopping-card'} />;
    if (failure && !loading)
      return (
        <Empty
          uri={emptyCart}
          iconStyle={styles.picture}
          text="加载失败，请稍后再试"
          button={{ text: '重新加载', onClick: () => void reload() }}
          wrapStyle={styles.notice}
        />
      );
    return <CartSkeleton />;
  };
  return (
    <CartContext value={actions}>
      <BasePage header={<CartHeader canEdit={lines.valid.length > 0} />} handleRefresh={reload}>
        {isGuest && <GuestBar />}
        {content()}
        <DvaActivityIndicator effectNames={slowChanges} />
      </BasePage>
    </CartContext>
  );
}

function NothingInIt({ isCardList }: { isCardList: boolean }) {
  return (
    <PageScroll>
      <Empty
        uri={emptyCart}
        iconStyle={styles.picture}
        text={`${isCardList ? '卡清单' : '购物车'}没有商品喔`}
        button={[
          { text: '去看收藏', type: 'warning', link: linkTo('Collections', { reloadBack: true }) },
          { text: '随便逛逛' },
        ]}
        buttonStyle={styles.wayOn}
        wrapStyle={styles.empty}
      />
      <Recommended />
    </PageScroll>
  );
}

const styles = createStyles({
  picture: { width: 120, height: 120 },
  notice: { backgroundColor: theme.white },
  empty: {
    minHeight: 300,
    marginTop: 10,
    marginHorizontal: 12,
    borderRadius: theme.radius_lg,
    backgroundColor: theme.white,
  },
  wayOn: { paddingHorizontal: 24 },
});
