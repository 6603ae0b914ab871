import type { InvoiceTitle } from '../accounts/user-data/records';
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
  Id,
  OrderLine,
  OrderRecord,
  OrderShipment,
  PurchaseOrder,
  ShopNote,
} from './records';

type Keyed<Value> = Readonly<Record<string, Value | undefined>>;

/** Each record stands under what it was asked for, so that no screen gets another's. Paged lists stay in their screens. */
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
  expressList: readonly Courier[] | undefined;
  /** The notice above the order pages, as HTML. */
  configurationOrderMsg: string;
}

type Act<Param, Result = void> = (action: { param: Param }) => Promise<Result>;
type Write<Param> = Act<Param, unknown>;

interface OrderEffects {
  getOrderDetail: Act<{ orderId: Id }>;
  getPurchaseOrder: Act<{ purchaseOrderId: Id }, PurchaseOrder>;
  getConfigurationOrderMsg(): Promise<void>;
  getShopNotes: Act<{ orderId: Id }>;
  getShopNotesReaded: Write<{ orderId: Id }>;
  closeOrderBeforePay: Write<{ purchaseOrderId: Id }>;
  closeOrderAfterPay: Write<{ orderId: Id; orderLevel: 1 }>;
  refundBuyerApply: Write<{ orderId: Id; orderLineId: Id; shopId: Id }>;
  /** A true value when the seller has issued the invoice on paper. */
  getOrderInvoiceSellerOffline: Act<{ orderId: Id }, unknown>;
  markupInvoice(action: { payload: { orderId: Id; invoice: InvoiceTitle } }): Promise<true>;

  getOrderShipment: Act<{ orderId: Id }>;
  getExpressTrack: Act<Consignment>;
  getOrderConfirm: Act<{ shipmentInfoId: number }, { hasOrderLineAllConfirmed?: number } | null>;
  putPostponeTrade: Write<{ shipmentInfoId: number }>;

  getOrderLines: Act<{ orderLineIds: string }>;
  postCommentContext: Write<readonly LineComment[]>;

  getReturnOrderRender: Act<TradeLine>;
  returnDynamicCalculate: Act<TradeLine & { quantity: number }, { availableRefundAmount?: number } | null>;
  applyRefund: Write<ReverseApplication & { type: GoodsBack }>;
  reverseOrderDetail: Act<{ reverseOrderId: Id }>;
  reverseOrderLogs: Act<{ reverseOrderId: Id }>;
  reverseOrderCancel: Write<{ reverseOrderId: Id; type: GoodsBack }>;
  getExpressList(): Promise<void>;
  postReturnDeliver: Write<ReturnDelivery & { type: GoodsBack }>;
}

declare module '../app/store/model' {
  interface Models {
    order: ModelOf<OrderState, OrderEffects>;
  }
}

export const trackKey = ({ corpCode, trackingNum }: Consignment) => `${corpCode} ${trackingNum}`;
