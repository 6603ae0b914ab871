/*
 * Turns a quote into the answer that fills the confirm page. renderOrder reads shops, lines,
 * offers and spent benefits from the quote and hands parts of them to activityOrders, toShipFee
 * and listsOf. The quote's spent entries decide both the discount totals and which coupons and
 * cards appear as checked. What the quote doesn't hold, such as the user's other addresses and
 * coin balance, is looked up by user id. The order routes also use needsMobileCheck, so the page
 * and the order agree on when a mobile check is due.
 */
import { randomUUID } from 'node:crypto';
import type {
  ActivityOrder,
  Benefit,
  PreOrderAnswer,
  PreOrderLine,
  ShopShipFee,
} from '../../src/trade/checkout/records';
import { personById } from '../accounts/people';
import { addressesOf } from '../addresses/routes';
import { groupedBy, sumOf } from '../core/lists';
import { type Spent } from '../orders/book';
import { coinBalanceOf } from '../wallet/coins';
import { GIFT_TAG, type QuoteLine } from './lines';
import type { Offer } from './offers';
import { isInvoiced, supportsVATInvoice, termsOf, type Quote, type QuoteShop } from './quote';

const toLine = (line: QuoteLine): PreOrderLine => ({
  itemId: line.itemId,
  skuId: line.skuId,
  shopId: line.shopId,
  quantity: line.quantity,
  shopActivityId: line.promotion?.id ?? null,
  promotionTag: line.isGift ? GIFT_TAG : null,
  skuName: line.name,
  mainImage: line.image,
  salePrice: line.salePrice,
  preferSalePrice: line.unitPrice,
  attrs: line.attrs,
  extra: { businessType: line.type, itemBusinessType: line.type, courseType: line.item.courseType || null },
});

function activityOrders({ lines }: QuoteShop, { outcomes }: Quote, isGrouped: boolean): ActivityOrder[] {
  // The key is the promotion object itself, because outcomes is looked up with that same object
  // below.
  return groupedBy(lines, ({ promotion }) => promotion).map(([promotion, own]) => {
    const orderLineList = own.map(toLine);
    // Lines without a promotion stay flat even when isGrouped is set.
    if (!promotion) return { activityExist: false, activityMatchedLine: {}, orderLineList };
    // The quote must hold an outcome for each promotion found on a line; without one, this
    // destructuring throws.
    const { satisfied, display } = outcomes.get(promotion)!;
    const validGiftQuantity = own.filter(({ isGift }) => isGift).length;
    // With isGrouped the lines sit one level deeper, inside a single group. createOrder reads both
    // shapes when the app sends them back.
    return {
      activityExist: true,
      activityMatchedLine: {
        activity: { id: promotion.id, label: promotion.label, satisfied },
        display: { ...display, details: { ...display.details, validGiftQuantity } },
      },
      ...(isGrouped ? { orderLineGroups: [{ orderLineList }] } : { orderLineList }),
    };
  });
}

/**
 * Each shop has exactly one template, so its id is the shop's and its fee repeats the shop's fee.
 * lineId is the position within this shop's lines and starts again at 0 for the next shop.
 */
const toShipFee = ({ shopId, shopName, lines, shipping: { fee }, shippingRule }: QuoteShop): ShopShipFee => ({
  shopId,
  shopName,
  fee,
  shipFeeTemplateList: [
    {
      templateId: shopId,
      templateName: shippingRule,
      fee,
      lineQuantitySum: sumOf(lines, ({ quantity }) => quantity),
      shipFeeLineList: lines.map(({ image }, lineId) => ({ lineId, skuImg: image })),
    },
  ],
});

/**
 * Splits the offers by errorMsg, where an empty text counts as none. An entry is checked if its
 * benefitId occurs in spent, so callers pass only the spent entries of the matching kind. The
 * spreads make new objects, which leaves the quote's entries unchanged.
 */
function listsOf<Entry extends Benefit>(offers: readonly Offer<Entry>[], spent: readonly Spent[]) {
  const entries = offers.map(({ entry }) => ({
    ...entry,
    activity: { ...entry.activity, checked: spent.some(({ benefitId }) => benefitId === entry.benefitId) },
  }));
  return {
    availableList: entries.filter(({ errorMsg }) => !errorMsg),
    unavailableList: entries.filter(({ errorMsg }) => errorMsg),
  };
}

/**
 * The first shop decides for the whole quote, which must therefore have at least one shop.
 */
export const needsMobileCheck = ({ shops }: Quote) => shops[0]!.bizCode === 'virtual_shopping_card';

/**
 * The confirm page's data. The app sends each shop's `extraParam` back with the order, which lets the server
 * check the terms that were shown.
 */
