import type { InvoiceTitle, ShippingAddress } from '../../src/accounts/user-data/records';
import type { ShopNote } from '../../src/orders/records';
import type { SkuAttribute } from '../../src/trade/checkout/records';
import type { BusinessType } from '../catalogue';
import { Refusal } from '../core/answer';
import { sumOf } from '../core/lists';
import { counter, state } from '../core/state';
import type { Consignment } from './parcels';

// The order book: a checkout makes one purchase, which has an order for each shop. Amounts are fen.

export const STATUS = {
  unpaid: 100,
  paid: 200,
  balanceDue: 201,
  shipped: 300,
  partlyShipped: 302,
  /** The partner is still to send its code. */
  activating: 303,
  done: 400,
  partlyDone: 401,
  /** Not paid in time. */
  closed: 500,
  /** By the buyer, before paying. */
  cancelled: 501,
  /** After paying, and before shipping. */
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

/** What is taken off an amount, by who bears it. */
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
  /** Of a piece, before the discounts; 0 for a gift. */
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
  /** Copies, as they were when the order was placed. A store's address has no id. */
  address?: Partial<ShippingAddress>;
  invoice?: Partial<InvoiceTitle>;
  supportsVATInvoice: boolean;
  /** How the shop has issued the invoice: as a file, by mail, or on paper without a title. */
  issued?: { fileKey?: string; letter?: Consignment; isOffline?: boolean };
  /** The latest first. */
  shopNotes?: ShopNote[];
  /** Shown in the store to pick the goods up; there once the order is paid. */
  confirmCode?: string;
  /** When goods that are paid in full before they appear will be there. */
  fullPresaleShippingTip?: string;
  createdAt: number;
  /** Of the last stage. */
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

/** A coupon or a part of a card's balance that the purchase holds. */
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
  /** When it closes unless the stage that is due has been paid. */
  autoCancelTime: number;
  /** The confirm pages that it was made from: each is good for one order. */
  renderIds: string[];
  presale?: {
    /** Of a piece. */
    deposit: number;
    balanceStartAt: number;
    balanceEndAt: number;
    noticeMobile: string;
    /** The balance has been priced with shipping, coupon and cards, and waits at the cashier. */
    isBalanceConfirmed: boolean;
  };
  /** Picked up in this store, and taken from its stock. */
  storeId?: number;
  /** Paid in coins instead of money. */
  coins?: number;
  /** The number that may fetch the secrets of electronic cards. */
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

export function enter(purchase: Purchase) {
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

/** Another user's is refused like one that doesn't exist. */
function own<Entry extends { userId: number }>(userId: number, entry: Entry | undefined): Entry {
  if (entry?.userId !== userId) throw new Refusal(404, '订单不存在');
  return entry;
}
export const needPurchase = (userId: number, id: unknown) => own(userId, findPurchase(id));
export const needOrder = (userId: number, id: unknown) => own(userId, findOrder(id));

export const discountOf = (of: Discounts) => of.shopDiscount + of.platformDiscount + of.benefitDiscount;

/** What a line costs in money, over all stages: the most that can be refunded for it. */
export const paidFeeOfLine = (line: OrderLine) => line.unitPrice * line.quantity - discountOf(line);

/** An order's sums, under the names that they have on the wire. */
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

/** The stage that the cashier and the pay result speak of. */
export const currentPayment = ({ payments, presale }: Purchase) =>
  payments[presale?.isBalanceConfirmed ? 1 : 0]!;

/** Some stage is still to be paid. */
export const isOpen = ({ orders }: Purchase) =>
  orders.some(({ status }) => status === STATUS.unpaid || status === STATUS.balanceDue);

export function setStatus(order: Order, status: number) {
  order.status = status;
  for (const line of order.lines) line.status = status;
}
