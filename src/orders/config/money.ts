import { formatYuan, virtualCoinUnit } from '../../app/hub';
import type { Order } from '../records';

/** An order paid in coins shows the coins instead of the amount. */
export function amountText({ extraInfo }: Order, fen: number | undefined) {
  const coins = Number(extraInfo?.virtualCoinAmount);
  return coins ? `${coins} ${virtualCoinUnit}` : formatYuan(fen);
}
