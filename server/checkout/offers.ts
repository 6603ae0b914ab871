import type { Benefit } from '../../src/trade/checkout/records';
import type { Item } from '../catalogue';
import type { Purchase, Spent } from '../orders/book';

export interface BasketLine {
  item: Item;
  quantity: number;
  /** What is still to be paid for it, in fen. */
  amount: number;
}
/** An order as a coupon or a card sees it: after the promotions, and without its gifts. */
export interface Basket {
  userId: number;
  lines: readonly BasketLine[];
  shipFee: number;
}

/** What one coupon or card would do for a basket. */
export interface Offer<Entry extends Benefit = Benefit> {
  /** As the app lists it. With an `errorMsg` it can't be used; the checkout marks the chosen one. */
  entry: Entry;
  /** The most that it takes off, in fen: a coupon's saving, a card's balance. */
  worth: number;
  /** The basket's lines that share what is taken off. */
  lines: readonly BasketLine[];
  coversShipping?: boolean;
}

/** Something of the user's that lowers what an order costs. */
export interface Deduction<Entry extends Benefit = Benefit> {
  offers(basket: Basket): Offer<Entry>[];
  /** The order has been placed with it. */
  spend(purchase: Purchase, spent: Spent): void;
  /** The order has been closed unpaid. */
  giveBack(purchase: Purchase, spent: Spent): void;
}
