type Time = number | string | null;

export interface CouponActivity {
  id: number;
  label?: string;
  desc?: string;
  startAt?: Time;
  expiredAt?: Time;
  /** `exclusive`, `exclusiveLabel`, and `shoppingMallAvailable`, which is "false" for the partner's app only. */
  extra?: Readonly<Record<string, unknown>> | null;
}

/** Decimal texts; amounts are fen. */
export interface CouponRule {
  discount?: unknown;
  /** The threshold, as an amount or in pieces. */
  fee?: unknown;
  quantity?: unknown;
  /** 85: 15 percent off. */
  percent?: unknown;
  maxQuantity?: unknown;
  /** A fixed price. */
  amount?: unknown;
}
export interface CouponDisplay {
  key?: string;
  details?: CouponRule | null;
}

/** A coupon on offer, held, or weighed against an order. */
export interface Coupon {
  activity?: CouponActivity | null;
  display?: CouponDisplay | null;
  usedStatus?: number;
  type?: number;
  /** Its own validity, where that differs from the activity's. */
  startAt?: Time;
  expiredAt?: Time;
  extra?: { fitShop?: string } | null;
}

export const UNUSED = 0;
export const USED = 1;
export const INVALID = -1;

/** The designed page on which coupons are handed out. */
export const COUPON_CENTER = '/activity/coupons';
