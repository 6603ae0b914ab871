/*
 * Turns a promotion's display data into the Chinese progress text shown with it. `headText` and
 * `lineText` both choose by `display.key` and then by `satisfied`, each with its own wording, and
 * `lineText` hands gift promotions to `giftText`. Missing details or an unknown key give an empty
 * string.
 */
import { formatPercent, formatPrice, formatYuan } from '../../app/hub';
import type { CartPromotion } from '../records';

type PromotionStatus = Pick<CartPromotion, 'display' | 'satisfied'>;

/** The progress text of a mall-wide promotion, shown above its lines. */
export function headText({ display, satisfied }: PromotionStatus): string {
  const { fee, discount, quantity, percent } = display?.details ?? {};
  if (!display?.details) return '';
  const amount = formatPrice(fee);
  const saved = `（已减${formatYuan(discount)}）`;
  // A threshold by quantity wins over one by amount. A quantity of 0 leaves `pieces` undefined, so
  // the `??` below falls back to the fee.
  const pieces = quantity ? `${quantity}件` : undefined;
  switch (display.key) {
    case 'deduction':
      if (satisfied) return `活动商品已购满${pieces ?? amount}${saved}`;
      return `活动商品购满${pieces ?? formatYuan(fee)}，即可享受满减优惠`;
    case 'percent.discount':
      if (satisfied) return `活动商品已购满${pieces ?? amount}${saved}`;
      return `活动商品购满${pieces ?? amount}，即可享受${formatPercent(Number(percent))}折优惠`;
    case 'per.deduction':
      if (satisfied) return `活动商品已购满${formatYuan(fee)}${saved}`;
      return `活动商品每满${formatYuan(fee)} 减${formatYuan(discount)}`;
    case 'step.deduction':
      return satisfied
        ? `活动商品已购满${formatYuan(fee)}${saved}`
        : `活动商品购满${formatYuan(fee)}，即可享受满减优惠`;
    case 'emit.coupon':
      return satisfied
        ? `活动商品已购满${formatYuan(fee)}，订单完成后赠送优惠券`
        : `活动商品购满${formatYuan(fee)}返优惠券`;
    default:
      return '';
  }
}

export interface PromotionProgress extends PromotionStatus {
  /** The number of gifts chosen so far. */
  validGiftNum?: number | string | null;
  /** Bought with "buy now", so there is no cart to return to. */
  quickBuy?: boolean;
  /** On the confirm-order page, the text says where gifts can be changed. */
  routeName?: string;
}

function giftText({ display, satisfied, validGiftNum, quickBuy, routeName }: PromotionProgress): string {
  const { fee, quantity, limitedQuantity } = display?.details ?? {};
  // Quantity comes first here too. With neither a quantity nor a fee, or with both 0, there is no
  // threshold to tell and the whole text stays empty.
  const threshold = quantity ? `${quantity}件` : fee ? `${formatYuan(fee)}元` : '';
  if (!threshold) return '';
  const isConfirming = routeName === 'PreOrder';
  const note = isConfirming ? '，满足活动条件可在购物车更换赠品' : '';
  const limit = Number(limitedQuantity ?? 0);
  if (!satisfied) return `活动商品购满${threshold}，可领取赠品${limit}件${note}`;
  // The count may arrive as a string, and the strict comparison with `limit` below needs numbers.
  const taken = Number(validGiftNum ?? 0);
  // With a limit of 3, 3 taken reads as all taken, 2 taken leaves 3 - 2 = 1, and 0 taken shows the
  // full limit, or the way back to the cart when confirming an order that came from it.
  const gifts = () => {
    if (taken === limit) return `您已领取赠品${limit}件`;
    if (taken) return `您已领取赠品${taken}件，还能领取${limit - taken}件`;
    return isConfirming && !quickBuy ? '您可以返回购物车领取赠品' : `可领取赠品${limit}件`;
  };
  return `活动商品已购满${threshold}，${gifts()}${note}`;
}

/** The progress text of a shop's promotion, shown above its lines. */
export function lineText(promotion: PromotionProgress): string {
  const { display, satisfied } = promotion;
  const { fee, discount, quantity, percent } = display?.details ?? {};
  if (!display?.details) return '';
  const amount = formatYuan(fee);
  const less = formatYuan(discount);
  const threshold = quantity ? `${quantity}件` : amount;
  const reached = `活动商品已购满${threshold}（已减${less}）`;
  switch (display.key) {
    case 'deduction':
      return satisfied ? reached : `活动商品购满${threshold}，即可享受满减优惠`;
    case 'per.deduction':
      return satisfied ? reached : `活动商品每满${amount}减${less}`;
    case 'step.deduction':
      return satisfied ? reached : `活动商品满${amount}，即可享受满减优惠`;
    case 'percent.discount': {
      // Without a percentage there is no rate to offer. Once satisfied, the text tells the amount
      // saved instead and doesn't use the rate.
      if (!percent && !satisfied) return '';
      // A 折 is a tenth of the price still to pay: 85 gives 8.5折 and 80 gives 8.0折.
      const rate = `${(Number(percent) / 10).toFixed(1)}折`;
      if (quantity)
        return satisfied ? `活动商品已购${threshold}（已减${less}）` : `活动商品满${threshold}享${rate}`;
      if (!fee) return '';
      return satisfied ? reached : `活动商品购满${amount}享${rate}`;
    }
    case 'emit.coupon':
      return satisfied ? `活动商品已购满${amount}，订单完成后赠送优惠券` : `活动商品购满${amount}返优惠券`;
    case 'emit.free.gift':
      return giftText(promotion);
    default:
      return '';
  }
}
