import { formatPrice, virtualCoinUnit } from '../../app/hub';
import type { Order } from '../records';

export const yuan = (fen: number | undefined) => `¥${formatPrice(fen)}`;

/** An order paid in coins shows the coins instead of the amount. */
export function amountText({ extraInfo }: Order, fen: number | undefined) {
  const coins = Number(extraInfo?.virtualCoinAmount);
  return coins ? `${coins} ${virtualCoinUnit}` : yuan(fen);
}
