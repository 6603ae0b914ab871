import type { CouponOffer } from '../../src/trade/records';
import { couponsOf } from '../accounts/coupons';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';

const DAY_MS = 24 * 3600_000;

/** 满减 of single shops, in yuan: shop, threshold, reduction. */
const offers: [shopId: number, fee: number, discount: number][] = [
  [2, 80, 8],
  [4, 100, 12],
  [6, 60, 5],
  [13, 120, 15],
];

const offerOf = ([shopId, fee, discount]: (typeof offers)[number]): CouponOffer => {
  const today = Math.floor(Date.now() / DAY_MS) * DAY_MS;
  return {
    activity: {
      id: 600 + shopId,
      label: '满减',
      desc: `本店商品满${fee}元减${discount}元`,
      startAt: today,
      expiredAt: today + 30 * DAY_MS,
    },
    display: { key: 'fee.discount', details: { fee: String(fee * 100), discount: String(discount * 100) } },
  };
};

/** What a shop hands out; the same list whoever asks, since the app marks what it has just received. */
export const couponsOfShop = (shopId: number): CouponOffer[] =>
  offers.filter(([id]) => id === shopId).map(offerOf);

/** Each user can claim a coupon once; a second claim returns nothing. */
function obtain(call: Call<never>) {
  const { id } = call.needUser();
  const wanted = Number(call.query.activityId);
  const offer = offers.map(offerOf).find(({ activity }) => activity.id === wanted);
  if (!offer) throw new Refusal(404, '优惠券已领完');
  const coupons = couponsOf(`user:${id}`);
  if (coupons.some(({ activity }) => activity.id === wanted)) return null;
  const { startAt, expiredAt } = offer.activity;
  const next = Math.max(0, ...coupons.map((coupon) => coupon.id)) + 1;
  coupons.unshift({
    ...offer,
    activity: { ...offer.activity },
    display: { key: offer.display.key, details: { ...offer.display.details } },
    id: next,
    usedStatus: 0,
    type: 1,
    startAt,
    expiredAt,
  });
  return { id: next };
}

export const couponRoutes = defineRoutes({ 'POST /api/promotion/userCoupon/obtain/': obtain });
