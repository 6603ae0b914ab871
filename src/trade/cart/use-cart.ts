import { createContext, useContext, useMemo } from 'react';
import { alreadyReported, useDispatch, useNavigation, useShop, linkTo } from '../../app/hub';
import { Toast, useDialogs } from '../../kit';
import type { CartLine, CartType } from '../records';
import { IN_STORE } from './kinds';
import { checkUpdatesOf } from './ticks';

/** The actions on a cart's lines. The global handler shows a failure before a promise rejects. */
export function useCartActions(cartType: CartType) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { confirm } = useDialogs();
  const { editable, isSignedIn } = useShop(({ cart, user }) => ({
    editable: cart.editable,
    isSignedIn: user.baseUser.id !== undefined,
  }));
  return useMemo(() => {
    const remove = (cartLineIds: readonly number[]) =>
      void dispatch({ type: 'cart/deleteCartItem', payload: { cartType, cartLineIds } });
    const confirmRemoval = async (onConfirm: () => void) => {
      if (await confirm('删除', '确定删除么?')) onConfirm();
    };
    return {
      cartType,
      /** In a store, everything scanned is bought: there are no checkboxes and no add-ons from the mall. */
      isInStore: cartType === IN_STORE,
      editable,
      /** Selects lines for removal in edit mode, otherwise for ordering. */
      check(lines: readonly CartLine[], checked: boolean) {
        if (editable) {
          const lineIds = lines.map(({ cartLineId }) => cartLineId);
          dispatch({ type: 'cart/changeCheckedInEdit', payload: { lineIds, checked } });
        } else {
          const checkUpdateLines = checkUpdatesOf(lines, checked);
          void dispatch({ type: 'cart/changeCartItemChecked', payload: { cartType, checkUpdateLines } });
        }
      },
      remove,
      askToRemove: (cartLineIds: readonly number[]) => confirmRemoval(() => remove(cartLineIds)),
      askToRemoveAll: () =>
        confirmRemoval(() => void dispatch({ type: 'cart/deleteAllCartItem', payload: { cartType } })),
      async collect(cartLineIds: readonly number[], done: string) {
        if (!isSignedIn) return navigate('Login', { needBack: true, reloadBack: true });
        try {
          await dispatch({ type: 'cart/addToWishList', payload: { cartType, cartLineIds } });
          Toast.info(done);
        } catch (failure) {
          alreadyReported(failure);
        }
      },
    };
  }, [dispatch, navigate, confirm, cartType, editable, isSignedIn]);
}

/** The cart reloads on return, since the item may have been added again. */
export const itemLink = (itemId: CartLine['itemId']) => linkTo('Item', { itemId, reloadBack: true });

export const CartContext = createContext<ReturnType<typeof useCartActions> | null>(null);

/** The enclosing cart's actions, for its child components. */
export function useCart() {
  const cart = useContext(CartContext);
  if (!cart) throw new Error('[trade] a part of the cart outside one');
  return cart;
}
