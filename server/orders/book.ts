import type { InvoiceTitle, ShippingAddress } from '../../src/accounts/user-data/records';
import type { ShopNote } from '../../src/orders/records';
import type { SkuAttribute } from '../../src/trade/checkout/records';
import type { BusinessType } from '../catalogue';
import { Refusal } from '../core/answer';
import { sumOf } from '../core/lists';
import { counter, state } from '../core/state';
import type { Consignment } from './parcels';

// The order book stores all orders. A checkout makes one purchase, with one order per shop. Amounts are in fen.

export const STATUS = {
  unpaid: 100,
  paid: 200,
  balanceDue: 201,
  shipped: 300,
  partlyShipped: 302,
  /** Waiting for the partner to send the activation code. */
  activating: 303,
  done: 400,
  partlyDone: 401,
  /** Not paid in time. */
  closed: 500,
  /** Cancelled by the buyer before paying. */
  cancelled: 501,
  /** Cancelled after paying and before shipping. */
  refunded: 502,
} as const;

export type BizCode =
  | 'on_olpay_express'
  | 'on_olpay_express_presale'
  | 'on_olpay_pick'
  | 'on_olpay_none_ebook'
  | 'on_olpay_none_course'
  // Bought on iOS, in coins.
  | 'on_olpay_none_ebook_ios'
  | 'on_olpay_none_course_ios'
  | 'on_olpay_none_sollanstudy'
  | 'virtual_shopping_card';

/** The discounts on an amount, split by who pays for them. */
export interface Discounts {
  shopDiscount: number;
  /** The mall's promotions and the coupon. */
  platformDiscount: number;
  /** Paid with gift cards. */
  benefitDiscount: number;
}

export interface OrderLine extends Discounts {
  id: number;
  status: number;
  itemId: number;
  skuId: number;
  type: BusinessType;
  name: string;
  image: string;
  attrs: SkuAttribute[];
  quantity: number;
  /** Before discounts; 0 for a gift. */
  unitPrice: number;
  isGift: boolean;
  /** The live room that it was bought from. */
  liveRoomId?: number;
}

export interface Order {
  id: number;
  purchaseId: number;
  userId: number;
  shopId: number;
  shopName: string;
  bizCode: BizCode;
  status: number;
  lines: OrderLine[];
  shipping: Discounts & { fee: number };
  buyerNotes: string;
  /** Snapshots from when the order was placed. A store's address has no id. */
  address?: Partial<ShippingAddress>;
  invoice?: Partial<InvoiceTitle>;
  supportsVATInvoice: boolean;
  /** How the invoice was issued: as a file, by mail, or on paper if the order has no invoice title. */
  issued?: { fileKey?: string; letter?: Consignment; isOffline?: boolean };
  /** The latest first. */
  shopNotes?: ShopNote[];
  /** The pickup code to show in the store. Set once the order is paid. */
  confirmCode?: string;
  /** The expected shipping date of a presale that is paid in full. */
  fullPresaleShippingTip?: string;
  createdAt: number;
  /** When the last stage was paid. */
  payAt?: number;
  doneAt?: number;
  closedAt?: number;
}

export interface Payment {
  /** 1 the only payment or a presale's deposit, 2 its balance. */
  stage: 1 | 2;
  amount: number;
  /** Before discounts and shipping. */
  originAmount: number;
  /** A channel's code, "VIRTUALPAY" for coins, "FREE" where nothing was left to pay. */
  channel?: string;
  payAt?: number;
}

/** A coupon, or an amount from a gift card, that the purchase has used. */
export interface Spent {
  kind: 'coupon' | 'card';
  benefitId: number;
  amount: number;
}

export interface Purchase {
  id: number;
  userId: number;
  bizCode: BizCode;
  orders: Order[];
  payments: Payment[];
  spent: Spent[];
  createdAt: number;
  /** When the purchase is cancelled if the current stage is still unpaid. */
  autoCancelTime: number;
  /** The ids of the confirm pages that it was submitted from, used to detect a repeated request. */
  renderIds: string[];
  presale?: {
    /** Per unit. */
    deposit: number;
    balanceStartAt: number;
    balanceEndAt: number;
    noticeMobile: string;
    /** The balance has been priced with shipping, coupon and gift cards, and can be paid. */
    isBalanceConfirmed: boolean;
  };
  /** Picked up in this store, and taken from its stock. */
  storeId?: number;
  /** Paid in coins instead of money. */
  coins?: number;
  /** The phone number that must be verified to see the secrets of electronic gift cards. */
  verifyMobile?: string;
}

const book = () =>
  state('order book', () => ({
    purchases: new Map<number, Purchase>(),
    orders: new Map<number, Order>(),
  }));

export const nextId = {
  purchase: counter('purchase', 80_260_000),
  order: counter('order', 620_260_000_000),
  line: counter('order line', 91_000_000),
};

export function savePurchase(purchase: Purchase) {
  book().purchases.set(purchase.id, purchase);
  for (const order of purchase.orders) book().orders.set(order.id, order);
}

export const allPurchases = () => [...book().purchases.values()];
export const findPurchase = (id: unknown) => book().purchases.get(Number(id));
export const findOrder = (id: unknown) => book().orders.get(Number(id));
export const purchaseOf = (order: Order) => findPurchase(order.purchaseId)!;

/** The newest first. */
export const ordersOf = (userId: number) =>
  [...book().orders.values()]
    .filter((order) => order.userId === userId)
    .toSorted((a, b) => b.createdAt - a.createdAt || b.id - a.id);

/** Another user's order gets the same 404 as one that doesn't exist. */
function own<Entry extends { userId: number }>(userId: number, entry: Entry | undefined): Entry {
  if (entry?.userId !== userId) throw new Refusal(404, '订单不存在');
  return entry;
}
export const needPurchase = (userId: number, id: unknown) => own(userId, findPurchase(id));
export const needOrder = (userId: number, id: unknown) => own(userId, findOrder(id));

export const discountOf = (of: Discounts) => of.shopDiscount + of.platformDiscount + of.benefitDiscount;

/** The money paid for a line over all stages, which is the most that can be refunded. */
export const paidFeeOfLine = (line: OrderLine) => line.unitPrice * line.quantity - discountOf(line);

/** An order's totals, with the API's field names. */
export function totalsOf({ lines, shipping }: Order) {
  return {
    totalFee: sumOf(lines, (line) => line.unitPrice * line.quantity),
    originalShippingFee: shipping.fee,
    shippingFeeDiscount: shipping.shopDiscount + shipping.platformDiscount,
    shopDiscount: sumOf(lines, (line) => line.shopDiscount),
    platformDiscount: sumOf(lines, (line) => line.platformDiscount),
    benefitDiscount: sumOf([...lines, shipping], (part) => part.benefitDiscount),
    paidFee: sumOf(lines, paidFeeOfLine) + shipping.fee - discountOf(shipping),
  };
}

/** The payment stage that the cashier and the pay result show. */
export const currentPayment = ({ payments, presale }: Purchase) =>
  payments[presale?.isBalanceConfirmed ? 1 : 0]!;

/** Whether a stage is still unpaid. */
export const isOpen = ({ orders }: Purchase) =>
  orders.some(({ status }) => status === STATUS.unpaid || status === STATUS.balanceDue);

export function setStatus(order: Order, status: number) {
  order.status = status;
  for (const line of order.lines) line.status = status;
}
