/*
 * Keeps the coupons that each owner holds and decides whether another may be issued. An issue runs
 * through `obstacleTo`, then raises the activity's handed-out count, then appends a record that
 * `couponOf` builds from the activity's offer. Expiry is applied lazily: a coupon past its end
 * keeps its UNUSED status until `couponsOf` is next called for that owner.
 */
import type { UserCoupon } from '../../src/accounts/user-data/records';
import { INVALID, UNUSED, USED } from '../../src/benefits/coupons/records';
import { counter, type Owner } from '../core/state';
import { DAY_MS } from '../core/time';
import { seededList } from '../stand-in/shoppers';
import { findActivity, handedOut, leftOf, offerOf, windowOf, type CouponActivity } from './activities';

/**
 * Both dates move back by the same number of days, so the period keeps its length.
 */
function couponOf(id: number, one: CouponActivity, daysAgo = 0, usedStatus = UNUSED): UserCoupon {
  const { activity, display } = offerOf(one);
  const period = {
    startAt: activity.startAt - daysAgo * DAY_MS,
    expiredAt: activity.expiredAt - daysAgo * DAY_MS,
  };
  const extra = { fitShop: one.scope.text };
  // `period` is spread after `activity`, so the nested copy carries the shifted dates too, while
  // the activity's own object keeps its dates.
  return { id, usedStatus, type: 1, ...period, extra, activity: { ...activity, ...period }, display };
}

const held = seededList('coupons', (): UserCoupon[] => [
  couponOf(1, findActivity(501)!, 3),
  couponOf(2, findActivity(502)!, 16),
  couponOf(3, findActivity(503)!, 20, USED),
  couponOf(4, findActivity(504)!, 90),
]);
const nextId = counter('coupon', 100);

/** An owner's coupons, the oldest first. Also marks the expired ones as invalid. */
export function couponsOf(owner: Owner): UserCoupon[] {
  for (const coupon of held(owner))
    if (coupon.usedStatus === UNUSED && coupon.expiredAt! < Date.now()) coupon.usedStatus = INVALID;
  return held(owner);
}

/**
 * Counts used and expired coupons as well, so neither frees a place under the activity's limit.
 */
export const countHeld = (owner: Owner, { id }: CouponActivity) =>
  held(owner).filter(({ activity }) => activity.id === id).length;

/** The error message if this owner can't get the coupon now. */
export function obstacleTo(owner: Owner, one: CouponActivity): string | undefined {
  if (countHeld(owner, one) >= one.limit) return '您已领取过该优惠券';
  if (windowOf(one).warmStartAt > Date.now()) return '还没到领取时间';
  return leftOf(one) > 0 ? undefined : '优惠券已领完';
}

/** Gives the owner a coupon. Returns undefined if `obstacleTo` forbids it. */
export function giveCoupon(owner: Owner, activityId: number): UserCoupon | undefined {
  const one = findActivity(activityId)!;
  // The reason is dropped here; a caller that wants to show it asks `obstacleTo` itself.
  if (obstacleTo(owner, one)) return undefined;
  handedOut(one).count += 1;
  const coupon = couponOf(nextId(), one);
  held(owner).push(coupon);
  return coupon;
}
