import type {
  BenefitParam,
  BuyConfig,
  CardParam,
  CouponParam,
  CreateOrderAnswer,
  PointsParam,
  PreOrderAnswer,
  RenderOrderBody,
  WantedLine,
} from './records';

/** What one visit of the confirm page is about. */
export interface PreOrderRequest {
  /** The key of the page's route: a page shows only what was rendered for it. */
  visit: string;
  skuIdAndQuantity?: readonly WantedLine[];
  orderSource?: string;
  purchaseOrderId: number | null;
  storeId: number | null;
  cartLineIds?: string;
  divisionIds?: string;
  buyConfig?: BuyConfig;
  extraParam: RenderOrderBody['extraParam'];
}

/** The shopper's cards and coupon. */
export interface PreOrderBenefit {
  benefitParams: readonly BenefitParam[];
  couponParams: readonly CouponParam[];
}

export interface PricedOrder extends PreOrderAnswer {
  /** The choices that it was priced with. */
  pricedWith: PreOrderBenefit;
  /** Member points chosen since, by `setSelectedPoint`. */
  selectedPoint?: number;
  /** The sum less those points. */
  preOrderFee?: number;
}

/** The confirm page's share of the cart model. The choices in it are the latest, whether priced yet or not. */
export interface PreOrderState extends PreOrderBenefit {
  preOrderRequest: PreOrderRequest | undefined;
  /** The last render of this visit. */
  preOrder: PricedOrder | undefined;
  /** The last render has failed, or has answered with an error. */
  preOrderCallError: boolean;
  /** Typed by the shopper; in place of the number that the server offers. */
  preSaleNoticeMobile: string;
}

/** What is typed on the page. It belongs to that page alone, so it never passes to another order. */
export interface OrderEntries {
  /** By shop id. */
  buyerNoteValues: Readonly<Record<number, string>>;
  verifyMobile: string;
  verifyCode: string;
}

/**
 * `unanswered`: the order was sent, and may have been placed. `sentBefore`: nothing was sent, since an order of the
 * same lines is unanswered.
 */
export type SubmitOutcome = CreateOrderAnswer | 'unanswered' | 'sentBefore';

export interface PreOrderEffects {
  /** With a `request` a visit begins, without choices; else the visit's order is priced anew. */
  getPreOrder(action: {
    payload: { request?: PreOrderRequest } & Pick<RenderOrderBody, 'platformActivityId' | 'benefitId'> &
      Pick<RenderOrderBody['extraParam'], 'currentPromotionType'>;
  }): Promise<void>;
  /** -1 for no coupon. */
  refreshPreOrderPromotion(action: {
    payload: { platformActivityId: number; benefitId: number };
  }): Promise<void>;
  /**
   * Takes the card, or gives it up if it is taken; or sets the points to use. Without a payload it only renders
   * again, as after binding a card.
   */
  refreshPreOrderShoppingCard(action: {
    payload?: CardParam | (PointsParam & { benefitId?: string });
  }): Promise<void>;
  /** Takes member points off the shown sum without asking the server. The next render drops them. */
  setSelectedPoint(action: { selectedPoint: number }): Promise<void>;
  /** Orders what is shown. Sends nothing, and answers nothing, while that isn't priced. */
  onSubmitOrder(action: {
    payload: OrderEntries;
    /** The shopper has agreed to order lines that may have been ordered already. */
    isRepeat?: boolean;
    /** Whether the page is still there to show the answer. */
    stillFocused(): boolean;
  }): Promise<SubmitOutcome | undefined>;
}
