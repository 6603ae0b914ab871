import { randomBytes } from 'node:crypto';
import { state } from '../core/state';

/** An order placed with the travel partner, for which the pay centre takes the money. */
export interface PartnerOrder {
  id: string;
  /** The partner's own number. */
  subOrderId: string;
  title: string;
  amount: number;
  /** The partner's page of this order. */
  returnUrl: string;
  createdAt: number;
  /** Whoever brings it to the cashier first; from then on it is nobody else's. */
  payer?: { visitor: string; userId?: number };
  /** The payer's id at WeChat, once that was asked for. */
  openId?: string;
  isPending?: boolean;
  payAt?: number;
}

const orders = () => state('partner orders', () => new Map<string, PartnerOrder>());

export const findPartnerOrder = (id: unknown) => orders().get(String(id));

export function placePartnerOrder(title: string, amount: number, orderPage: string): PartnerOrder {
  const id = `P${randomBytes(10).toString('hex')}`;
  const subOrderId = `LY${20_260_001 + orders().size}`;
  const order = {
    id,
    subOrderId,
    title,
    amount,
    returnUrl: `${orderPage}?orderId=${id}`,
    createdAt: Date.now(),
  };
  orders().set(id, order);
  return order;
}
