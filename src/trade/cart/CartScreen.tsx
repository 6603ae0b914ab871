/*
 * Decides what the cart page shows, and provides the cart's actions to everything beneath it. The
 * route's params settle the cart type, from which both the actions and the cart data are obtained.
 * The page then shows the list with its bottom bar, an empty notice, a failure notice or a
 * skeleton. The list draws the shown cart, while the bottom bar gets the cart itself along with
 * the lines.
 */
import { useState } from 'react';
import { linkTo, useReload, useRoute, useShop } from '../../app/hub';
import { BasePage, DvaActivityIndicator, Empty, PageScroll, createStyles, theme } from '../../kit';
import { CartBottomBar } from './CartBottomBar';
import { CartHeader } from './CartHeader';
import { CartList } from './CartList';
import { CartSkeleton } from './CartSkeleton';
import { GuestBar } from './GuestBar';
import { Recommended } from './Recommended';
import emptyCart from './empty-cart.png';
import { cartTypeOf } from './kinds';
import { CartContext, useCartActions } from './use-cart';
import { useShownCart } from './use-shown-cart';

/** Changes that can't be shown optimistically. */
const slowChanges = ['cart/setAddress', 'cart/onChangeShopPromotion'];

/** The cart, both as a home tab and as a pushed page. */
export default function CartScreen() {
  const { params } = useRoute('Cart', 'IndexCart');
  // The initialiser runs once, so the type stays the same while the screen is mounted, even if the
  // params change. Otherwise the actions and the data could switch to another cart midway.
  const [cartType] = useState(() => cartTypeOf(params));
  const actions = useCartActions(cartType);
  const { cart, shown, lines, isEmpty, failure } = useShownCart(cartType);
  const reload = useReload();
  // Takes both signs to be a guest: no user id, and no cart that says isLogin. Before a cart has
  // arrived, the missing id alone is enough.
  const isGuest = useShop(({ user }) => user.baseUser.id === undefined) && !cart?.isLogin;

  // The order of the checks matters. A cart at hand wins over a failure, so the failure notice
  // appears only when there is no cart to show. The skeleton is left for the time with neither.
  const content = () => {
    if (cart && shown && !isEmpty)
      return (
        <>
          <CartList cart={shown} />
          <CartBottomBar cart={cart} lines={lines} />
        </>
      );
    if (cart) return <EmptyCart isCardList={cartType === 'cart.type.shopping-card'} />;
    if (failure)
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

function EmptyCart({ isCardList }: { isCardList: boolean }) {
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
        buttonStyle={styles.emptyButton}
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
    justifyContent: 'center',
    paddingTop: theme.space_xl,
    marginTop: 10,
    marginHorizontal: 12,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  emptyButton: { paddingHorizontal: 24 },
});
