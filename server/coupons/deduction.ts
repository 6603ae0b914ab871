/*
 * Works out what each unused coupon of a user is worth for a basket, and flips its status when a
 * purchase spends it or gives it back. Coupons that do not apply are still offered, with the
 * obstacle as their errorMsg.
 */
import type { UserCoupon } from '../../src/accounts/user-data/records';
import { UNUSED, USED } from '../../src/benefits/coupons/records';
import type { CouponBenefit } from '../../src/trade/checkout/records';
import type { Basket, Deduction, Offer } from '../checkout/offers';
import { sumOf } from '../core/lists';
import { type Purchase, type Spent } from '../orders/book';
import { findActivity } from './activities';
import { couponsOf } from './held';

function offerFor(coupon: UserCoupon, basket: Basket): Offer<CouponBenefit> {
  const { id, usedStatus: _, ...shown } = coupon;
  // An activity must stay in the table as long as anyone holds its coupon, or this lookup fails.
  const { scope } = findActivity(coupon.activity.id)!;
  const lines = basket.lines.filter(({ item }) => scope.covers(item));
  const sum = sumOf(lines, ({ amount }) => amount);
  // A coupon has either a fee or a quantity as its threshold. The missing one becomes 0, which any
  // sum reaches.
  const { fee = 0, quantity = 0, discount, percent } = coupon.display.details;
  const obstacle = () => {
    if (!lines.length) return '订单中没有适用的商品';
    if (sum < Number(fee)) return `还差${((Number(fee) - sum) / 100).toFixed(2)}元可用`;
    return sumOf(lines, (line) => line.quantity) < Number(quantity) ? `满${quantity}件可用` : undefined;
  };
  return {
    entry: {
      ...shown,
      benefitId: id,
      activity: { ...coupon.activity, shopId: scope.shopId ?? 0 },
      errorMsg: obstacle(),
    },
    worth: percent ? Math.round((sum * (100 - Number(percent))) / 100) : Number(discount),
    lines,
  };
}

const mark =
  (usedStatus: number) =>
  ({ userId }: Purchase, { benefitId }: Spent) => {
    // Throws if the purchaser's list no longer has the coupon.
    couponsOf(`user:${userId}`).find(({ id }) => id === benefitId)!.usedStatus = usedStatus;
  };

export const couponDeduction: Deduction<CouponBenefit> = {
  offers: (basket) =>
    couponsOf(`user:${basket.userId}`)
      .filter(({ usedStatus }) => usedStatus === UNUSED)
      .map((coupon) => offerFor(coupon, basket)),
  spend: mark(USED),
  giveBack: mark(UNUSED),
};
