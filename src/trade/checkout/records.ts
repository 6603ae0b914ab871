import type { InvoiceTitle, ShippingAddress } from '../../accounts/user-data/records';
import type { ItemKind } from '../../base/item-types';
import type { PromotionDisplay } from '../records';

// The order before it is placed, as the server prices it. The API calls such a quote a "render". Amounts are
// in fen.

/** An order line as the cart or an item's page requests it. */
export interface WantedLine {
  skuId: number;
  itemId: number;
  quantity: number;
  shopId?: number | null;
  activityId?: number | null;
  shopActivityId?: number | null;
  /** "emitFreeGift" marks a gift. */
  promotionTag?: string | null;
  bundleId?: number | null;
  giftRefMainLineIdsStr?: string | null;
  quickBuy?: boolean;
}

/** Set only with gifts, to keep them with the lines that earned them. */
export interface BuyConfig {
  lineGrouped?: boolean;
  multipleCoupon?: boolean;
}

export interface CardParam {
  benefitType: 'SHOPPING_CARD';
  activityId: number;
  benefitId: number;
  shopId?: number | null;
}
export interface PointsParam {
  benefitType: 'MEMBER_POINTS';
  amount: number;
}
export type BenefitParam = CardParam | PointsParam;
/** An `activityId` of -1: no coupon. */
export interface CouponParam {
  activityId: number;
  benefitId?: number;
  shopId?: number | null;
}

/** Fields shared by the quote request and the order request. */
interface OrderTerms {
  deviceSource: string;
  /** A cart type, "order" for a presale's balance, or the name of the page that started the purchase. */
  orderSource?: string;
  addressId?: number | null;
  storeId?: number | null;
  purchaseOrderId?: number | null;
  platformActivityId?: number | null;
  benefitId?: number | null;
  benefitParams: readonly BenefitParam[];
  couponParams: readonly CouponParam[];
  buyConfig?: BuyConfig;
}

export interface RenderOrderBody extends OrderTerms {
  orderLineList?: readonly WantedLine[];
  divisionIds: string;
  extraParam: {
    LIVE_ROOM_ID?: number | string;
    recommendSource?: string;
    currentPromotionType?: 'coupon' | 'card' | 'point';
  };
}

export interface SkuAttribute {
  attrKey: string;
  attrVal: string;
}
export interface PreOrderLine extends WantedLine {
  skuName: string;
  mainImage: string;
  salePrice: number;
  /** The current unit price. */
  preferSalePrice: number;
  /** May come as JSON text. */
  attrs?: readonly SkuAttribute[] | string | null;
  extra?: (ItemKind & { courseType?: string | null }) | null;
}
export interface ActivityOrder {
  activityExist: boolean;
  activityMatchedLine?: {
    activity?: { id: number; satisfied: boolean; label: string } | null;
    display?: (PromotionDisplay & { details?: { validGiftQuantity?: number | null } | null }) | null;
  } | null;
  orderLineGroups?: readonly { orderLineList?: readonly PreOrderLine[] | null }[] | null;
  orderLineList?: readonly PreOrderLine[] | null;
}
export interface PreOrderShopEntry {
  shop: { id: number; name: string; imageUrl?: string | null; buyerNote?: string };
  activityOrderList?: readonly ActivityOrder[] | null;
  /** Opaque server data, sent back with the order. */
  extraParam?: Readonly<Record<string, unknown>> | null;
}

export interface ShipFeeTemplate {
  templateId: number;
  templateName: string;
  fee: number;
  lineQuantitySum: number;
  shipFeeLineList?: readonly { lineId: number; skuImg: string }[] | null;
}
export interface ShopShipFee {
  shopId: number;
  shopName: string;
  fee: number;
  shipFeeTemplateList?: readonly ShipFeeTemplate[] | null;
}

