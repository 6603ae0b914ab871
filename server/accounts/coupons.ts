/*
 * Keeps a list of coupons for each user, pages through it by status and adds a coupon when a code
 * is redeemed. The lists are built on first use from offers whose dates count from that moment,
 * and just one user starts with coupons. Statuses are 0 for usable, 1 for used and -1 for expired;
 * they are set by hand and don't follow from the dates.
 */
import type { UserCoupon } from '../../src/accounts/user-data/records';
import { Refusal } from '../core/answer';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { pageOf } from '../core/page';
import { needPerson } from './people';

const DAY_MS = 24 * 3600_000;

interface Offer {
  id: number;
  label: string;
  desc: string;
  key: string;
  details: Record<string, string>;
  /** Days from now. */
  from: number;
  /**
   * A negative number lies in the past: from -90 to -30 is an offer that ended 30 days ago.
   */
  to: number;
}

/**
 * The coupon and its activity get the same period, while the activity's id is shifted by 500, so
 * coupon 1 belongs to activity 501.
 */
const couponOf = ({ id, label, desc, key, details, from, to }: Offer, usedStatus: number): UserCoupon => ({
  id,
  usedStatus,
  type: 1,
  startAt: Date.now() + from * DAY_MS,
  expiredAt: Date.now() + to * DAY_MS,
  extra: { fitShop: '全场自营图书可用' },
  activity: {
    id: 500 + id,
    label,
    desc,
    startAt: Date.now() + from * DAY_MS,
    expiredAt: Date.now() + to * DAY_MS,
  },
  display: { key, details },
});

/**
 * The amounts become strings, as the details hold nothing else. 2000 and 10000 mean 20 yuan off
 * from 100 yuan.
 */
const reduce = (discount: number, fee: number) => ({ discount: String(discount), fee: String(fee) });

/** What a user holds. Money is in fen. */
export const couponsOf = owned('coupons', (owner): UserCoupon[] =>
  owner === 'user:1001'
    ? [
        couponOf(
          {
            id: 1,
            label: '满减',
            desc: '图书满100减20',
            key: 'fee.discount',
            details: reduce(2000, 10_000),
            from: -3,
            to: 27,
          },
          0,
        ),
        couponOf(
          {
            id: 2,
            label: '折扣',
            desc: '文学图书满2件85折',
            key: 'quantity.percent',
            details: { percent: '85', quantity: '2' },
            from: -1,
            to: 14,
          },
          0,
        ),
        couponOf(
          {
            id: 3,
            label: '满减',
            desc: '新人满50减10',
            key: 'fee.discount',
            details: reduce(1000, 5000),
            from: -40,
            to: 20,
          },
          1,
        ),
        couponOf(
          {
            id: 4,
            label: '满减',
            desc: '春日书单满80减8',
            key: 'fee.discount',
            details: reduce(800, 8000),
            from: -90,
            to: -30,
          },
          -1,
        ),
      ]
    : [],
);

export const couponRoutes = defineRoutes({
  'GET /api/promotion/userCoupon/paging': (call) => {
    const coupons = couponsOf(`user:${needPerson(call).id}`);
    // Also gives the three counts, which cover the whole list and not just the page. A status that
    // is absent or no number is read as 0.
    const having = (status: number) => coupons.filter(({ usedStatus }) => usedStatus === status);
    return {
      detail: pageOf(having(Number(call.query.usedStatus) || 0), call.query),
      availableCount: having(0).length,
      usedCount: having(1).length,
      expiredCount: having(-1).length,
    };
  },
  /** Each user can redeem a code once: any 16 digits that end in 2026. */
  'POST /api/promotion/userCoupon/exchange': (call) => {
    // The new coupon is saved by changing this array in place, so it has to be the stored list and
    // not a copy.
    const coupons = couponsOf(`user:${needPerson(call).id}`);
    const code = String(call.body().resourceCode);
    // For example, 1234567890122026 passes, but the same digits with spaces do not. An absent code
    // becomes the word undefined and fails too.
    if (!/^\d{12}2026$/.test(code)) throw new Refusal(400, '兑换码无效');
    // Redeemed coupons carry their code in the activity, so this list itself is the record of used
    // codes.
    if (coupons.some(({ activity }) => activity.code === code)) throw new Refusal(400, '兑换码已被使用');
    // The 0 covers an empty list, where the first id is 1. After the four initial coupons it is 5.
    const id = Math.max(0, ...coupons.map((coupon) => coupon.id)) + 1;
    const offer = {
      id,
      label: '兑换',
      desc: '兑换券满60减12',
      key: 'fee.discount',
      details: reduce(1200, 6000),
      from: 0,
      to: 30,
    };
    const coupon = couponOf(offer, 0);
    coupons.unshift({ ...coupon, activity: { ...coupon.activity, code } });
    return true;
  },
});
