import type { InvoiceTitle } from '../../src/accounts/user-data/records';
import { itemNamed, type Item } from '../catalogue';
import { placeOrder } from '../checkout/place';
import { quoteOf, type QuoteInput } from '../checkout/quote';
import { ago, MINUTE_MS } from '../core/time';
import { SHOPPER } from '../stand-in/shoppers';
import type { Purchase } from './book';
import { payPurchase } from './life';

interface PastOrder extends Partial<QuoteInput> {
  /** By name; the quantity defaults to 1. Goods from several shops make one order per shop. */
  goods: readonly (string | { name: string; type?: Item['type']; quantity?: number; giftOf?: number })[];
  daysAgo?: number;
  /** The pay channel; absent for an unpaid order. For a presale, only the deposit is paid. */
  paidBy?: string;
  note?: string;
  invoice?: Partial<InvoiceTitle>;
}

/** Seeds a past order through the normal pricing and placing code. The user defaults to the first shopper. */
export function seedOrder({ goods, daysAgo = 0, paidBy, note = '', invoice, ...input }: PastOrder): Purchase {
  const at = ago(daysAgo);
  const lines = goods.map((entry) => {
    const { name, type, quantity = 1, giftOf } = typeof entry === 'string' ? { name: entry } : entry;
    const { id: itemId, skus } = itemNamed(name, type);
    const gift = giftOf && { promotionTag: 'emitFreeGift', shopActivityId: giftOf };
    return { itemId, skuId: skus[0]!.id, quantity, ...gift };
  });
  const quote = quoteOf({ userId: SHOPPER.id, lines, ...input });
  if (quote.obstacle) throw new Error(`This order can't be placed: ${quote.obstacle.content}`);
  const purchase = placeOrder(quote, { at, invoice, noteOf: () => note });
  if (paidBy) payPurchase(purchase, paidBy, at + (daysAgo && MINUTE_MS));
  return purchase;
}
