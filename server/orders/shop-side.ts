import { tell } from '../accounts/messages';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { advance, isRefundPending, keptQuantity, refund, requestsOf, STEP } from './after-sale';
import type { Request, Step } from './after-sale';
import { ordersOf, purchaseOf, STATUS, type Order } from './book';
import { buyerId } from './history';
import { isInvoiceable, issueInvoice } from './invoices';
import { followLines, ship } from './parcels';
import { reviewsOf } from './reviews';

const EXPIRY_MS = 10_000;
const ORDER_MESSAGES = 1;

/** Takes a step with the record that the body's `id` names, or else with the user's newest that is ready for it. */
const stepWith =
  <Row extends { id: number }>(name: string, rowsOf: (userId: number) => Row[]) =>
  (isReady: (row: Row) => unknown, take: (row: Row) => unknown) =>
  (call: Call<never>) => {
    const { id } = call.body<{ id: number }>();
    const row = rowsOf(buyerId(call)).find((one) => (!id || one.id === Number(id)) && isReady(one));
    if (!row) throw new Refusal(404, `没有可以这样处理的${name}`);
    take(row);
    return `${name} ${row.id}`;
  };
const withOrder = stepWith('订单', ordersOf);
const withRequest = stepWith('售后单', requestsOf);
const withReview = stepWith('评价', reviewsOf);

const toShip = ({ bizCode, lines }: Order) =>
  lines.filter(
    (line) => bizCode.includes('_express') && line.status === STATUS.paid && !isRefundPending(line),
  );

const shipLines = (order: Order, count?: number) => {
  const lines = toShip(order).slice(0, count);
  ship(order, lines, Date.now(), lines.map(keptQuantity));
  tell(order.userId, ORDER_MESSAGES, {
    messageTitle: '您的包裹已发出',
    messageContent: `《${lines[0]!.name}》已由仓库发出，点击查看物流。`,
    redirectUrl: `/buyer/order-detail?orderId=${order.id}`,
  });
};

function complete(order: Order) {
  for (const line of order.lines) line.status = STATUS.done;
  followLines(order);
}

function afterAgreeing({ type, step }: Request): Step {
  if (step === STEP.inReview) return type === 'only_refund' ? STEP.awaitingRefund : STEP.awaitingGoods;
  return type === 'return' ? STEP.awaitingRefund : STEP.awaitingReplacement;
}

/** The shop has the request, or the goods, before it. */
const awaitsVerdict = ({ step }: Request) => step === STEP.inReview || step === STEP.inInspection;

function noteArrival({ parcel }: Request) {
  if (parcel) parcel.receivedAt ??= Date.now();
}

/** What the shop's staff would do. Each answers which record it has changed. */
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

  'POST /api/_stand-in/shop/agree': withRequest(awaitsVerdict, (request) => {
    noteArrival(request);
    advance(request, afterAgreeing(request));
  }),
  'POST /api/_stand-in/shop/refuse': withRequest(awaitsVerdict, (request) => {
    noteArrival(request);
    request.refusal = request.parcel
      ? '寄回的商品有使用痕迹，无法入库。'
      : '不符合售后条件，如有疑问请联系客服。';
    advance(request, request.parcel ? STEP.failedInspection : STEP.refused);
  }),
  'POST /api/_stand-in/shop/refund': withRequest(({ step }) => step === STEP.awaitingRefund, refund),
  'POST /api/_stand-in/shop/replace': withRequest(
    ({ step }) => step === STEP.awaitingReplacement,
    (request) => advance(request, STEP.replaced),
  ),

  'POST /api/_stand-in/shop/reply': withReview(
    ({ replies }) => !replies.at(-1)?.isShop,
    ({ replies }) =>
      replies.push({
        isShop: true,
        context: '感谢您认真的评价，欢迎再来。',
        images: [],
        createdAt: Date.now(),
      }),
  ),
});
