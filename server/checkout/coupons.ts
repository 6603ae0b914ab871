/*
 * Turns a user's unused, unexpired coupons into offers for a basket, and flips a coupon's used
 * status when an order spends it or gives it back. An offer that can't be used stays in the list
 * with an `errorMsg`, which keeps checkout from applying it.
 */
import type { UserCoupon } from '../../src/accounts/user-data/records';
import type { CouponBenefit } from '../../src/trade/checkout/records';
import { couponsOf } from '../accounts/coupons';
import { couponsOfShop } from '../cart/coupons';
import { shops } from '../catalogue';
import { sumOf, type Purchase, type Spent } from '../orders/book';
import type { Basket, Deduction, Offer } from './offers';

/** A shop's coupon is good for all that the shop sells, the mall's for printed books. */
function offerOf(coupon: UserCoupon, basket: Basket): Offer<CouponBenefit> {
  const { id, usedStatus: _, ...shown } = coupon;
  // No match means a mall coupon: `shop` stays undefined and the entry gets shop id 0.
  const shop = shops.find((one) =>
    couponsOfShop(one.id).some(({ activity }) => activity.id === coupon.activity.id),
  );
  const lines = basket.lines.filter(({ item }) => (shop ? item.shopId === shop.id : item.type === 2));
  const sum = sumOf(lines, ({ amount }) => amount);
  const { fee = 0, quantity = 0, discount, percent } = coupon.display.details;
  // The empty check comes first because a coupon without a minimum would otherwise pass with no
  // lines. Reaching `fee` exactly is enough.
  const obstacle = () => {
    if (!lines.length) return '订单中没有适用的商品';
    if (sum < Number(fee)) return `还差${((Number(fee) - sum) / 100).toFixed(2)}元可用`;
    return sumOf(lines, (line) => line.quantity) < Number(quantity) ? `满${quantity}件可用` : undefined;
  };
  // `percent` is the share still paid: 85 on 2000 fen saves 300. A flat `discount` may exceed
  // `sum`, and the quote caps it.
  return {
    entry: {
      ...shown,
      benefitId: id,
      activity: { ...coupon.activity, shopId: shop?.id ?? 0 },
      errorMsg: obstacle(),
    },
    worth: percent ? Math.round((sum * (100 - Number(percent))) / 100) : Number(discount),
    lines,
  };
}

const mark =
  (usedStatus: number) =>
  ({ userId }: Purchase, { benefitId }: Spent) => {
    couponsOf(`user:${userId}`).find(({ id }) => id === benefitId)!.usedStatus = usedStatus;
  };

export const couponDeduction: Deduction<CouponBenefit> = {
  offers: (basket) =>
    couponsOf(`user:${basket.userId}`)
      .filter(({ usedStatus, expiredAt = Infinity }) => usedStatus === 0 && expiredAt > Date.now())
      .map((coupon) => offerOf(coupon, basket)),
  spend: mark(1),
  giveBack: mark(0),
};
