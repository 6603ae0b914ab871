/*
 * Turns a priced quote into a stored purchase with one order per shop, and later completes a
 * presale with its balance. Placing saves the purchase, takes the stock and then settles it, which
 * spends the benefits and pays at once when nothing is due or coins are used. Confirming a balance
 * changes the purchase made at the deposit stage and settles it again, without taking stock a
 * second time.
 */
import type { InvoiceTitle } from '../../src/accounts/user-data/records';
import { takeStock } from '../catalogue/stock';
import { sumOf } from '../core/lists';
import { MINUTE_MS } from '../core/time';
import {
  savePurchase,
  nextId,
  STATUS,
  type Order,
  type OrderLine,
  type Payment,
  type Purchase,
} from '../orders/book';
import { payPurchase } from '../orders/life';
import { deductions } from './deductions';
import type { QuoteLine } from './lines';
import { supportsVATInvoice, type Quote } from './quote';

const PAY_PERIOD_MS = 30 * MINUTE_MS;

interface OrderDetails {
  /**
   * Defaults to now. It sets the creation time and the start of the payment period, and is passed
   * on as the payment time.
   */
  at?: number;
  noteOf(shopId: number): string;
  invoice?: Partial<InvoiceTitle>;
  noticeMobile?: string;
  verifyMobile?: string;
}

/** Spends the coupon and the gift cards. Marks the purchase paid if it is free or paid in coins. */
function settle(purchase: Purchase, { spent, due }: Quote, at: number) {
  // A chosen gift card that wasn't needed is left untouched.
  purchase.spent = spent.filter(({ amount }) => amount > 0);
  // On a presale this runs at both stages. Replacing `spent` loses nothing, since a deposit quote
  // takes neither coupons nor cards.
  for (const one of purchase.spent) deductions[one.kind].spend(purchase, one);
  if (purchase.coins || !due) payPurchase(purchase, purchase.coins ? 'VIRTUALPAY' : 'FREE', at);
}

/**
 * For a presale of two pieces at 8000 fen with a deposit of 1000 each, stage 1 is 2000 and stage 2
 * is 14000 until `confirmBalance` sets its amount.
 */
function paymentsOf({ shops, presale, due }: Quote): Payment[] {
  const goods = sumOf(
    shops.flatMap(({ lines }) => lines),
    ({ unitPrice, quantity }) => unitPrice * quantity,
  );
  if (!presale) return [{ stage: 1, amount: due, originAmount: goods }];
  return [
    { stage: 1, amount: due, originAmount: due },
    { stage: 2, amount: goods - due, originAmount: goods - due },
  ];
}

/**
 * Drops the fields that only a quote needs. A field added to `QuoteLine` alone must be dropped
 * here too, or the spread will save it with the order.
 */
function toOrderLine(line: QuoteLine): OrderLine {
  const {
    item: _item,
    shopId: _shopId,
    salePrice: _salePrice,
    maxQuantity: _maxQuantity,
    promotion: _promotion,
    ...kept
  } = line;
  return { ...kept, id: nextId.line(), status: STATUS.unpaid };
}

/** Saves a quote as a purchase and reserves its stock. The quote must have no `obstacle`. */
export function placeOrder(quote: Quote, details: OrderDetails): Purchase {
  const { at = Date.now(), noteOf, invoice, noticeMobile = '', verifyMobile } = details;
  const { userId, store } = quote.input;
  const id = nextId.purchase();
  // The address and invoice are cloned so that each order keeps its own copy, whatever happens to
  // the quote's or another order's.
  const orders = quote.shops.map(({ shopId, shopName, bizCode, shipping, lines }): Order => ({
    shopId,
    shopName,
    bizCode,
    shipping,
    id: nextId.order(),
    purchaseId: id,
    userId,
    status: STATUS.unpaid,
    lines: lines.map(toOrderLine),
    buyerNotes: noteOf(shopId),
    address: structuredClone(quote.address),
    invoice: structuredClone(invoice),
    supportsVATInvoice: supportsVATInvoice(quote),
    fullPresaleShippingTip: quote.fullPresaleShippingTip,
    createdAt: at,
  }));
  const purchase: Purchase = {
    id,
    userId,
    bizCode: orders[0]!.bizCode,
    orders,
    payments: paymentsOf(quote),
    spent: [],
    createdAt: at,
    autoCancelTime: at + PAY_PERIOD_MS,
    renderIds: [],
    presale: quote.presale && {
      deposit: quote.presale.deposit,
      balanceStartAt: at,
      balanceEndAt: quote.presale.balanceEndAt,
      noticeMobile,
      isBalanceConfirmed: false,
    },
    storeId: store?.id,
    coins: quote.coins,
    verifyMobile,
  };
  savePurchase(purchase);
  // Free gifts are among these lines, so they use up stock as well. With a store id the stock
  // comes from that store.
  for (const { skuId, quantity } of orders.flatMap(({ lines }) => lines))
    takeStock(skuId, quantity, store?.id);
  settle(purchase, quote, at);
  return purchase;
}

/**
 * Saves a presale's balance from a quote made with `balanceOf`. Shipping, coupon and gift cards apply at this stage.
 */
export function confirmBalance(quote: Quote, at = Date.now()): Purchase {
  const purchase = quote.input.balanceOf!;
  const [order, shop] = [purchase.orders[0]!, quote.shops[0]!];
  order.shipping = shop.shipping;
  // Matching by index works because a balance quote builds its lines from this order's lines and
  // adds no gifts.
  shop.lines.forEach(({ platformDiscount, benefitDiscount }, index) =>
    Object.assign(order.lines[index]!, { platformDiscount, benefitDiscount }),
  );
  // `due` already excludes the deposit and includes shipping: 5000 fen less 1000 plus 600 gives
  // 4600.
  purchase.payments[1]!.amount = quote.due;
  // From here on, a new balance quote for this purchase gets an obstacle, so the balance isn't
  // confirmed twice.
  purchase.presale!.isBalanceConfirmed = true;
  settle(purchase, quote, at);
  return purchase;
}
