/*
 * Type declarations only: the order feature merges its back-end calls into the shared `Endpoints`
 * interface, keyed by HTTP method and path. An entry states what a caller passes as `query` or
 * `body` and what comes back as `answer`. The records come from the neighbouring modules, while
 * `Id` and the paging shapes are shared with other features. Nothing here runs, so a shape that
 * differs from the server's answer is not noticed at this point.
 */
import type { InvoiceExtra, InvoiceTitle } from '../accounts/user-data/records';
import type { Id } from '../app/http/endpoints';
import type { PageAnswer, PageQuery } from '../kit';
import type {
  ReturnDelivery,
  ReverseApplication,
  ReverseApplyPage,
  ReverseLog,
  ReverseOrderDetail,
  TradeLine,
} from './aftersale/records';
import type { CommentListEntry, LineComment } from './evaluation/records';
import type {
  Courier,
  ExpressTrack,
  OrderCount,
  OrderLine,
  OrderQuery,
  OrderRecord,
  OrderShipment,
  PurchaseOrder,
  ShopNote,
} from './records';

export interface AppendedInvoice extends InvoiceTitle {
  /**
   * The order that the title is put on. The remaining fields of the body are inherited from the
   * title itself.
   */
  orderId: Id;
  /** The title's `invoiceType`, which is 0 here. */
  invoiceReceiverType?: number;
  /**
   * The same shape as the mailing address that a title carries as `invoiceExtra`.
   */
  invoiceDeliveryAddress?: InvoiceExtra;
}

/**
 * Shared by the calls that identify an order. Where a call needs more, it is intersected, as in
 * `OfOrder & { orderLevel: 1 }`.
 */
interface OfOrder {
  orderId: Id;
}
interface OfRequest {
  reverseOrderId: Id;
}

/**
 * Merging works only while this path resolves to the module that declares `Endpoints` and this
 * file stays a module with imports. Repeating a key with a different type is a compile error.
 */
declare module '../app/http/endpoints' {
  interface Endpoints {
    'GET /api/trade/order/management/buyer/app/list': {
      query: OrderQuery;
      /**
       * `null` belongs to the answer, so a reader has to handle it before touching the page's
       * fields.
       */
      answer: PageAnswer<OrderRecord> | null;
    };
    'GET /api/trade/order/management/buyer/order/:orderId/detail': { answer: OrderRecord };
    'GET /api/trade/order/management/purchaseorder/:purchaseOrderId/query': { answer: PurchaseOrder };
    'GET /api/trade/order/management/user/profile': { query: { buyerId: Id }; answer: OrderCount | null };
    'GET /api/misc/configuration/orderMsg': {
      query: { group: string };
      /**
       * Two levels can be empty: the whole answer, or `metadata` inside it.
       */
      answer: { metadata?: string | null } | null;
    };
    'GET /api/trade/order/management/buyer/query/shop/notes': { query: OfOrder; answer: ShopNote[] | null };
    'POST /api/trade/order/management/buyer/readed/shopNotes': { repeatable: true; body: OfOrder };
    'PUT /api/trade/order/management/buyer/close/:purchaseOrderId': {};
    'POST /api/trade/reverse/cancel/buyer/apply-refund': { body: OfOrder & { orderLevel: 1 } };
    'POST /api/trade/reverse/refund/buyer/apply': { body: OfOrder & { orderLineId: Id; shopId: Id } };
    'GET /api/trade/order/invoice/seller/offline': { query: OfOrder };
    'PUT /api/trade/order/management/buyer/invoice/append': { body: AppendedInvoice };
    /** The response is not JSON: an HTML fragment for each code, joined by ",". */
    'GET /app/qrcode': { query: { barcodes: string } };

    'GET /api/trade/order/management/shipment/info': { query: OfOrder; answer: OrderShipment[] | null };
    'PUT /api/trade/order/management/buyer/confirm': {
      /**
       * Receipt is confirmed per shipment, not per order; one order can have several, which is why
       * `shipment/info` answers with an array.
       */
      body: { shipmentInfoId: number };
      answer: { hasOrderLineAllConfirmed?: number } | null;
    };
    'PUT /api/trade/order/management/buyer/postpone': { body: { shipmentInfoId: number } };
    'GET /api/trade/order/management/common/express/track/query': {
      /**
       * Both values are required: a tracking number is looked up together with its courier's code.
       */
      query: { corpCode: string; trackingNum: string };
      answer: ExpressTrack[];
    };
    'GET /api/trade/order/management/common/express/list': { answer: Courier[] | null };

    'GET /api/trade/order/management/orderline/info': {
      /**
       * One string carries all the ids, although the answer is an array.
       */
      query: { orderLineIds: string };
      answer: OrderLine[] | null;
    };
    'GET /api/trade/order/management/buyer/app/order/list/comment': {
      query: PageQuery;
      answer: PageAnswer<CommentListEntry> | null;
    };
    'POST /api/trade/order/management/buyer/app/order/add/comment': { body: readonly LineComment[] };

    'GET /api/trade/reverse/order/buyer/paging-with-operation': {
      /**
       * The types are required, also as one string; `tradeOrderId` is optional.
       */
      query: PageQuery & { reverseTypeListStr: string; tradeOrderId?: string };
      answer: PageAnswer<ReverseOrderDetail> | null;
    };
    'GET /api/trade/reverse/buyer/apply-page': { query: TradeLine; answer: ReverseApplyPage };
    'GET /api/trade/reverse/buyer/apply-page/dynamic-calculate': {
      /**
       * The same `TradeLine` as for the apply page, plus the quantity to calculate for.
       */
      query: TradeLine & { quantity: number };
      answer: { availableRefundAmount?: number } | null;
    };
    'GET /api/trade/reverse/order/buyer/:reverseOrderId/detail-with-operation': {
      answer: ReverseOrderDetail;
    };
    'GET /api/trade/reverse/order/log/paging': {
      query: PageQuery & OfRequest;
      answer: PageAnswer<ReverseLog> | null;
    };
    'POST /api/trade/reverse/returned/buyer/apply': { body: ReverseApplication };
    'POST /api/trade/reverse/replacement/buyer/apply': { body: ReverseApplication };
    'PUT /api/trade/reverse/returned/buyer/cancel': { body: OfRequest };
    'PUT /api/trade/reverse/replacement/buyer/cancel': { body: OfRequest };
    'PUT /api/trade/reverse/returned/buyer/delivery': { body: ReturnDelivery };
    'PUT /api/trade/reverse/replacement/buyer/delivery': { body: ReturnDelivery };
  }
}
