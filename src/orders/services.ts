/*
 * Wraps the order, invoice, review and after-sale endpoints in functions that take ids or typed
 * bodies and return the promise of `api`. Reads pass their failures straight on. Submissions whose
 * outcome matters, such as refunds and reviews, pass a failure to an `ifUnanswered` handler, whose
 * message sends the user to the place where the result would show.
 */
import type { InvoiceTitle } from '../accounts/user-data/records';
import type { Id } from '../app/http/endpoints';
import { api, apiRequest, ifUnanswered } from '../app/hub';
import type { PageQuery } from '../kit';
import type { GoodsBack, ReturnDelivery, ReverseApplication, TradeLine } from './aftersale/records';
import type { TabValue } from './config/status';
import type { LineComment } from './evaluation/records';
import type { Consignment, OrderQuery } from './records';

/**
 * The tabs' server-side conditions; the `Record` type makes a new `TabValue` without an entry a
 * type error. WAIT_REVERSE narrows the status of OVER, 400, to orders that are ready for an
 * after-sale request.
 */
const filters: Record<TabValue, OrderQuery> = {
  ALL: {},
  WAIT_PAY: { status: 100 },
  WAIT_SEND: { status: 200 },
  WAIT_GET: { status: 300 },
  OVER: { status: 400 },
  WAIT_COMMENT: { canComment: 1 },
  WAIT_REVERSE: { status: 400, readyToApplyReverse: 1 },
};

/**
 * These messages say that no result came back but the submission may have gone through, so that
 * the user checks before submitting again.
 */
const ifRequestUnanswered = ifUnanswered('未收到提交结果，申请可能已提交，请到订单中查看');
const ifInvoiceUnanswered = ifUnanswered('未收到提交结果，发票可能已补开，请到订单中查看');
const ifReviewUnanswered = ifUnanswered('未收到提交结果，评价可能已发表，请到“已评价”中查看');
const ifParcelUnanswered = ifUnanswered('未收到提交结果，单号可能已提交，请到售后单中查看');

/**
 * `type` itself isn't sent: `getOrderList` replaces it with its entry in `filters`, or with ALL's
 * empty one if it is undefined. WAIT_PAY with a keyword thus sends `status` 100, the keyword and
 * the paging fields. The caller's fields are spread last, so they would win over a filter of the
 * same name.
 */
export interface OrderListArgs extends Pick<OrderQuery, 'keyword' | 'bizCodes'> {
  type?: TabValue;
}

/** For `usePagedList` with `by: 'offset'`. */
export const getOrderList = ({ type = 'ALL', ...query }: OrderListArgs & PageQuery) =>
  api('GET /api/trade/order/management/buyer/app/list', { query: { ...filters[type], ...query } });

export const getOrderDetail = (orderId: Id) =>
  api('GET /api/trade/order/management/buyer/order/:orderId/detail', { params: { orderId } });

export const getPurchaseOrder = (purchaseOrderId: Id) =>
  api('GET /api/trade/order/management/purchaseorder/:purchaseOrderId/query', {
    params: { purchaseOrderId },
  });

export const getOrderCount = (query: { buyerId: Id }) =>
  api('GET /api/trade/order/management/user/profile', { query });

export const getConfigurationOrderMsg = () =>
  api('GET /api/misc/configuration/orderMsg', { query: { group: '订单提示文案' } });

export const getShopNotes = (orderId: Id) =>
  api('GET /api/trade/order/management/buyer/query/shop/notes', { query: { orderId } });

/**
 * The only call here marked `repeatable`: reading the same notes twice leaves them read. Don't
 * copy the flag to a submission, where a repeat could count twice.
 */
export const getShopNotesReaded = (orderId: Id) =>
  api('POST /api/trade/order/management/buyer/readed/shopNotes', { repeatable: true, body: { orderId } });

/** Cancels an unpaid order, despite its name. */
export const getCloseOrderBeforePay = (purchaseOrderId: Id) =>
  api('PUT /api/trade/order/management/buyer/close/:purchaseOrderId', { params: { purchaseOrderId } });

export const postCloseOrderAfterPay = (body: { orderId: Id; orderLevel: 1 }) =>
  api('POST /api/trade/reverse/cancel/buyer/apply-refund', { body }).catch(ifRequestUnanswered);

export const refundBuyerApply = (body: { orderId: Id; orderLineId: Id; shopId: Id }) =>
  api('POST /api/trade/reverse/refund/buyer/apply', { body }).catch(ifRequestUnanswered);

