import type { ModelOf } from '../app/store/model';
import type { ItemKind } from '../base/item-types';
import type { PreOrderEffects, PreOrderState } from './checkout/state';

/** Each shopper has three carts: the mall's, the gift-card list, and the in-store cart. */
export type CartType = 'cart.type.mix' | 'cart.type.shopping-card' | 'cart.type.offline';

/** An item to add to a cart. Extra fields record where the shopper found it. */
export interface CartAddition {
  itemId: number | string;
  skuId: number | string;
  quantity: number;
  shopId?: number | string;
  [source: string]: unknown;
}

// A cart line as the server sends it. Amounts are in fen.

export interface CartLine {
  cartLineId: number;
  itemId: number;
  skuId: number;
  shopId: number;
  title: string;
  skuImageUrl: string;
  /** The SKU's attribute values, by attribute name. */
  skuAttributes?: Readonly<Record<string, string>> | null;
  itemAttributes?: (ItemKind & { courseType?: string | null }) | null;
  /** The sales type, which decides which lines can share an order. */
  bizCode?: string | null;
  quantity: number;
  checked: boolean;
  price: {
    unitRealPrice: number;
    unitOriginalPrice: number;
    summaryRealPrice: number;
    summaryDiscountPrice: number;
  };
  buyLimit?: { min?: number; max?: number } | null;
  /** The quantity is fixed, as for goods that are bought only once. */
  qtyLocked?: boolean;
  /** The quantity exceeds the purchase limit. For a gift: it is out of stock. */
  checkBoxLocked?: boolean;
  isPresentLack?: boolean;
  /** Taken over from the line's group when the cart arrives. */
  isDisabled?: boolean;
  itemPromotion?: { activityId?: number | null } | null;
  /** The shop's promotions that the line could take part in; one of them is applied. */
  candidateShopPromotions?: readonly CandidatePromotion[] | null;
  extra?: {
    shopActivityId?: number | null;
    promotionTag?: string | null;
    /** For a gift: the lines that earned it. */
    giftRefMainLineIdsStr?: string | null;
    invalidType?: 'SOLD_OUT' | 'INVENTORY_LACKING' | 'INVENTORY_SHORTAGE' | (string & {}) | null;
  } | null;
}

export interface CandidatePromotion {
  activityId: number;
  activityCode: string;
  activityLabel: string;
  activityDescribe: string;
  startAt?: number;
  expiredAt?: number;
  extra?: { status?: 'CHECKED' | (string & {}) } | null;
}

export type PromotionKey =
  | 'deduction'
  | 'percent.discount'
  | 'per.deduction'
  | 'step.deduction'
  | 'emit.coupon'
  | 'emit.free.gift';

export interface PromotionDisplay {
  key: PromotionKey | (string & {});
  details?: {
    /** The threshold, as an amount (`fee`) or a number of items (`quantity`). */
    fee?: number | null;
    quantity?: number | null;
    discount?: number | null;
    /** 85 means 15 percent off. */
    percent?: number | null;
    /** How many gifts may be taken. */
    limitedQuantity?: number | string | null;
  } | null;
}

export interface CartPromotion {
  activityId: number;
  activityCode: string;
  activityLabel: string;
  activityName?: string;
  activityDescribe?: string;
  display?: PromotionDisplay | null;
  satisfied?: boolean;
  candidateGiftCartLines?: readonly CartLine[] | null;
  selectedGiftCartLines?: readonly CartLine[] | null;
  giftLimitLineQuantities?: number | string | null;
  selectedGiftLineQuantities?: number | string | null;
  matchCartLineIds?: readonly number[] | null;
}

/** A coupon that a shop offers. */
export interface CouponOffer {
  activity: { id: number; label: string; desc: string; startAt: number; expiredAt: number };
  display: { key: string; details: Readonly<Record<string, string>> };
}

export interface LineGroup {
  groupType: 'LINE';
  cartLine?: CartLine;
  /** The quantity can't be changed now, and deleting the line needs no question. */
  disabled?: boolean | null;
}
/** Lines that share a promotion of their shop, or gift cards. */
export interface PromotionGroup {
  groupType: 'ACTIVITY' | 'SHOPPING_CARD';
  promotion?: CartPromotion | null;
  childGroups?: readonly LineGroup[] | null;
}
export interface ShopGroup {
  groupType: 'SHOP';
  cartShop?: { shopId: number; shopName: string } | null;
  shopCouponList?: readonly CouponOffer[] | null;
  childGroups?: readonly (LineGroup | PromotionGroup)[] | null;
}
/** A mall-wide promotion, spanning several shops. */
export interface MallPromotionGroup {
  groupType: 'ACTIVITY';
  promotion: CartPromotion;
  childGroups?: readonly ShopGroup[] | null;
}
export interface ValidGroup {
  groupType: 'VALID';
  childGroups?: readonly (ShopGroup | MallPromotionGroup)[] | null;
}
export interface InvalidGroup {
  groupType: 'INVALID';
  childGroups?: readonly LineGroup[] | null;
}
export interface CartGroup {
  childGroups?: readonly (ValidGroup | InvalidGroup)[] | null;
  validLines?: number;
  totalLines?: number;
  checkedLines?: number;
  /** Counts units, not lines. */
  checkedItems?: number;
}

/** Goods that are paid together. */
export type CheckoutKind = 'entity' | 'virtual' | 'entityCard' | 'virtualCard';
export interface CheckoutHint {
  checkoutGroupType: CheckoutKind | (string & {});
  buttonText: string;
  effectCheckedItems: number;
  summaryRealPrice: number;
}
export interface CartSummary {
  summaryOriginalPrice?: number;
  summaryRealPrice?: number;
  summaryShopDiscountPrice?: number;
  /** One entry for each order that the checked lines need. */
  footerCheckoutHintList?: readonly CheckoutHint[] | null;
  summaryTipInfo?: string | null;
  extra?: { hasSelectedGiftLineInventoryShortage?: string } | null;
}

