import type { WantedLine } from '../../src/trade/checkout/records';
import type { PromotionDisplay } from '../../src/trade/records';
import { lineOf, priced, type PricingContext } from '../cart/lines';
import { isMallPromotion, outcomeOf, type Promotion } from '../cart/promotions';
import { kinds } from '../cart/render';
import { isDigital, skuOf } from '../cart/storage';
import { findItem, itemNamed, stockLeft, type Item } from '../catalogue';
import { activityOf } from '../catalogue/activities';
import { Refusal } from '../core/answer';
import { groupedBy, sumOf } from '../core/lists';
import { ownedItems } from '../items/owned';
import { type OrderLine } from '../orders/book';
import { isSoldInStores } from '../stores/stores';
import type { PickupStore } from './pickup';

/** A line of an order that isn't placed yet. */
export interface QuoteLine extends Omit<OrderLine, 'id' | 'status'> {
  item: Item;
  /** The shop whose order gets this line. For a gift, the shop of the lines that earned it. */
  shopId: number;
  /** The unit price before any price drop. */
  salePrice: number;
  /** The largest quantity that can be bought. */
  maxQuantity: number;
  promotion?: Promotion;
}
export interface Obstacle {
  content: string;
  /** "1": the line could be delivered to a different address. */
  operation?: '1';
}
export type Outcomes = Map<Promotion, { satisfied: boolean; display: PromotionDisplay }>;

export const GIFT_TAG = 'emitFreeGift';

/** Splits an amount in proportion to the weights. The shares add up exactly, and none exceeds its weight. */
export function shareOut(amount: number, weights: readonly number[]): number[] {
  let rest = amount;
  let restWeight = sumOf(weights, (weight) => weight);
  return weights.map((weight) => {
    const share = restWeight ? Math.round((rest * weight) / restWeight) : 0;
    rest -= share;
    restWeight -= weight;
    return share;
  });
}

/** Prices a line with the cart's own code, so that cart and checkout agree. */
export function quoteLine(wanted: WantedLine, context: PricingContext, store?: PickupStore): QuoteLine {
  const [itemId, skuId, quantity] = [Number(wanted.itemId), Number(wanted.skuId), Number(wanted.quantity)];
  const item = findItem(itemId);
  const sku = item && skuOf(item, skuId);
  if (!sku) throw new Refusal(400, '商品不存在');
  if (!Number.isSafeInteger(quantity) || quantity < 1) throw new Refusal(400, '数量有误');
  const promotionId = Number(wanted.shopActivityId);
  const line = priced({ id: 0, itemId, skuId, quantity, checked: true, promotionId }, { ...context, store });
  const { skuImageUrl, skuAttributes, price } = lineOf(line);
  return {
    item,
    itemId,
    skuId,
    quantity,
    shopId: item.shopId,
    type: item.type,
    name: item.name,
    image: skuImageUrl,
    attrs: Object.entries(skuAttributes ?? {}).map(([attrKey, attrVal]) => ({ attrKey, attrVal })),
    unitPrice: line.unit,
    salePrice: price.unitOriginalPrice,
    maxQuantity: line.maxQuantity,
    promotion: line.applied,
    isGift: false,
    shopDiscount: 0,
    platformDiscount: 0,
    benefitDiscount: 0,
  };
}

/** Distributes each promotion's discount over its lines. */
export function applyPromotions(lines: readonly QuoteLine[]): Outcomes {
  const outcomes: Outcomes = new Map();
  for (const [promotion, group] of groupedBy(lines, (line) => line.promotion)) {
    if (!promotion) continue;
    const amounts = group.map(({ unitPrice, quantity }) => unitPrice * quantity);
    const pieces = sumOf(group, ({ quantity }) => quantity);
    const outcome = outcomeOf(promotion.rule, sumOf(amounts, Number), pieces);
    const bearer = isMallPromotion(promotion) ? 'platformDiscount' : 'shopDiscount';
    shareOut(outcome.saving, amounts).forEach((share, at) => (group[at]![bearer] += share));
    outcomes.set(promotion, outcome);
  }
  return outcomes;
}

/** The requested gifts that the lines have earned and that are in stock. */
export function earnedGifts(
  gifts: readonly QuoteLine[],
  lines: readonly QuoteLine[],
  outcomes: Outcomes,
): QuoteLine[] {
  return [...outcomes].flatMap(([promotion, { satisfied }]) => {
    const { rule } = promotion;
    if (rule.key !== 'emit.free.gift' || !satisfied) return [];
    const isLeft = ({ skuId, maxQuantity }: QuoteLine) =>
      maxQuantity > sumOf(lines, (line) => (line.skuId === skuId ? line.quantity : 0));
    return rule.gifts
      .flatMap((name) => gifts.find(({ item }) => item === itemNamed(name)) ?? [])
      .filter(isLeft)
      .slice(0, rule.limit)
      .map((gift) => ({
        ...gift,
        promotion,
        shopId: promotion.shopId!,
        isGift: true,
        quantity: 1,
        unitPrice: 0,
      }));
  });
}

function obstacleOfLine(line: QuoteLine, userId: number, isInStore: boolean): Obstacle | undefined {
  const { item, quantity, maxQuantity } = line;
  const sku = skuOf(item, line.skuId)!;
  const about = (text: string) => ({ content: `“${item.name}”${text}` });
  if (item.status !== 1 || !sku.enabled) return about('已下架');
  if (isInStore && !isSoldInStores(item)) return about('不在门店销售');
  if (isDigital(item) && ownedItems(`user:${userId}`).includes(item.id)) return about('您已购买过');
  const activity = activityOf(item);
  if (activity?.code === 'presell' && activity.startAt > Date.now()) return about('的预售尚未开始');
  if (quantity <= maxQuantity) return undefined;
  if (maxQuantity) return about(`库存不足，最多可买${maxQuantity}件`);
  return stockLeft(sku) && !isInStore ? { ...about('在该地区无货'), operation: '1' } : about('已售罄');
}

/** The reason, if any, why these lines can't be ordered or can't be ordered together. */
export function obstacleOf(lines: readonly QuoteLine[], userId: number, isInStore: boolean) {
  const isAlone = ({ item }: QuoteLine) => item.type === 4 || activityOf(item)?.code === 'presell';
  if (new Set(lines.map(({ skuId }) => skuId)).size < lines.length) throw new Refusal(400, '商品重复');
  if (new Set(lines.map(({ type }) => kinds[type])).size > 1 || (lines.length > 1 && lines.some(isAlone)))
    return { content: '这些商品需要分开结算' };
  return lines.map((line) => obstacleOfLine(line, userId, isInStore)).find(Boolean);
}
