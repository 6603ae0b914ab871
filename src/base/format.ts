/**
 * Multiplies by 10 to the power of `places` through the exponent, avoiding float errors that would round 1.005 down.
 */
const shifted = (value: number, places: number) => {
  const [digits, exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/** Shown for a number that the server didn't send. */
const MISSING = '--';

/** Whether the value is a number or a numeric string. */
export const isNumber = (value: unknown) => value !== null && value !== '' && Number.isFinite(Number(value));

/** A number, however the server has sent it. */
export const numberOf = (value: unknown) => (isNumber(value) ? Number(value) : undefined);

/**
 * Formats fen as yuan, without a currency sign, rounding halves away from zero. Zero and '' are returned unchanged.
 */
export function formatPrice(amount: number | string | null | undefined, decimals = 2): string | number {
  if (!isNumber(amount)) return amount === '' ? amount : MISSING;
  const fen = Number(amount);
  if (fen === 0) return amount!;
  const places = decimals < 0 ? 2 : decimals;
  const rounded = shifted(Math.round(shifted(Math.abs(fen), places - 2)), -places);
  return (fen < 0 ? '-' : '') + rounded.toFixed(places);
}

export const YUAN_SIGN = '¥';

/** An amount in fen with the currency sign: "¥23.00", and "¥0". For a price that can be free, see `priceText`. */
export const formatYuan = (amount: Parameters<typeof formatPrice>[0], decimals?: number) =>
  YUAN_SIGN + formatPrice(amount === '' ? null : amount, decimals);

/** A percentage as the number before "折": 85 gives "8.5", 80 gives "8". */
export const formatPercent = (percent: number) =>
  isNumber(percent) ? (percent / 10).toFixed(percent % 10 === 0 ? 0 : 1) : MISSING;

export interface CouponThreshold {
  per?: number | string | null;
  conditionFee?: number | string | null;
  conditionQuantity?: number | string | null;
}
const freeShipping = 20;

/** Makes the text of a coupon's condition, such as "满99元可用". Despite its name, it tracks nothing. */
export function couponAnalytics(
  { per, conditionFee, conditionQuantity }: CouponThreshold,
  type?: number | string,
  decimals = 0,
): string {
  if (Number(per ?? 0)) return `每满${formatPrice(per, decimals)}元可用`;
  if (conditionFee !== null && conditionFee !== undefined) {
    const fee = Number(conditionFee);
    if (fee) return `满${formatPrice(fee, decimals)}元可用`;
    return Number(type) === freeShipping ? '包邮' : '无金额门槛';
  }
  return Number(conditionQuantity ?? 0) ? `满${conditionQuantity}件可用` : '';
}
