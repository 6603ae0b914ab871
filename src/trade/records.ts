import type { ModelOf } from '../app/store/model';

/** The shop keeps three carts of each shopper: the mall's, the gift-card list, and that of a store visited. */
export type CartType = 'cart.type.mix' | 'cart.type.shopping-card' | 'cart.type.offline';

/** What is put into a cart. Further fields say where the shopper found the item. */
export interface CartAddition {
  itemId: number | string;
  skuId: number | string;
  quantity: number;
  shopId?: number | string;
  [source: string]: unknown;
}

export interface CartState {
  /** How many pieces each cart holds, as the server counts them. */
  cartCount: Readonly<Partial<Record<CartType, number>>>;
}

export interface CartEffects {
  getCartCount(action: { payload: { cartType: CartType } }): Promise<void>;
  /** Rejects when the server refuses; the shopper has been told then. */
  addToCart(action: {
    payload: { lines: readonly CartAddition[]; cartType: CartType; refresh?: boolean };
  }): Promise<unknown>;
}

export interface CartReducers {
  setCartCount: { cartType: CartType; quantity: number };
}

declare module '../app/store/model' {
  interface Models {
    cart: ModelOf<CartState, CartEffects, CartReducers>;
  }
}
