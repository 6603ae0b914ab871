import { defineModel } from '../../app/hub';
import type { CartState } from '../records';

const nothing: CartState = { cartCount: {} };

export const cartModel = defineModel<'cart'>({
  namespace: 'cart',
  state: nothing,
  reducers: {
    setCartCount: (state, { cartType, quantity }) => ({
      ...state,
      cartCount: { ...state.cartCount, [cartType]: quantity },
    }),
  },
  effects: () => import('./effects').then((module) => module.effects),
  on: {
    'user/resetDataAfterLogout': (_, { put }) => put(nothing),
  },
});
