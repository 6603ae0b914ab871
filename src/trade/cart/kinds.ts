import type { CartType } from '../records';

export interface CartParams {
  /** The list of gift cards in place of the mall's cart. Text when it came by an address. */
  isCardList?: boolean | string;
}

export const cartTypeOf = ({ isCardList }: CartParams): CartType =>
  String(isCardList) === 'true' ? 'cart.type.shopping-card' : 'cart.type.mix';
