import { formatPrice, virtualCoinUnit } from '../../app/hub';
import type { Order } from '../records';

export const yuan = (fen: number | undefined) => `¥${formatPrice(fen)}`;

/** An order that was paid in coins shows them in place of its sums. */
export function amountText({ extraInfo }: Order, fen: number | undefined) {
  const coins = Number(extraInfo?.virtualCoinAmount);
  return coins ? `${coins} ${virtualCoinUnit}` : yuan(fen);
}
