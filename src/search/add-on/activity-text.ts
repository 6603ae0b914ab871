/*
 * Turns a promotion's key and details into one line of text: what was gained if the cart
 * qualifies, otherwise what is still missing. Amounts come in fen and are shown in yuan.
 */
import { formatPercent, formatPrice } from '../../app/hub';
import type { PartialCart } from '../../trade/records';

/** The text for what is missing to qualify for a promotion. The cart uses its own wording. */
export function generateBottomActivityText({
  promotion,
  summaryRealPrice,
  checkedItems,
}: PartialCart): string {
  if (!promotion?.display) return '';
  const { satisfied, display } = promotion;
  const { fee, quantity, discount, percent } = display.details ?? {};
  const saved = `已减${formatPrice(discount)}元`;
  const amountLeft = `还差${formatPrice(Math.abs(summaryRealPrice - Number(fee)))}元`;
  // A quantity takes precedence over an amount: 3 required with 1 checked gives "还差2件". The keys
  // `per.deduction` and `step.deduction` bypass this and use the amount even when a quantity is
  // given.
  const left = quantity ? `还差${quantity - checkedItems}件` : amountLeft;
  switch (display.key) {
    case 'per.deduction':
      return satisfied ? `满足条件，${saved}` : `${amountLeft}，即可享受每满减优惠`;
    case 'step.deduction':
      return satisfied ? `满足条件，${saved}` : `${amountLeft}，即可享受阶梯满减优惠`;
    case 'deduction':
      return satisfied ? `满足条件，${saved}` : `${left}，即可享受满减优惠`;
    case 'percent.discount':
      return satisfied
        ? `满足条件，已打${formatPercent(Number(percent))}折，${saved}`
        : `${left}，即可享受${quantity ? '满件折' : '满额折'}优惠`;
    case 'emit.free.gift':
      return satisfied ? '满足条件，可选赠品' : `${left}，即可领取赠品`;
    case 'emit.coupon':
      return `${satisfied ? '满足条件' : left}，订单完成后赠送优惠券`;
    // An unknown kind of promotion shows no text.
    default:
      return '';
  }
}
