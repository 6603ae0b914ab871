/*
 * Offers endpoints that play the part of the shop's staff: shipping, handing over, writing a note,
 * issuing an invoice and shortening the time to pay. Each route gives `withOrder` a condition and
 * an action on one of the user's orders. The actions don't repeat the condition, so they depend on
 * it having held.
 */
import { isRefundPending, keptQuantity } from '../after-sale/requests';
import { defineRoutes } from '../core/router';
import { isInvoiceable, issueInvoice } from '../invoices/invoices';
import { sendMessage } from '../messages/routes';
import { shopSteps } from '../stand-in/shop-steps';
import { ordersOf, purchaseOf, STATUS, type Order } from './book';
import { updateStatusFromLines, ship } from './parcels';

/**
 * Leaves an expiring order 10 seconds from now, not zero.
 */
const EXPIRY_MS = 10_000;
const ORDER_MESSAGES = 1;

const withOrder = shopSteps('订单', (call) => ordersOf(call.needUser().id));

/**
 * A line with a pending refund is held back, though it is paid.
 */
const toShip = ({ bizCode, lines }: Order) =>
  lines.filter(
    (line) => bizCode.includes('_express') && line.status === STATUS.paid && !isRefundPending(line),
  );

/**
 * Without `count`, `slice` keeps all the lines. There must be at least one, because the message
 * names the first.
 */
const shipLines = (order: Order, count?: number) => {
  const lines = toShip(order).slice(0, count);
  // Quantities are passed in the order of the lines, since a parcel matches the two by index.
  ship(order, lines, Date.now(), lines.map(keptQuantity));
  sendMessage(order.userId, ORDER_MESSAGES, {
    messageTitle: '您的包裹已发出',
    messageContent: `《${lines[0]!.name}》已由仓库发出，点击查看物流。`,
    redirectUrl: `/buyer/order-detail?orderId=${order.id}`,
  });
};

/**
 * The lines must change first, as the order's status is then worked out from them.
 */
function complete(order: Order) {
  for (const line of order.lines) line.status = STATUS.done;
  updateStatusFromLines(order);
}

/** Simulates the actions of the shop's staff. */
export const shopSideRoutes = defineRoutes({
  'POST /api/_stand-in/shop/ship': withOrder((order) => toShip(order).length, shipLines),
  'POST /api/_stand-in/shop/ship-one-line': withOrder(
    (order) => toShip(order).length > 1,
    (order) => shipLines(order, 1),
  ),
  'POST /api/_stand-in/shop/hand-over': withOrder(
    ({ bizCode, status }) => status === (bizCode === 'on_olpay_pick' ? STATUS.paid : STATUS.activating),
    complete,
  ),
  'POST /api/_stand-in/shop/note': withOrder(
    ({ closedAt }) => !closedAt,
    (order) =>
      (order.shopNotes ??= []).unshift({
        message: '订单已收到，我们会仔细包装、尽快处理。',
        messagedAt: Date.now(),
        read: false,
      }),
  ),
  'POST /api/_stand-in/shop/invoice': withOrder(
    (order) => isInvoiceable(order) && order.doneAt && !order.issued,
    issueInvoice,
  ),
  'POST /api/_stand-in/shop/expire': withOrder(
    ({ status }) => status === STATUS.unpaid,
    (order) => (purchaseOf(order).autoCancelTime = Date.now() + EXPIRY_MS),
  ),
});
