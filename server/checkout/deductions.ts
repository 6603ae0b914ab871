import type { CouponBenefit, GiftCardBenefit } from '../../src/trade/checkout/records';
import { couponDeduction } from '../coupons/deduction';
import { cardDeduction } from '../gift-cards/deduction';
import type { Deduction } from './offers';

/** An order takes one coupon, then any number of gift cards. */
export const deductions: { coupon: Deduction<CouponBenefit>; card: Deduction<GiftCardBenefit> } = {
  coupon: couponDeduction,
  card: cardDeduction,
};
