import { YUAN_SIGN, couponAnalytics, formatPrice, numberOf, timeOf } from '../../app/hub';
import { UNUSED, type Coupon, type CouponDisplay, type CouponRule } from './records';

/** The rule's values as texts, without those that the server left empty. Only a threshold or a price can be "0". */
export const ruleOf = (display: CouponDisplay | null | undefined): { [Name in keyof CouponRule]?: string } =>
  Object.fromEntries(
    Object.entries(display?.details ?? {}).flatMap(([name, value]) =>
      value && (value !== '0' || name === 'fee' || name === 'amount') ? [[name, String(value)]] : [],
    ),
  );

/** 85 reads "8.5", 80 reads "8.0". */
export const rateOf = (percent: string) => (Number(percent) / 10).toFixed(1);

const WHOLE_YUAN_FROM_FEN = 10_000;
const decimalsOf = (fen: string | undefined) => (Number(fen) >= WHOLE_YUAN_FROM_FEN ? 0 : 2);

export interface TicketValue {
  sign?: string;
  figure: string;
  unit?: '折';
  rules: string[];
}

/** The texts on the left part of a ticket. */
export function valueOf({ activity, display, type }: Coupon): TicketValue {
  const { discount, fee, quantity, percent, maxQuantity, amount = '0' } = ruleOf(display);
  const money = (fen: string, decimals: number, rule: unknown): TicketValue => ({
    sign: YUAN_SIGN,
    figure: String(formatPrice(fen, decimals)),
    rules: rule ? [String(rule)] : [],
  });
  if (activity?.extra?.exclusive)
    return money(discount ?? amount, decimalsOf(discount), activity.extra.exclusiveLabel);
  if (discount)
    return money(
      discount,
      decimalsOf(discount),
      couponAnalytics({ conditionFee: fee }, type, decimalsOf(fee)),
    );
  if (display?.key === 'fixed.price.best') return { figure: '抵扣券', rules: [] };
  if (display?.key === 'quantity.fixed.price') return money(amount, 2, quantity && `${quantity}件`);
  const rules = [
    couponAnalytics({ conditionFee: fee, conditionQuantity: quantity }, undefined, decimalsOf(fee)),
    maxQuantity ? `最多${maxQuantity}件享受优惠` : '',
  ];
  return { figure: percent ? rateOf(percent) : '0', unit: '折', rules: rules.filter(Boolean) };
}

/** A ticket in one line, for assistive tech. */
export function ticketName(coupon: Coupon) {
  const { sign = '', figure, unit = '', rules } = valueOf(coupon);
  return [coupon.activity?.desc, sign + figure + unit, ...rules].filter(Boolean).join('，');
}

/** A coupon without a start is valid from the beginning. */
export const isInValidPeriod = ({ activity }: Coupon, now: number) => !(now < timeOf(activity?.startAt));

export interface TicketContext {
  /** Expiry is checked against this time; the start is checked against the device's clock. */
  currentTime?: number | Date;
  canSelected?: boolean;
  /** Why the coupon can't be used on the order. */
  errorMsg?: string;
}

/** The server's status for a coupon that is shown as usable regardless of its dates. */
const SHOWN_USABLE = 9;

export function appearanceOf(coupon: Coupon & TicketContext, now: number): 'normal' | 'inactive' | 'gray' {
  const { currentTime, canSelected, errorMsg } = coupon;
  const usedStatus = numberOf(coupon.usedStatus);
  if (errorMsg) return 'inactive';
  if (canSelected) return 'normal';
  const isRunning = Number(currentTime) < timeOf(coupon.expiredAt ?? coupon.activity?.expiredAt);
  if (isRunning || usedStatus === UNUSED) return isInValidPeriod(coupon, now) ? 'normal' : 'inactive';
  return usedStatus === SHOWN_USABLE ? 'normal' : 'gray';
}