/** One of the user's coupons or gift cards, with its applicability to this order. */
export interface Benefit {
  benefitId: number;
  activity: {
    id: number;
    shopId?: number | null;
    /** Applied in this quote. */
    checked?: boolean;
    label?: string;
    desc?: string;
    startAt?: number;
    expiredAt?: number;
    extra?: Readonly<Record<string, unknown>> | null;
  };
  display: { key: string; details: Readonly<Record<string, string>> };
  /** Why it can't be used. */
  errorMsg?: string;
}
export interface CouponBenefit extends Benefit {
  type?: number;
  startAt?: number;
  expiredAt?: number;
  extra?: { fitShop?: string } | null;
  canNotUse?: boolean;
}
export interface GiftCardBenefit extends Benefit {
  /** Card number, balance, and the amount used by this order. */
  benefitUsageInfo: { resourceId: string; available: number; currentUse: number };
}
export interface BenefitLists<Entry> {
  availableList?: readonly Entry[] | null;
  unavailableList?: readonly Entry[] | null;
}

export interface VisibleInfo {
  addressInfoIsVisible?: boolean;
  buyerNoteIsVisible?: boolean;
  mobileCheckVisible?: boolean;
  shippingFeeIsVisible?: boolean;
  platformActivityInfoIsVisible?: boolean;
  shoppingCardInfoVisible?: boolean;
  invoiceIsEnable?: boolean;
  invoiceInfoIsVisible?: boolean;
  invoiceText?: string | null;
}
export interface PriceInfo {
  /** The amount to pay. */
  totalFee: number;
  skuTotalFee?: number;
  shopDiscountFee?: number;
  platformDiscountFee?: number;
  couponTotal?: number;
  couponEffectQuantity?: number;
  /** The amount covered by gift cards. */
  benefitDiscountFee?: number;
}
/** `deposit` and `balanceDue` are per unit. */
export interface PreSale {
  stage: 1 | 2;
  deposit: number;
  balanceDue: number;
  balanceDueEndDate: number;
  mobile?: string | null;
}
export interface PurchaseStatus {
  canBuy: boolean;
  content?: string | null;
  /** "1": choosing another address would solve the problem. */
  operation?: string | null;
}

export interface PreOrderAnswer {
  error?: string | null;
  orderList?: readonly PreOrderShopEntry[] | null;
  totalSkuNum?: number;
  priceInfo: PriceInfo;
  /** The total is null until there is an address. */
  shipFee: {
    shipFeeTotal: number | null;
    shipFeeDetailList?: readonly ShopShipFee[] | null;
    visible?: boolean;
  };
  couponInfo?: (BenefitLists<CouponBenefit> & { isVisible?: boolean }) | null;
  benefitInfo?: (BenefitLists<GiftCardBenefit> & { totalUsedCount?: number }) | null;
  /** For an in-store order: the store's address, without an id. */
  addressInfoList?: readonly Partial<ShippingAddress>[] | null;
  purchaseStatus?: PurchaseStatus | null;
  isPreSale?: boolean;
  preSale?: PreSale | null;
  visibleInfo?: VisibleInfo | null;
  supportVATInvoice?: 0 | 1;
  extra?: {
    fullPresaleShippingTip?: string;
    /** Coins, where the order is paid in them. */
    buyRealTotalVirtualCoin?: string | number;
    buyMemberVirtualCoinBalance?: string | number;
  } | null;
}

export interface CreateOrderBody extends OrderTerms {
  orderList: readonly PreOrderShopEntry[];
  invoice: Partial<InvoiceTitle> | null;
  /** The phone number to notify when a presale's balance is due; 0 for none. */
  mobile: string | 0;
  extraParam: { cartLineIds?: string; integral: number; verifyMobile: string; verifyCode: string };
  source: 'mall';
}
export interface CreateOrderAnswer {
  error?: string | null;
  purchaseOrderId?: number | null;
  orderInfos?: readonly { orderId: number }[] | null;
  extra?: { isFreeOrder?: string | number; isFullBalance?: string; popoverContent?: string } | null;
}
