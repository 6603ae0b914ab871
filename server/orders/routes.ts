/*
 * Answers the app's requests about orders and parcels, and keeps the order data up to date as
 * calls come in. Most handlers find an order, purchase or parcel by the signed-in user's id, check
 * whether the action is still possible, change the stored object and answer through the functions
 * in `render`. The exported `routes` joins these handlers with those of the shop's staff. `onCall`
 * seeds the history and deals with overdue purchases and parcels.
 */
import { image, Refusal, text } from '../core/answer';
import type { Hooks } from '../core/call';
import { pageAfter } from '../core/page';
import { defineRoutes } from '../core/router';
import { state } from '../core/state';
import { barcodeOf } from './barcodes';
import { currentPayment, findOrder, needOrder, needPurchase, STATUS, totalsOf } from './book';
import { seedHistory } from './history';
import { closeOverdue, closePurchase } from './life';
import { findOrders, orderCounts } from './lists';
import { canPostpone, couriers, needParcel, parcelsOf, receive, receiveOverdue, trackOf } from './parcels';
import { lineRecord, orderRecord, shipmentRecord } from './render';
import { shopSideRoutes } from './shop-side';

const NOTICE =
  '谨防诈骗：Norvel书店不会以订单异常、系统升级为由，要求您点击链接退款或转账。<br/>如有疑问，请联系在线客服。';

const orderRoutes = defineRoutes({
  'GET /api/trade/order/management/buyer/app/list': (call) => {
    // The list is cut to one page before rendering, so only the orders on that page are turned
    // into records.
    const page = pageAfter(findOrders(call.needUser().id, call.query), call.query);
    return { ...page, data: page.data.map((order) => orderRecord(order, call.origin)) };
  },
  'GET /api/trade/order/management/buyer/order/:orderId/detail': (call) =>
    orderRecord(needOrder(call.needUser().id, call.params.orderId), call.origin),
  'GET /api/trade/order/management/purchaseorder/:purchaseOrderId/query': (call) => {
    const purchase = needPurchase(call.needUser().id, call.params.purchaseOrderId);
    // The first order speaks for the whole purchase. In any status but `unpaid`, the answer also
    // carries a reason.
    const canPay = purchase.orders[0]!.status === STATUS.unpaid;
    return {
      purchaseOrderId: purchase.id,
      paidFee: currentPayment(purchase).amount,
      extraInfo: canPay ? { canPay } : { canPay, canNotPayReason: '订单状态已变更，请刷新后重试' },
      orders: purchase.orders.map((order) => ({
        orderId: order.id,
        shop: { shopName: order.shopName },
        paidFee: totalsOf(order).paidFee,
        orderLines: order.lines.map((line) => lineRecord(order, line)),
      })),
    };
  },
  'PUT /api/trade/order/management/buyer/close/:purchaseOrderId': (call) => {
    const purchase = needPurchase(call.needUser().id, call.params.purchaseOrderId);
    // The deposit was paid in the meantime. Cancelling would forfeit it, and the shopper hasn't been warned.
    if (purchase.payments[0]!.payAt) throw new Refusal(400, '订单状态已变更，请刷新后重试');
    closePurchase(purchase);
    return true;
  },
  'GET /api/trade/order/management/user/profile': (call) => orderCounts(call.needUser().id),
  'GET /api/misc/configuration/orderMsg': ({ query }) =>
    query.group === '订单提示文案' ? { metadata: NOTICE } : null,
  'GET /api/trade/order/management/buyer/query/shop/notes': (call) =>
    needOrder(call.needUser().id, call.query.orderId).shopNotes ?? [],
  'POST /api/trade/order/management/buyer/readed/shopNotes': (call) => {
    // Sets the flag on the stored notes themselves, so later answers show them as read. An order
    // without notes is accepted too, and also answers true.
    for (const note of needOrder(call.needUser().id, call.body().orderId).shopNotes ?? []) note.read = true;
    return true;
  },
  /** Draws pickup codes as barcodes. */
  'GET /app/qrcode': (call) => text((call.query.barcodes ?? '').split(',').map(barcodeOf).join(',')),
});

const parcelRoutes = defineRoutes({
  'GET /api/trade/order/management/shipment/info': (call) =>
    parcelsOf(needOrder(call.needUser().id, call.query.orderId)).map(shipmentRecord),
  'GET /api/trade/order/management/common/express/track/query': (call) =>
    trackOf(call.needUser().id, call.query.corpCode, call.query.trackingNum),
  'GET /api/trade/order/management/common/express/list': () =>
    Object.entries(couriers).map(([companyCode, { name }]) => ({ companyCode, companyName: name })),
  'PUT /api/trade/order/management/buyer/confirm': (call) => {
    const parcel = needParcel(call.needUser().id, call.body().shipmentInfoId);
    receive(parcel);
    // Read after `receive`, so that the answer takes this confirmation into account: 1 if the
    // order is now done, otherwise 0.
    return { hasOrderLineAllConfirmed: Number(findOrder(parcel.orderId)!.status === STATUS.done) };
  },
  'PUT /api/trade/order/management/buyer/postpone': (call) => {
    const parcel = needParcel(call.needUser().id, call.body().shipmentInfoId);
    // The same condition decides whether the shipment record offers the button. It is tested again
    // because the parcel may have changed since the app loaded that record.
    if (!canPostpone(parcel)) throw new Refusal(400, '该包裹不能再延长收货');
    // The assignment has the value true, which is also the answer.
    return (parcel.isPostponed = true);
  },
  /** Stands in for the parcel-tracking service's image host. */
  'GET /picture/couriers/images/all/56/:file': ({ params }) => {
    // Removes only the last extension: `abc.png` becomes `abc`.
    const code = params.file.replace(/\.\w+$/, '');
    // A plain lookup would also find inherited names such as `constructor`, which are no couriers.
    if (!Object.hasOwn(couriers, code)) throw new Refusal(404, '图片不存在');
    const { name, colour } = couriers[code]!;
    // Draws a disc in the courier's colour with the first character of its name. The result is SVG
    // whatever extension was asked for.
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="56" height="56" viewBox="0 0 56 56"><circle cx="28" cy="28" r="28" fill="${colour}"/><text x="28" y="37" font-size="26" font-family="sans-serif" text-anchor="middle" fill="#fff">${name[0]}</text></svg>`;
    return image('image/svg+xml', svg);
  },
});

/**
 * If two groups defined the same route, the later one would win.
 */
export const routes = {
  ...orderRoutes,
  ...parcelRoutes,
  ...shopSideRoutes,
};

export const onCall: Hooks['onCall'] = () => {
  // Seeded before the first request is handled, so that the past orders always get the same ids and have stock.
  state('order history', seedHistory);
  // These run after the seeding, so they cover the seeded orders too.
  closeOverdue();
  receiveOverdue();
};
