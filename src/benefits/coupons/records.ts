type Time = number | string | null;

export interface CouponActivity {
  id: number;
  label?: string;
  desc?: string;
  startAt?: Time;
  expiredAt?: Time;
  /**
   * Holds `exclusive`, `exclusiveLabel` and `shoppingMallAvailable` ("false": valid only in the partner's
   * app).
   */
  extra?: Readonly<Record<string, unknown>> | null;
}

/** The values are decimal strings; amounts are in fen. */
export interface CouponRule {
  discount?: unknown;
  /** The threshold, as an amount (`fee`) or a number of items (`quantity`). */
  fee?: unknown;
  quantity?: unknown;
  /** 85 means 15 percent off. */
  percent?: unknown;
  maxQuantity?: unknown;
  /** A fixed price. */
  amount?: unknown;
}
export interface CouponDisplay {
  key?: string;
  details?: CouponRule | null;
}

/** A coupon that can be claimed, is held by the user, or is a candidate for an order. */
export interface Coupon {
  activity?: CouponActivity | null;
  display?: CouponDisplay | null;
  usedStatus?: number | string | null;
  type?: number;
  /** The coupon's own validity period, if it differs from the activity's. */
  startAt?: Time;
  expiredAt?: Time;
  extra?: { fitShop?: string } | null;
}

export const UNUSED = 0;
export const USED = 1;
export const INVALID = -1;

/** The designed page for claiming coupons. */
export const COUPON_CENTER = '/activity/coupons';
