import type { CartType } from '../records';

/** The cart of the selected store, and the source of an order that is picked up there. */
export const IN_STORE = 'cart.type.offline';

export const cartTypeOf = ({ isCardList }: { isCardList?: boolean }): CartType =>
  isCardList ? 'cart.type.shopping-card' : 'cart.type.mix';