export const getOrderInvoiceSellerOffline = (orderId: Id) =>
  api('GET /api/trade/order/invoice/seller/offline', { query: { orderId } });

/**
 * The endpoint names some fields differently from the stored title. The title's `invoiceType` goes
 * out as `invoiceReceiverType`, and `invoiceType` is then always 0, so a title with type 2 sends 2
 * and 0. That 0 must stay after the spread, or the title's own value would replace it. For kind 3,
 * `invoiceExtra` is sent as `invoiceDeliveryAddress` instead.
 */
export const markupInvoice = (orderId: Id, { invoiceExtra, ...title }: InvoiceTitle) =>
  api('PUT /api/trade/order/management/buyer/invoice/append', {
    body: {
      ...title,
      ...(title.invoiceKind === 3 ? { invoiceDeliveryAddress: invoiceExtra } : { invoiceExtra }),
      invoiceReceiverType: title.invoiceType,
      invoiceType: 0,
      orderId,
    },
  }).catch(ifInvoiceUnanswered);

/** Each code's barcode, as HTML. */
export const getBarcodes = async (barcodes: string) =>
  (await apiRequest('GET /app/qrcode', { query: { barcodes } }).fragments()).text.split(',');

export const getOrderShipment = (orderId: Id) =>
  api('GET /api/trade/order/management/shipment/info', { query: { orderId } });

/**
 * Picks out the two fields that identify a parcel, so nothing else in the consignment reaches the
 * query.
 */
export const getExpressTrack = ({ corpCode, trackingNum }: Consignment) =>
  api('GET /api/trade/order/management/common/express/track/query', { query: { corpCode, trackingNum } });

/**
 * Changes data despite its name: it confirms the receipt of one shipment, not of the whole order.
 */
export const getOrderConfirm = (body: { shipmentInfoId: number }) =>
  api('PUT /api/trade/order/management/buyer/confirm', { body });

export const putPostponeTrade = (body: { shipmentInfoId: number }) =>
  api('PUT /api/trade/order/management/buyer/postpone', { body });

export const getExpressList = () => api('GET /api/trade/order/management/common/express/list');

export const getOrderLines = (orderLineIds: string) =>
  api('GET /api/trade/order/management/orderline/info', { query: { orderLineIds } });

export const getCommentList = (query: PageQuery) =>
  api('GET /api/trade/order/management/buyer/app/order/list/comment', { query });

export const postCommentContext = (body: readonly LineComment[]) =>
  api('POST /api/trade/order/management/buyer/app/order/add/comment', { body }).catch(ifReviewUnanswered);

/** Returns, replacements and refunds; cancellations before shipping aren't listed. */
export const getReturnOrderList = (query: PageQuery & { tradeOrderId?: string }) =>
  api('GET /api/trade/reverse/order/buyer/paging-with-operation', {
    query: { ...query, reverseTypeListStr: '2,3,4' },
  });

export const getReturnOrderRender = (query: TradeLine) =>
  api('GET /api/trade/reverse/buyer/apply-page', { query });

export const returnDynamicCalculate = (query: TradeLine & { quantity: number }) =>
  api('GET /api/trade/reverse/buyer/apply-page/dynamic-calculate', { query });

export const reverseOrderDetail = (reverseOrderId: Id) =>
  api('GET /api/trade/reverse/order/buyer/:reverseOrderId/detail-with-operation', {
    params: { reverseOrderId },
  });

/**
 * Asks for one page of 50 entries; anything beyond that isn't fetched.
 */
export const reverseOrderLogs = (reverseOrderId: Id) =>
  api('GET /api/trade/reverse/order/log/paging', { query: { pageNo: 1, pageSize: 50, reverseOrderId } });

/**
 * The URL segment for each kind of request: 'return' applies at
 * `/api/trade/reverse/returned/buyer/apply`. `as const` keeps the segments as literal types
 * instead of plain strings.
 */
const paths = { return: 'returned', replacement: 'replacement' } as const;

export const applyRefund = (type: GoodsBack, body: ReverseApplication) =>
  api(`POST /api/trade/reverse/${paths[type]}/buyer/apply`, { body }).catch(ifRequestUnanswered);

export const reverseOrderCancel = (type: GoodsBack, reverseOrderId: Id) =>
  api(`PUT /api/trade/reverse/${paths[type]}/buyer/cancel`, { body: { reverseOrderId } });

export const postReturnDeliver = (type: GoodsBack, body: ReturnDelivery) =>
  api(`PUT /api/trade/reverse/${paths[type]}/buyer/delivery`, { body }).catch(ifParcelUnanswered);
