import { defineModel } from '../../app/hub';
import type { CartState } from '../records';
import { addChanges, linesOf, readCart, withoutChanges, withoutLines } from './lines';

const emptyCart: CartState = {
  cartCount: {},
  carts: {},
  changes: {},
  editable: false,
  checkedLineIdsInEdit: [],
  activityCartData: {},
  currentGiftData: {},
  preOrderRequest: undefined,
  earlierChoices: {},
  preOrder: undefined,
  preOrderCallError: false,
  benefitParams: [],
  isPriced: false,
  couponParams: [],
  preSaleNoticeMobile: '',
};

export const cartModel = defineModel<'cart'>({
  namespace: 'cart',
  state: emptyCart,
  reducers: {
    setCartCount: (state, { cartType, quantity }) => ({
      ...state,
      cartCount: { ...state.cartCount, [cartType]: quantity },
    }),
    setCartData(state, { cartType, cartGroup, answered = {}, ...rest }) {
      const before = state.carts[cartType]?.cartGroup;
      const left = new Set(linesOf(cartGroup).valid.map(({ cartLineId }) => cartLineId));
      // Pending changes of a line that has become invalid are dropped.
      const lost = linesOf(before).valid.filter(({ cartLineId }) => !left.has(cartLineId));
      const changes = withoutChanges(state.changes, answered);
      return {
        ...state,
        carts: {
          ...state.carts,
          [cartType]: { ...rest, cartGroup: readCart(before, cartGroup) },
        },
        changes: withoutLines(changes, lost),
        editable: state.editable && left.size > 0,
        checkedLineIdsInEdit: state.checkedLineIdsInEdit.filter((id) => left.has(id)),
      };
    },
    noteChanges: (state, { changes }) => ({ ...state, changes: addChanges(state.changes, changes) }),
    dropChanges: (state, { changes }) => ({ ...state, changes: withoutChanges(state.changes, changes) }),
    changeCartEditable: (state, { editable }) => ({ ...state, editable, checkedLineIdsInEdit: [] }),
    changeCheckedInEdit(state, { lineIds, checked }) {
      const others = state.checkedLineIdsInEdit.filter((id) => !lineIds.includes(id));
      return { ...state, checkedLineIdsInEdit: checked ? [...others, ...lineIds] : others };
    },
    storePresentData: (state, currentGiftData) => ({ ...state, currentGiftData }),
    putData: (state, fields) => ({ ...state, ...fields }),
  },
  effects: () => import('./effects').then((module) => module.effects),
  runs: {
    onGetUserCart: { key: ({ payload }) => payload.cartType },
    addToCart: { key: ({ payload }) => payload.lines.map(({ itemId }) => itemId).join() },
    setAddress: { only: 'newest' },
    getPreOrder: { only: 'newest' },
    settle: { only: 'first', key: ({ payload }) => payload.cartType },
    onSubmitOrder: { only: 'first', key: ({ visit }) => visit },
    getCartCount: { only: 'newest', key: ({ payload }) => payload.cartType },
    cartQueryActivity: {
      only: 'newest',
      key: ({ payload }) => String(payload.promotionActivityId),
      repeatAfterLogin: true,
    },
  },
  on: {
    'user/resetDataAfterLogout': (_, { put }) => put(emptyCart),
    // A guest's cart is merged into the user's on the server, so the local copy is cleared.
    'user/setDataAfterLogin': (_, { put, dispatch }) => {
      put(emptyCart);
      void dispatch({ type: 'cart/getCartCount', payload: { cartType: 'cart.type.mix' } });
    },
  },
});
