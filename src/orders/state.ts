/*
 * Declares the types of the store's `order` model: what its state holds and which effects can be
 * dispatched. Effects typed `Promise<void>` hand nothing back, so screens read what they loaded
 * from the state under its key. Others resolve with an answer for the caller alone. The only
 * runtime code is `trackKey`, which builds the key of a parcel's track.
 */
import type { InvoiceTitle } from '../accounts/user-data/records';
import type { Id } from '../app/http/endpoints';
import type { ModelOf } from '../app/store/model';
import type {
  GoodsBack,
  ReturnDelivery,
  ReverseApplication,
  ReverseApplyPage,
  ReverseLog,
  ReverseOrderDetail,
  TradeLine,
} from './aftersale/records';
import type { LineComment } from './evaluation/records';
import type {
  Consignment,
  Courier,
  ExpressTrack,
  OrderCount,
  OrderLine,
  OrderRecord,
  OrderShipment,
  PurchaseOrder,
  ShopNote,
} from './records';

/**
 * Includes undefined, so that a screen has to handle a record that hasn't been loaded yet.
 */
type Keyed<Value> = Readonly<Record<string, Value | undefined>>;

/** Records are keyed by id, so that no screen shows another's. Paged lists stay in their screens. */
export interface OrderState {
  // By order id.
  orderDetail: Keyed<OrderRecord>;
  orderShipments: Keyed<readonly OrderShipment[]>;
  shopNoteList: Keyed<readonly ShopNote[]>;
  /** By `trackKey`. */
  expressTracks: Keyed<readonly ExpressTrack[]>;
  /** By the lines' ids, joined by ",". */
  orderLines: Keyed<readonly OrderLine[]>;
  /** By line id. */
  returnOrderRender: Keyed<ReverseApplyPage>;
  // By request id.
  afterSaleDetail: Keyed<ReverseOrderDetail>;
  afterSaleLogs: Keyed<readonly ReverseLog[]>;
  orderCount: OrderCount;
  /**
   * Undefined means not loaded, which an empty list couldn't express.
   */
  expressList: readonly Courier[] | undefined;
  /** The notice above the order pages, as HTML. */
  configurationOrderMsg: string | undefined;
}

type ParamAct<Param, Result = void> = (action: { param: Param }) => Promise<Result>;
/**
 * The answer is `unknown`: callers can wait for a write, but can't use its result without checking
 * it.
 */
type Write<Param> = ParamAct<Param, unknown>;

interface OrderEffects {
  getOrderDetail: ParamAct<{ orderId: Id }>;
  getPurchaseOrder: ParamAct<{ purchaseOrderId: Id }, PurchaseOrder>;
  getOrderCount(action: { param?: object }): Promise<void>;
  getConfigurationOrderMsg(): Promise<void>;
  getShopNotes: ParamAct<{ orderId: Id }>;
  getShopNotesReaded: Write<{ orderId: Id }>;
  closeOrderBeforePay: Write<{ purchaseOrderId: Id }>;
  closeOrderAfterPay: Write<{ orderId: Id; orderLevel: 1 }>;
  refundBuyerApply: Write<{ orderId: Id; orderLineId: Id; shopId: Id }>;
  /** Resolves with a truthy value if the seller has issued the invoice on paper. */
  getOrderInvoiceSellerOffline: ParamAct<{ orderId: Id }, unknown>;
  markupInvoice(action: { payload: { orderId: Id; invoice: InvoiceTitle } }): Promise<true>;

  getOrderShipment: ParamAct<{ orderId: Id }>;
  getExpressTrack: ParamAct<Consignment>;
  /**
   * The answer may be null or lack the field, so test for both before relying on it.
   */
  getOrderConfirm: ParamAct<{ shipmentInfoId: number }, { hasOrderLineAllConfirmed?: number } | null>;
  putPostponeTrade: Write<{ shipmentInfoId: number }>;

  /**
   * The string is also the key in `orderLines`, so "11,12" and "12,11" are separate entries.
   */
  getOrderLines: ParamAct<{ orderLineIds: string }>;
  postCommentContext: Write<readonly LineComment[]>;

  getReturnOrderRender: ParamAct<TradeLine>;
  /**
   * Returned rather than kept in the state, since the amount depends on the quantity asked for.
   */
  returnDynamicCalculate: ParamAct<
    TradeLine & { quantity: number },
    { availableRefundAmount?: number } | null
  >;
  applyRefund: Write<ReverseApplication & { type: GoodsBack }>;
  reverseOrderDetail: ParamAct<{ reverseOrderId: Id }>;
  reverseOrderLogs: ParamAct<{ reverseOrderId: Id }>;
  reverseOrderCancel: Write<{ reverseOrderId: Id; type: GoodsBack }>;
  getExpressList(): Promise<void>;
  postReturnDeliver: Write<ReturnDelivery & { type: GoodsBack }>;
}

/**
 * Merges into the store's `Models` interface, which makes `order` and its effects known to code
 * typed by it.
 */
declare module '../app/store/model' {
  interface Models {
    order: ModelOf<OrderState, OrderEffects>;
  }
}

/**
 * Joins both parts because two couriers could use the same number: "ABC" and "123" give "ABC 123".
 * Reads and writes of `expressTracks` must both use it.
 */
export const trackKey = ({ corpCode, trackingNum }: Consignment) => `${corpCode} ${trackingNum}`;
