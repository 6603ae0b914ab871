/*
 * Shows the cart of the store selected in the shared `store` state. The cart comes from
 * useShownCart, and it is drawn only once it belongs to that store; until then a skeleton or the
 * failure takes its place. CartContext wraps the whole page, so the components below can reach the
 * same actions that the edit button here reads its `editable` flag from.
 */
import {
  Pending,
  backToIndex,
  useDispatch,
  useEffectState,
  useNavigation,
  useOnReturn,
  useReload,
  useRoute,
  useShop,
} from '../../app/hub';
import { BasePage, DvaActivityIndicator, Empty, HeaderButton, createStyles } from '../../kit';
import { Card } from '../Card';
import { CartBottomBar } from '../cart/CartBottomBar';
import { CartList } from '../cart/CartList';
import { CartSkeleton } from '../cart/CartSkeleton';
import emptyCart from '../cart/empty-cart.png';
import { IN_STORE } from '../cart/kinds';
import { CartContext, useCartActions } from '../cart/use-cart';
import { useShownCart } from '../cart/use-shown-cart';
import { ScanButton } from './ScanButton';
import { StoreCard } from './StoreItem';

/** The in-store cart: the items scanned in the selected store. */
export default function ScanCartScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation('ScanCart');
  const { params } = useRoute('ScanCart');
  const store = useShop((state) => state.store.selectStore);
  const { loading: isSelecting } = useEffectState('store/getSelectStore');
  const actions = useCartActions(IN_STORE);
  const { cart, shown, lines, isEmpty, failure } = useShownCart(IN_STORE);
  const reload = useReload();
  // Each condition is needed. If the cart in state was loaded for store 3 and store 7 has just
  // been selected, the cart exists and nothing is loading, but 3 is not 7, so store 3's items
  // don't appear under store 7's name.
  const isReady = !!cart && !isSelecting && cart.storeId === store.id;

  // Keeps the URL on the selected store, so that a page reload doesn't restore the previous one.
  useOnReturn(() => {
    // The route holds the id as text, hence the String(). With store 7 selected, '7' leaves the
    // route alone, while '3' or no id sets it to 7.
    if (store.id && params.storeId !== String(store.id)) navigation.setParams({ storeId: store.id });
  });

  const { editable } = actions;
  const switchEditing = () => dispatch({ type: 'cart/changeCartEditable', payload: { editable: !editable } });
  const content = () => {
    // A failure gives way to the skeleton while a store is being fetched, and to the cart once
    // that is ready.
    if (!isReady && failure && !isSelecting)
      return (
        <Card style={styles.notice}>
          <Pending failure={failure} />
        </Card>
      );
    if (!isReady) return <CartSkeleton />;
    // The bottom bar stays even when the cart is empty. Only the scan button goes while the
    // shopper is editing.
    return (
      <>
        {shown && !isEmpty ? (
          <CartList cart={shown} />
        ) : (
          <Card style={styles.notice}>
            <Empty uri={emptyCart} iconStyle={styles.picture} text="购物车没有商品喔" />
          </Card>
        )}
        <CartBottomBar cart={cart} lines={lines} />
        {!editable && <ScanButton />}
      </>
    );
  };
  return (
    <CartContext value={actions}>
      <BasePage
        title="扫码购购物车"
        onGoBack={params.backTarget === 'Scan' ? navigation.goBack : () => backToIndex(navigation.dispatch)}
        rightContent={
          isReady &&
          lines.valid.length > 0 && (
            <HeaderButton onPress={switchEditing}>{editable ? '取消' : '编辑'}</HeaderButton>
          )
        }
        handleRefresh={reload}
      >
        {!isSelecting && <StoreCard store={store} />}
        {content()}
        <DvaActivityIndicator effectName="cart/onChangeShopPromotion" />
      </BasePage>
    </CartContext>
  );
}

const styles = createStyles({
  notice: { flex: 1, marginBottom: 10 },
  picture: { width: 148, height: 148 },
});