export function renderOrder(quote: Quote, isGrouped: boolean, liveRoomId?: number | string): PreOrderAnswer {
  const { input, shops, address, presale, obstacle, isShipped, coins } = quote;
  const lines = shops.flatMap((shop) => shop.lines);
  const coupons = quote.spent.filter(({ kind }) => kind === 'coupon');
  const cards = quote.spent.filter(({ kind }) => kind === 'card');
  const amountOf = (spent: readonly Spent[]) => sumOf(spent, ({ amount }) => amount);
  // Finds the lines that the first spent coupon applies to, for couponEffectQuantity. With no
  // coupon spent, nothing matches and the list is empty.
  const couponLines =
    quote.coupons.find(({ entry }) => entry.benefitId === coupons[0]?.benefitId)?.lines ?? [];
  // currentUse is summed per card: spent entries of 30 and 20 with the same benefitId show as 50.
  const cardOffers = quote.cards.map(({ entry, ...offer }) => {
    const currentUse = amountOf(cards.filter(({ benefitId }) => benefitId === entry.benefitId));
    return { ...offer, entry: { ...entry, benefitUsageInfo: { ...entry.benefitUsageInfo, currentUse } } };
  });
  // Without a presale the stage is undefined, which differs from 1, so ordinary shipped orders
  // show the row.
  const showsShipping = isShipped && presale?.stage !== 1;
  const hasInvoice = isInvoiced(quote);
  // Each render gets a new renderId, by which createOrder recognises a repeated request. All shops
  // share this one object, so createOrder can read the first shop's copy alone.
  const extraParam = { renderId: randomUUID(), shownTerms: termsOf(quote), LIVE_ROOM_ID: liveRoomId };
  // The chosen address is left out here because addressInfoList puts it first; otherwise it would
  // be listed twice.
  const others = isShipped ? addressesOf(`user:${input.userId}`).filter(({ id }) => id !== address?.id) : [];
  // When a balance is paid, skuTotalFee leaves out the deposit: unit price 100, deposit 20 and
  // quantity 2 give (100 - 20) * 2 = 160. A null shipFeeTotal means that the goods are shipped but
  // no address is known yet, which differs from a fee of 0.
  return {
    orderList: shops.map((shop) => ({
      shop: { id: shop.shopId, name: shop.shopName },
      activityOrderList: activityOrders(shop, quote, isGrouped),
      extraParam,
    })),
    totalSkuNum: sumOf(lines, ({ quantity }) => quantity),
    priceInfo: {
      totalFee: quote.due,
      skuTotalFee: sumOf(
        lines,
        (line) => (line.unitPrice - (input.balanceOf?.presale?.deposit ?? 0)) * line.quantity,
      ),
      shopDiscountFee: sumOf(lines, (line) => line.shopDiscount),
      platformDiscountFee: sumOf(
        [...lines, ...shops.map(({ shipping }) => shipping)],
        (part) => part.platformDiscount,
      ),
      couponTotal: amountOf(coupons),
      couponEffectQuantity: sumOf(couponLines, ({ quantity }) => quantity),
      benefitDiscountFee: amountOf(cards),
    },
    shipFee: {
      visible: showsShipping,
      shipFeeTotal: isShipped && !address ? null : sumOf(shops, ({ shipping }) => shipping.fee),
      shipFeeDetailList: showsShipping && address ? shops.map(toShipFee) : [],
    },
    couponInfo: { isVisible: quote.takesCoupons, ...listsOf(quote.coupons, coupons) },
    benefitInfo: { totalUsedCount: cards.length, ...listsOf(cardOffers, cards) },
    addressInfoList: address ? [address, ...others] : [],
    purchaseStatus: { canBuy: !obstacle, ...obstacle },
    isPreSale: !!presale,
    preSale: presale && {
      stage: presale.stage,
      deposit: presale.deposit,
      balanceDue: lines[0]!.unitPrice - presale.deposit,
      balanceDueEndDate: presale.balanceEndAt,
      mobile: input.balanceOf?.presale?.noticeMobile ?? personById(input.userId)?.mobile,
    },
    visibleInfo: {
      addressInfoIsVisible: isShipped || !!input.store,
      buyerNoteIsVisible: isShipped && !input.balanceOf,
      mobileCheckVisible: needsMobileCheck(quote),
      shippingFeeIsVisible: showsShipping,
      platformActivityInfoIsVisible: quote.takesCoupons,
      shoppingCardInfoVisible: quote.takesCards,
      invoiceIsEnable: hasInvoice,
      invoiceInfoIsVisible: hasInvoice,
      invoiceText: hasInvoice && !input.balanceOf ? '发票在订单完成后按实付金额开具。' : '',
    },
    supportVATInvoice: supportsVATInvoice(quote) ? 1 : 0,
    extra: {
      fullPresaleShippingTip: quote.fullPresaleShippingTip,
      ...(coins && {
        buyRealTotalVirtualCoin: String(coins),
        buyMemberVirtualCoinBalance: String(coinBalanceOf(input.userId)),
      }),
    },
  };
}