export interface CartAnswer {
  cartGroup?: CartGroup | null;
  cartSummary?: CartSummary | null;
  isLogin?: boolean;
}
/** The cart's totals for one promotion. */
export interface PartialCart {
  promotion?: CartPromotion | null;
  summaryRealPrice: number;
  checkedItems: number;
}

// The model

/** The shopper's change to a line that the server hasn't confirmed yet. */
export interface LineChange {
  quantity?: number;
  checked?: boolean;
  /** Deleted, or moved to the favourites. */
  gone?: boolean;
}
export type LineChanges = Readonly<Record<number, LineChange>>;

/** One cart as last received from the server. */
export interface Cart {
  cartGroup: CartGroup;
  cartSummary: CartSummary;
  /** Whether it is a user's. The user's own record may come later. */
  isLogin?: boolean;
  /** The region that prices and stock are for. */
  divisionIds: string;
  /** The store id sent with the request. */
  storeId?: number;
}

/** The gift chooser's initial data. */
export interface GiftChoice {
  cartType: CartType;
  activityId: number;
  activityCode: string;
  /** The gifts to choose from. */
  cl: readonly CartLine[];
  giftLimitLineQuantities: number | string;
  selectedGiftLineQuantities: number | string;
  matchCartLineIds: readonly number[];
}

export interface CartState extends PreOrderState {
  /** The number of units in each cart, as the server counts them. */
  cartCount: Readonly<Partial<Record<CartType, number>>>;
  carts: Readonly<Partial<Record<CartType, Cart>>>;
  changes: LineChanges;
  /** Edit mode: lines are being selected for removal. */
  editable: boolean;
  checkedLineIdsInEdit: readonly number[];
  /** For a promotion's add-on page. */
  /** By the promotion's id. */
  activityCartData: Readonly<Record<string, PartialCart | undefined>>;
  currentGiftData: Partial<GiftChoice>;
}

type Of<Fields = {}> = { payload: { cartType: CartType } & Fields };

/**
 * Changes are optimistic: they show at once, and resolve when the server returns the new cart. A refused
 * change is rolled back, its error is shown, and the promise rejects.
 */
export interface CartEffects {
  getCartCount(action: Of): Promise<void>;
  /** Resolves with undefined if the login changed in the meantime. */
  onGetUserCart(action: Of<{ forceLogin?: boolean }>): Promise<CartAnswer | undefined>;
  addToCart(
    action: Of<{ lines: readonly CartAddition[]; storeId?: number; refresh?: boolean }>,
  ): Promise<unknown>;
  /** Changes the app's region, once the cart for that region has loaded. */
  setAddress(action: Of<{ divisionIds: string; divisionNames: string }>): Promise<void>;
  changeCartItemChecked(
    action: Of<{ checkUpdateLines: readonly { cartLineId: number; checked: boolean }[] }>,
  ): Promise<void>;
  changeCartItemQuantity(
    action: Of<{ updateCartLines: readonly { cartLineId: number; quantity: number }[] }>,
  ): Promise<void>;
  /** Ticks or unticks every valid line, except that a line above its limit can't be ticked. */
  selectAll(action: Of<{ checked: boolean }>): Promise<void>;
  /** Selects all valid lines in edit mode, or none. */
  selectAllInEdit(action: Of<{ checked: boolean }>): Promise<void>;
  deleteSelectedCartItem(action: Of): Promise<void>;
  addSelectedToWishList(action: Of): Promise<void>;
  deleteCartItem(action: Of<{ cartLineIds: readonly number[] }>): Promise<void>;
  /** Also deletes the lines that can no longer be bought. */
  deleteAllCartItem(action: Of): Promise<void>;
  /** Moves lines to the favourites. Requires a signed-in user. */
  addToWishList(action: Of<{ cartLineIds: readonly number[] }>): Promise<void>;
  onChangeShopPromotion(action: Of<{ activitySwitchLines: readonly PromotionSwitch[] }>): Promise<void>;
  /**
   * Sends all pending changes and resolves with the server's cart, or with undefined if that differs from
   * what the shopper was about to order.
   */
  settle(action: Of): Promise<Cart | undefined>;
  cartQueryActivity(action: Of<{ promotionActivityId: number | string }>): Promise<void>;
  activityOperation(
    action: Of<
      Pick<GiftChoice, 'activityId' | 'activityCode' | 'matchCartLineIds'> & {
        selectedGiftSkuIdSet: readonly number[];
      }
    >,
  ): Promise<void>;
}

export interface PromotionSwitch {
  cartLineId: number;
  shopActivityCode: string;
  shopActivityId: number;
  shopId: number;
}

export interface CartReducers {
  setCartCount: { cartType: CartType; quantity: number };
  /** Stores a new cart. `answered` are the pending changes that it already includes. */
  setCartData: { cartType: CartType; answered?: LineChanges } & Cart;
  /** Shows changes that are still being typed. They are sent with the next request. */
  noteChanges: { changes: LineChanges };
  /** Discards pending changes, as after the server refuses them. */
  dropChanges: { changes: LineChanges };
  changeCartEditable: { editable: boolean };
  changeCheckedInEdit: { lineIds: readonly number[]; checked: boolean };
  storePresentData: GiftChoice;
  putData: Pick<PreOrderState, 'preSaleNoticeMobile'>;
}

declare module '../app/store/model' {
  interface Models {
    cart: ModelOf<CartState, CartEffects & PreOrderEffects, CartReducers>;
  }
}
