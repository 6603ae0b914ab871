import type { ModelOf } from '../app/store/model';
import type { ItemKind } from '../base/item-types';
import type { PreOrderEffects, PreOrderState } from './checkout/state';

/** The shop keeps three carts of each shopper: the mall's, the gift-card list, and that of a store visited. */
export type CartType = 'cart.type.mix' | 'cart.type.shopping-card' | 'cart.type.offline';

/** What is put into a cart. Further fields say where the shopper found the item. */
export interface CartAddition {
  itemId: number | string;
  skuId: number | string;
  quantity: number;
  shopId?: number | string;
  [source: string]: unknown;
}

// The cart as the server draws it up. Amounts are fen.

export interface CartLine {
  cartLineId: number;
  itemId: number;
  skuId: number;
  shopId: number;
  title: string;
  skuImageUrl: string;
  /** What was chosen, value by name. */
  skuAttributes?: Readonly<Record<string, string>> | null;
  itemAttributes?: (ItemKind & { courseType?: string | null }) | null;
  /** How it is sold; tells which lines can share an order. */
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
  /** Bought once: there is no quantity to choose. */
  qtyLocked?: boolean;
  /** The line holds more than may be bought; of a gift: there is none left. */
  checkBoxLocked?: boolean;
  isPresentLack?: boolean;
  itemPromotion?: { activityId?: number | null } | null;
  /** The shop's promotions that the line could take part in; one of them is applied. */
  candidateShopPromotions?: readonly CandidatePromotion[] | null;
  extra?: {
    shopActivityId?: number | null;
    promotionTag?: string | null;
    /** Of a gift: the lines that earned it. */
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
    /** What has to be bought, as an amount or in pieces. */
    fee?: number | null;
    quantity?: number | null;
    discount?: number | null;
    /** 85: 15 percent off. */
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
/** A promotion of the mall, over several shops. */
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
  /** Pieces, not lines. */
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
/** What one promotion has come to. */
export interface PartialCart {
  promotion?: CartPromotion | null;
  summaryRealPrice: number;
  checkedItems: number;
}

// The model

/** What the shopper has done to a line and the server hasn't answered yet. */
export interface LineChange {
  quantity?: number;
  checked?: boolean;
  /** Deleted, or moved to the favourites. */
  gone?: boolean;
}
export type LineChanges = Readonly<Record<number, LineChange>>;

/** One cart as the server last told it. */
export interface Cart {
  cartGroup: CartGroup;
  cartSummary: CartSummary;
  /** The region that prices and stock are for. */
  divisionIds: string;
  /** The store that it was asked for with. */
  storeId?: number;
}

/** What the gift chooser starts from. */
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
  /** How many pieces each cart holds, as the server counts them. */
  cartCount: Readonly<Partial<Record<CartType, number>>>;
  carts: Readonly<Partial<Record<CartType, Cart>>>;
  changes: LineChanges;
  /** Lines are being picked to be removed. */
  editable: boolean;
  checkedLineIdsInEdit: readonly number[];
  /** For the page where the shopper adds to a promotion. */
  /** By the promotion's id. */
  activityCartData: Readonly<Record<string, PartialCart | undefined>>;
  currentGiftData: Partial<GiftChoice>;
}

type Of<Fields = {}> = { payload: { cartType: CartType } & Fields };

/**
 * Every change shows at once and resolves when the server has answered with the new cart. A refused one rejects:
 * the lines are back as they were then, and the shopper has been told.
 */
export interface CartEffects {
  getCartCount(action: Of): Promise<void>;
  /** Without an answer when somebody else has signed in or out meanwhile. */
  onGetUserCart(action: Of<{ forceLogin?: boolean }>): Promise<CartAnswer | undefined>;
  addToCart(
    action: Of<{ lines: readonly CartAddition[]; storeId?: number; refresh?: boolean }>,
  ): Promise<unknown>;
  /** The whole shop changes its region, once the cart for it is there. */
  setAddress(action: Of<{ divisionIds: string; divisionNames: string }>): Promise<void>;
  changeCartItemChecked(
    action: Of<{ checkUpdateLines: readonly { cartLineId: number; checked: boolean }[] }>,
  ): Promise<void>;
  changeCartItemQuantity(
    action: Of<{ updateCartLines: readonly { cartLineId: number; quantity: number }[] }>,
  ): Promise<void>;
  /** Ticks or unticks every valid line, except that a line above its limit can't be ticked. */
  selectAll(action: Of<{ checked: boolean }>): Promise<void>;
  /** Picks every valid line in edit mode, or none. */
  selectAllInEdit(action: Of<{ checked: boolean }>): Promise<void>;
  deleteSelectedCartItem(action: Of): Promise<void>;
  addSelectedToWishList(action: Of): Promise<void>;
  deleteCartItem(action: Of<{ cartLineIds: readonly number[] }>): Promise<void>;
  /** Those that can't be bought any more, too. */
  deleteAllCartItem(action: Of): Promise<void>;
  /** Moves lines to the favourites, which only a signed-in shopper has. */
  addToWishList(action: Of<{ cartLineIds: readonly number[] }>): Promise<void>;
  onChangeShopPromotion(action: Of<{ activitySwitchLines: readonly PromotionSwitch[] }>): Promise<void>;
  /**
   * Waits until the server has all that the shopper sees, and resolves with the cart that it has agreed to:
   * nothing when that isn't what would have been ordered.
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
  /** A new cart; `answered` are the changes that it holds. */
  setCartData: { cartType: CartType; answered?: LineChanges } & Cart;
  /** Shown, and sent with the next request: what is being typed. */
  noteChanges: { changes: LineChanges };
  /** The server has refused them. */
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
