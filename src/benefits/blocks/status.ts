/*
 * Turns the coupon record of a designed page into what a ticket or a card displays. One part works
 * out the state, the button's text and the claimed share; another puts the coupon's worth into
 * words. The time is passed in, so the result depends on the arguments alone.
 */
import { formatDate, formatPrice, timeOf } from '../../app/hub';
import type { CouponDisplay } from '../coupons/records';
import { rateOf, ruleOf } from '../coupons/ticket';

/** A coupon as the server sends it to a designed page. */
export interface DesignCouponActivity {
  /** The coupon can be claimed from `warmStartAt` to `warmEndAt`. */
  activity: {
    id: number;
    name?: string;
    desc?: string;
    warmStartAt?: number | null;
    warmEndAt?: number | null;
  };
  display?: CouponDisplay | null;
  remain?: { totalRemain?: number | string | null; totalUsed?: number | string | null } | null;
}

const buttonTexts = { on: '立即领取', coming: '即将开抢', off: '已抢光' };

/** `progress` is the share already claimed, in percent. */
export function getCouponStatus(
  { activity: { warmStartAt, warmEndAt }, remain }: DesignCouponActivity,
  now: number,
) {
  // The counts may come as text or null. A missing count is taken as zero, so a coupon without
  // `remain` is never `on`.
  const [left, taken] = [Number(remain?.totalRemain ?? 0), Number(remain?.totalUsed ?? 0)];
  const isOn = left > 0 && now >= timeOf(warmStartAt) && now <= timeOf(warmEndAt);
  // The start is checked first, so a coupon that has yet to open is `coming` even with none left.
  // `off` covers both sold out and past the end. `on` implies that some are left, which keeps the
  // divisor below above zero.
  const status: keyof typeof buttonTexts = now < timeOf(warmStartAt) ? 'coming' : isOn ? 'on' : 'off';
  return {
    status,
    text: buttonTexts[status],
    progress: status === 'on' ? Math.floor((taken * 100) / (taken + left)) : 0,
  };
}

export const comingText = ({ activity }: DesignCouponActivity) =>
  `敬请期待，优惠券将于${formatDate(activity.warmStartAt, 'Y.M.D h:m')}分允许领`;

const NO_THRESHOLD = '无金额门槛';

/** `figure`: the large value. `threshold`: the minimum purchase. `benefit`: the discount in words. */
export function textsOf({ display }: DesignCouponActivity) {
  const { fee, quantity, percent, discount, amount, maxQuantity } = ruleOf(display);
  const isFixedPrice = display?.key === 'quantity.fixed.price';
  function threshold() {
    if (display?.key === 'fixed.price.best') return NO_THRESHOLD;
    if (isFixedPrice) return `${formatPrice(amount)}元${quantity}件`;
    // The text `0` means that there is no minimum, while the number 0 is falsy and falls through
    // to the quantity. A fee of 10000 reads `满100`.
    if (fee) return fee === '0' ? NO_THRESHOLD : `满${formatPrice(fee, 0)}`;
    return quantity ? `满${quantity}件` : '';
  }
  const off = discount ? String(formatPrice(discount, 0)) : '';
  // With a fee of `0` the words stop at `无金额门槛`, and only the large figure gives the discount.
  const reduction = off && fee !== '0' ? `减${off}` : '';
  return {
    figure: percent ? `${rateOf(percent)}折` : off,
    threshold: threshold(),
    benefit: percent ? `享${rateOf(percent)}折` : reduction,
    limit: maxQuantity ? `最多${maxQuantity}件享受优惠` : '',
    isFixedPrice,
  };
}
