import { randomBytes } from 'node:crypto';
import { state } from '../core/state';

/** An order placed with the travel partner and paid through the pay centre. */
export interface PartnerOrder {
  id: string;
  /** The partner's own order number. */
  subOrderId: string;
  title: string;
  amount: number;
  /** The partner's page of this order. */
  returnUrl: string;
  createdAt: number;
  /** The first user or visitor to open it at the cashier. Nobody else can access it afterwards. */
  payer?: { visitor: string; userId?: number };
  /** The payer's WeChat id, once it has been requested. */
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
