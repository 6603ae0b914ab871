/*
 * Turns stored cart lines into priced lines, and those into the shape sent to the client. `priced`
 * joins a line with its catalogue item, price, buying limit and promotions under a
 * `PricingContext`, and `lineOf` formats the result without looking prices or stock up again.
 * Amounts are in fen. Nothing here writes to the stored line, so a new price or stock level shows
 * up on the next render.
 */
import type { CartLine } from '../../src/trade/records';
import { stockLeft, findItem, type Item, type Sku } from '../catalogue';
import { activityOf, dropPriceOf } from '../catalogue/activities';
import { stockIn } from '../items/detail';
import { skuPicture } from '../items/variants';
import { isDigital, maxQuantityOf, skuOf, type StoredLine } from './storage';
import { isMallPromotion, promotionsOf, type Promotion } from './promotions';

/** What prices and stock depend on, apart from the cart itself. */
export interface PricingContext {
  provinceId: number;
  /** Ebooks and courses have different prices on iOS, because of the App Store's price tiers. */
  isIOS: boolean;
  /** Set when buying in a physical store: its own stock applies, and the mall's promotions don't. */
  store?: { stockOf(sku: Sku): number };
}

/**
 * Without a matching SKU the store can't be asked, so this falls back to `stockIn` even in a
 * store.
 */
const stockFor = (item: Item, sku: Sku | undefined, { provinceId, store }: PricingContext) =>
  store && sku ? store.stockOf(sku) : stockIn(item, sku, provinceId);

export const bizCodes: Record<Item['type'], string> = {
  1: 'cart_qmbk_online.cart_line_normal',
  2: 'cart_qmbk_online.cart_line_normal',
  3: 'cart_qmbk_ereader.cart_line_ebook',
  4: 'cart_qmbk_online.cart_line_normal',
  5: 'cart_qmbk_mix.cart_line_course',
  6: 'cart_qmbk_shopping-card.cart_line_entity-card',
  7: 'cart_qmbk_shopping-card.cart_line_virtual-card',
};
/** A stored line with its current catalogue data. */
export interface Priced {
  kept: StoredLine;
  item: Item;
  sku: Sku | undefined;
  unit: number;
  maxQuantity: number;
  /** Whether the line is included in the totals. */
  checked: boolean;
  /**
   * Unset for a line that can be bought; a value moves the line to the cart's invalid group.
   */
  invalidType?: 'SOLD_OUT' | 'INVENTORY_LACKING' | 'INVENTORY_SHORTAGE';
  candidates: Promotion[];
  applied?: Promotion;
}

/**
 * A price drop that has begun wins over the iOS price too. It is joined with `??`, the others with
 * `||`: a drop price of 0 counts, while an `iosPrice` or SKU price of 0 falls through to the next.
 */
function priceOf(item: Item, sku: Sku | undefined, { isIOS }: PricingContext): number {
  return dropPriceOf(item) ?? ((isIOS && item.iosPrice) || sku?.price || item.price);
}

/**
 * A quantity above the limit unticks the line in the result only. With 5 kept and 3 available,
 * `checked` is false and `invalidType` unset; the stored tick counts again once the quantity is
 * lowered to 3.
 */
export function priced(kept: StoredLine, context: PricingContext): Priced {
  // The item must exist in the catalogue, as the lines below read its fields. A missing SKU is
  // allowed and yields `SOLD_OUT`.
  const item = findItem(kept.itemId)!;
  const sku = skuOf(item, kept.skuId);
  const maxQuantity = maxQuantityOf(item, stockFor(item, sku, context));
  const candidates = promotionsOf(item).filter((promotion) => !context.store || !isMallPromotion(promotion));
  const invalidType = (): Priced['invalidType'] => {
    if (item.status !== 1 || !sku?.enabled) return 'SOLD_OUT';
    if (maxQuantity) return undefined;
    // `INVENTORY_LACKING` means that `stockLeft` still finds stock although none can be bought in
    // this province. In a store the answer is `INVENTORY_SHORTAGE` either way.
    return stockLeft(sku) && !context.store ? 'INVENTORY_LACKING' : 'INVENTORY_SHORTAGE';
  };
  return {
    kept,
    item,
    sku,
    unit: priceOf(item, sku, context),
    maxQuantity,
    checked: kept.checked && kept.quantity <= maxQuantity,
    invalidType: invalidType(),
    candidates,
    applied: candidates.find(({ id }) => id === kept.promotionId) ?? candidates[0],
  };
}

export function lineOf({
  kept,
  item,
  sku,
  unit,
  maxQuantity,
  checked,
  invalidType,
  candidates,
  applied,
}: Priced): CartLine {
  const values = sku?.values ?? [];
  const summary = unit * kept.quantity;
  // The filter keeps the same objects, so the identity test with `applied` below finds the ticked
  // one.
  const shopPromotions = candidates.filter((promotion) => !isMallPromotion(promotion));
  const activity = activityOf(item);
  return {
    cartLineId: kept.id,
    itemId: item.id,
    skuId: kept.skuId,
    shopId: item.shopId,
    title: item.name,
    skuImageUrl: skuPicture(item, values),
    skuAttributes: Object.fromEntries(values.map((value, at) => [item.choices[at]!.name, value])),
    itemAttributes: {
      businessType: item.type,
      itemBusinessType: item.type,
      courseType: item.courseType || null,
    },
    bizCode: bizCodes[item.type],
    quantity: kept.quantity,
    checked,
    price: {
      unitRealPrice: unit,
      unitOriginalPrice: sku?.price ?? item.price,
      summaryRealPrice: summary,
      summaryDiscountPrice: summary,
    },
    buyLimit: { min: 1, max: maxQuantity },
    qtyLocked: isDigital(item),
    checkBoxLocked: !invalidType && kept.quantity > maxQuantity,
    itemPromotion: activity ? { activityId: activity.id } : null,
    candidateShopPromotions: shopPromotions.map((promotion) => ({
      activityId: promotion.id,
      activityCode: promotion.code,
      activityLabel: promotion.label,
      activityDescribe: promotion.describe,
      extra: { status: promotion === applied ? 'CHECKED' : 'UNCHECKED' },
    })),
    extra: {
      shopActivityId: applied && !isMallPromotion(applied) ? applied.id : null,
      invalidType: invalidType ?? null,
    },
  };
}

/** The largest quantity of a line's item that can be bought in this region or store. */
export const maxQuantityOfLine =
  (context: PricingContext) =>
  ({ itemId, skuId }: StoredLine) => {
    const item = findItem(itemId)!;
    return maxQuantityOf(item, stockFor(item, skuOf(item, skuId), context));
  };
