/*
 * Answers the coupon requests (listing, looking up activities, claiming, redeeming a code) and
 * hands out reward coupons for finished orders. Coupons given here go through `giveCoupon`, which
 * applies the limits, so the handlers mainly turn a failure into a `Refusal`. The reward pass in
 * `onCall` keeps a set of order ids it has already weighed, so repeated calls don't reward the
 * same order again.
 */
import { INVALID, UNUSED, USED } from '../../src/benefits/coupons/records';
import { promotions } from '../cart/promotions';
import { Refusal } from '../core/answer';
import type { Hooks } from '../core/call';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { owned, state } from '../core/state';
import { allPurchases, STATUS, totalsOf } from '../orders/book';
import { couponsOfShop, findActivity, offerOf } from './activities';
import { grabRoutes } from './grab';
import { couponsOf, giveCoupon, obstacleTo } from './held';

const EXCHANGE_ACTIVITY_ID = 505;
const REWARD_ACTIVITY_ID = 506;

const redeemedCodes = owned('redeemed codes', (): string[] => []);

const ownRoutes = defineRoutes({
  'GET /api/promotion/userCoupon/paging': (call) => {
    // `toReversed` makes a copy, so the page shows the newest first while the stored list stays
    // oldest first.
    const coupons = couponsOf(call.needOwner()).toReversed();
    // The page and the three counts filter the same full list, so the counts don't depend on the
    // page asked for. A missing or non-numeric status falls back to UNUSED.
    const having = (status: number) => coupons.filter(({ usedStatus }) => usedStatus === status);
    return {
      detail: pageOf(having(Number(call.query.usedStatus) || UNUSED), call.query),
      availableCount: having(UNUSED).length,
      usedCount: having(USED).length,
      expiredCount: having(INVALID).length,
    };
  },
  'GET /api/promotion/userCoupon/findCouponActivity': ({ query: { activityIds = '' } }) =>
    activityIds
      .split(',')
      .flatMap((id) => findActivity(id) ?? [])
      .map(offerOf),
  'GET /api/coupon/shop': ({ query }) => (query.shopIds ?? '').split(',').map(Number).flatMap(couponsOfShop),
  'POST /api/promotion/userCoupon/obtain/': (call) => {
    const owner = call.needOwner();
    // Every id is checked before a coupon is given, so one unknown activity, or one that isn't
    // open, refuses the whole request with nothing issued.
    const wanted = [...new Set(String(call.query.activityId).split(',').map(findActivity))].map(
      (activity) => {
        if (activity?.way !== 'open') throw new Refusal(404, '活动不存在');
        return activity;
      },
    );
    // Blocked activities are skipped as long as one can be claimed. If none can, the error is the
    // obstacle of the first one asked for.
    const free = wanted.filter((activity) => !obstacleTo(owner, activity));
    if (!free.length) throw new Refusal(400, obstacleTo(owner, wanted[0]!)!);
    // Gives a coupon for each free activity, though the answer holds just the first coupon's id.
    const [first] = free.map(({ id }) => giveCoupon(owner, id)!);
    return { id: first!.id };
  },
  /** Each user can redeem a code once: any 16 digits that end in 2026. */
  'POST /api/promotion/userCoupon/exchange': (call) => {
    const owner = call.needOwner();
    const code = String(call.body().resourceCode);
    if (!/^\d{12}2026$/.test(code)) throw new Refusal(400, '兑换码无效');
    if (redeemedCodes(owner).includes(code)) throw new Refusal(400, '兑换码已被使用');
    if (!giveCoupon(owner, EXCHANGE_ACTIVITY_ID)) throw new Refusal(400, '优惠券已领完');
    // Recorded after the coupon is given, so a code refused for lack of coupons can be tried
    // again.
    redeemedCodes(owner).push(code);
    return true;
  },
});

export const routes = { ...ownRoutes, ...grabRoutes };
export { onLogin } from './grab';

/** Gives the reward coupon for each completed order that meets its shop's promotion. */
export const onCall: Hooks['onCall'] = () => {
  const checkedOrders = state('orders weighed for coupons', () => new Set<number>());
  for (const order of allPurchases().flatMap(({ orders }) => orders)) {
    if (order.status !== STATUS.done || checkedOrders.has(order.id)) continue;
    // Marked before the rules are tested, so an order that earns nothing isn't weighed again.
    // Orders not yet done are skipped unmarked and get their turn once completed.
    checkedOrders.add(order.id);
    const isEarned = promotions.some(
      ({ shopId, rule }) =>
        shopId === order.shopId && rule.key === 'emit.coupon' && totalsOf(order).totalFee >= rule.fee,
    );
    if (isEarned && order.bizCode === 'on_olpay_express')
      giveCoupon(`user:${order.userId}`, REWARD_ACTIVITY_ID);
  }
};
