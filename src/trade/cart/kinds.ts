import type { CartType } from '../records';

export const cartTypeOf = ({ isCardList }: { isCardList?: boolean }): CartType =>
  isCardList ? 'cart.type.shopping-card' : 'cart.type.mix';
