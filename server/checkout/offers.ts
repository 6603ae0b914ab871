import type { Benefit } from '../../src/trade/checkout/records';
import type { Item } from '../catalogue';
import type { Purchase, Spent } from '../orders/book';

export interface BasketLine {
  item: Item;
  quantity: number;
  /** The line's amount still to pay, in fen. */
  amount: number;
}
/** The input for coupons and gift cards: an order after promotions, without its free gifts. */
export interface Basket {
  userId: number;
  lines: readonly BasketLine[];
  shipFee: number;
}

/** What one coupon or gift card would deduct from a basket. */
export interface Offer<Entry extends Benefit = Benefit> {
  /** The row sent to the app. `errorMsg` means that it can't be used. The checkout marks the chosen one. */
  entry: Entry;
  /** The largest deduction, in fen: a coupon's saving or a card's balance. */
  worth: number;
  /** The basket lines over which the deduction is distributed. */
  lines: readonly BasketLine[];
  coversShipping?: boolean;
}

/** A kind of benefit that lowers an order's price: coupons or gift cards. */
export interface Deduction<Entry extends Benefit = Benefit> {
  offers(basket: Basket): Offer<Entry>[];
  /** Called when an order that uses it is placed. */
  spend(purchase: Purchase, spent: Spent): void;
  /** Called when that order is closed unpaid. */
  giveBack(purchase: Purchase, spent: Spent): void;
}
