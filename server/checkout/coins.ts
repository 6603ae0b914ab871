import { owned } from '../core/state';
import type { Purchase } from '../orders/book';

/** On iOS, ebooks and courses are paid from the wallet. A coin is worth a yuan. */
export const coinsFor = (fen: number) => fen / 100;

const wallets = owned('coin balance', () => ({ fen: 0 }));

export const coinBalanceOf = (userId: number) => coinsFor(wallets(`user:${userId}`).fen);

/** The checkout has seen to it that the balance covers the purchase's `coins`. */
export function spendCoins({ userId, coins = 0 }: Purchase) {
  wallets(`user:${userId}`).fen -= Math.round(coins * 100);
}
