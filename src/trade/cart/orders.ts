import type { Cart, CartGroup, CartLine, CartPromotion, CartType, CheckoutKind } from '../records';
import { linesOf } from './lines';

/** One line of an order. Empty fields are omitted, because all of it goes into the URL. */
interface OrderLine {
  skuId: number;
  itemId: number;
  shopId: number;
  quantity: number;
  activityId?: number;
  shopActivityId?: number;
  promotionTag?: string;
  bundleId?: number;
  giftRefMainLineIdsStr?: string;
}

/** The route parameters of the confirm-order page. */
interface OrderRequest {
  orderSource: CartType;
  divisionIds: string;
  storeId?: number;
  /** `OrderLine[]` as JSON, so that numbers are still numbers after the page has been reloaded. */
  skuIdAndQuantity: string;
  cartLineIds: string;
  /** Set only with gifts, to keep them with the lines that earned them. */
  buyConfig?: { lineGrouped: true; multipleCoupon: true };
  /** A chosen gift is out of stock, and the shopper continues without it. */
  isPresentLack?: true;
}

const kinds: Readonly<Record<string, CheckoutKind>> = {
  'cart_qmbk_shopping-card.cart_line_entity-card': 'entityCard',
  'cart_qmbk_shopping-card.cart_line_virtual-card': 'virtualCard',
  'cart_qmbk_ereader.cart_line_ebook': 'virtual',
  'cart_qmbk_mix.cart_line_course': 'virtual',
  // Sold through 学习强国.
  'cart_qmbk_xuexi.cart_line_ebook': 'virtual',
  'cart_qmbk_online.cart_line_normal': 'entity',
  'cart_qmbk_xuexi.cart_line_normal': 'entity',
};
const isOfKind = (line: CartLine, kind: string) => kinds[line.bizCode ?? ''] === kind;

/** The chosen gifts of all gift promotions, each tagged with its promotion. */
function giftsIn(cart: CartGroup): CartLine[] {
  const gifts: CartLine[] = [];
  const collect = (promotion: CartPromotion | null | undefined) => {
    if (promotion?.display?.key !== 'emit.free.gift') return;
    for (const { extra, ...gift } of promotion.selectedGiftCartLines ?? [])
      gifts.push({
        ...gift,
        isPresentLack: gift.checkBoxLocked,
        extra: {
          ...extra,
          shopActivityId: promotion.activityId,
          promotionTag: promotion.activityCode,
        },
      });
  };
  for (const part of cart.childGroups ?? [])
    for (const shop of part.groupType === 'VALID' ? (part.childGroups ?? []) : [])
      for (const group of shop.groupType === 'SHOP' ? (shop.childGroups ?? []) : [])
        if (group.groupType === 'ACTIVITY' || group.groupType === 'SHOPPING_CARD') collect(group.promotion);
  return gifts;
}

/** The lines that would be ordered: those of one kind of goods, or all. Gifts come after the lines they belong to. */
export function orderedLines({ cartGroup }: Pick<Cart, 'cartGroup'>, kind?: string) {
  const lines = linesOf(cartGroup).valid.filter((line) => line.checked && (!kind || isOfKind(line, kind)));
  const ids = new Set(lines.map(({ cartLineId }) => String(cartLineId)));
  const gifts = giftsIn(cartGroup).filter(({ checked, extra }) => {
    if (!checked) return false;
    const mainLines = extra?.giftRefMainLineIdsStr?.split(',') ?? [];
    return !kind || mainLines.some((id) => ids.has(id));
  });
  return { lines, gifts };
}

const orderLine = ({ skuId, itemId, shopId, quantity, itemPromotion, extra }: CartLine): OrderLine => ({
  skuId,
  itemId,
  shopId,
  quantity,
  activityId: itemPromotion?.activityId ?? undefined,
  shopActivityId: extra?.shopActivityId ?? undefined,
  promotionTag: extra?.promotionTag ?? undefined,
  bundleId: extra?.shopActivityId ?? undefined,
  giftRefMainLineIdsStr: extra?.giftRefMainLineIdsStr ?? undefined,
});

export function orderRequest(cart: Cart, cartType: CartType, kind?: string): OrderRequest {
  const { lines, gifts } = orderedLines(cart, kind);
  const all = [...lines, ...gifts];
  return {
    orderSource: cartType,
    divisionIds: cart.divisionIds,
    storeId: cart.storeId,
    skuIdAndQuantity: JSON.stringify(all.map(orderLine)),
    cartLineIds: all.map(({ cartLineId }) => cartLineId).join(','),
    ...(gifts.length > 0 && { buyConfig: { lineGrouped: true, multipleCoupon: true } }),
    ...(all.some(({ isPresentLack }) => isPresentLack) && { isPresentLack: true }),
  };
}

export const isGiftShort = (cart: Cart) =>
  orderedLines(cart).gifts.some(({ isPresentLack }) => isPresentLack) ||
  cart.cartSummary.extra?.hasSelectedGiftLineInventoryShortage === 'true';
