/*
 * Lets gift cards pay for orders at checkout. `offers` lists the buyer's usable cards with the
 * lines each may pay for, while `spend` and `giveBack` turn the amounts into usage records.
 */
import type { GiftCardBenefit } from '../../src/trade/checkout/records';
import type { Deduction } from '../checkout/offers';
import type { Purchase, Spent } from '../orders/book';
import {
  activityOf,
  allCards,
  balanceOf,
  CANCELLED,
  recordUsage,
  REFUNDED,
  SPENT,
  usableCardsOf,
} from './cards';

/**
 * The record points to the purchase's first order, even if the purchase has several.
 */
function note(type: number, { orders }: Purchase, { benefitId, amount }: Spent) {
  recordUsage(
    allCards().find(({ id }) => id === benefitId)!,
    type,
    amount,
    orders[0]!.id,
  );
}

export const cardDeduction: Deduction<GiftCardBenefit> = {
  offers: (basket) =>
    usableCardsOf(basket.userId).map((card) => {
      // An ebook card gets only lines of type 3, and an error message if there are none.
      const lines = basket.lines.filter(({ item }) => !card.isForEbooks || item.type === 3);
      return {
        entry: {
          benefitId: card.id,
          activity: activityOf(card),
          display: { key: 'shopping.card', details: { discount: String(card.faceValue) } },
          benefitUsageInfo: { resourceId: card.number, available: balanceOf(card), currentUse: 0 },
          errorMsg: lines.length ? undefined : '订单中没有适用的商品',
        },
        worth: balanceOf(card),
        lines,
        coversShipping: !card.isForEbooks,
      };
    }),
  spend: (purchase, spent) => note(SPENT, purchase, spent),
  // `payAt` tells a refund of a paid purchase from the cancelling of an unpaid one.
  giveBack: (purchase, spent) => note(purchase.orders[0]!.payAt ? REFUNDED : CANCELLED, purchase, spent),
};
