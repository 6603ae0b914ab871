import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { formatDate } from '../../src/base/time';
import { trackTime } from '../../src/orders/parcels/track-time';
import type { OrderRecord } from '../../src/orders/records';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn, signInAs } from '../../test/stand-in';
import { canApplyReverse, cancelPaid, requestsFor, requestsOf } from '../after-sale/requests';
import { itemNamed, stockLeft } from '../catalogue';
import { DAY_MS } from '../core/time';
import { couponsOf } from '../coupons/held';
import { allCards, balanceOf } from '../gift-cards/cards';
import { isInvoiceable } from '../invoices/invoices';
import { SECOND_SHOPPER } from '../stand-in/shoppers';
import { ordersOf, paidFeeOfLine, type Order } from './book';
import { parcelsOf, receive, ship, trackOf } from './parcels';
import { seedOrder } from './seed';

startBackEnd();

const management = '/api/trade/order/management';
const reverse = '/api/trade/reverse';

/**
 * Acts as the shop. The id is a request's for agree, refuse and refund, and an order's for ship,
 * ship-one-line and invoice.
 */
const shop = (step: string, id?: number) => ask(`POST /api/_stand-in/shop/${step}`, { id });
const detail = ({ id }: Order) => ask<OrderRecord>(`GET ${management}/buyer/order/${id}/detail`);
const operations = async (order: Order) => (await detail(order)).order.operations!.map(({ text }) => text);

/**
 * Seeds a paid order without a request. Only the first order of the purchase is returned.
 */
const paid = (...goods: Parameters<typeof seedOrder>[0]['goods']) =>
  seedOrder({ goods, paidBy: 'mockpay' }).orders[0]!;
/**
 * Ships and receives at the current time, so periods that run from doneAt start now.
 */
function delivered(order: Order) {
  receive(ship(order, order.lines));
  return order;
}
const lineOf = (order: Order) => ({ tradeOrderId: order.id, tradeOrderLineId: order.lines[0]!.id });
/**
 * Here at is the line's index, not a time. Resolves to the id of the new request.
 */
const askRefund = (order: Order, at: number) =>
  ask<number>(`POST ${reverse}/refund/buyer/apply`, { orderId: order.id, orderLineId: order.lines[at]!.id });

beforeEach(signIn);
// Two tests move the clock. Resetting it here also covers a test that fails halfway, so the next
// one doesn't start in the future.
afterEach(() => void vi.useRealTimers());

test('a line returned piece by piece gives back what was paid for it, and never more', async () => {
  const order = delivered(paid({ name: '理智与情感', quantity: 3 }, '简·爱'));
  const apply = (quantity: number, refundAmount: number) =>
    ask<number>(`POST ${reverse}/returned/buyer/apply`, {
      ...lineOf(order),
      quantity,
      refundAmount,
      initiateReason: '其他原因',
    });
  const query = `tradeOrderId=${order.id}&tradeOrderLineId=${order.lines[0]!.id}&quantity=1`;
  // Asked anew before each request, since the answer depends on the pieces already requested.
  const maxRefund = async () =>
    (await ask(`GET ${reverse}/buyer/apply-page/dynamic-calculate?${query}`)).availableRefundAmount as number;

  await expect(apply(4, 1)).rejects.toThrow('件数');
  await expect(apply(1, (await maxRefund()) + 1)).rejects.toThrow('退款金额');
  // Cancelling must free all three pieces and their money, or the loop below couldn't request them
  // again one at a time.
  await ask(`PUT ${reverse}/returned/buyer/cancel`, { reverseOrderId: await apply(3, 1) });
  let sum = 0;
  // Each piece asks for the most it can get. If 1000 had been paid for three pieces, three equal
  // refunds of 333 would lose 1, so the shares have to make up for the rounding.
  for (let piece = 0; piece < 3; piece++) {
    const amount = await maxRefund();
    await apply(1, amount);
    sum += amount;
  }
  expect(sum).toBe(paidFeeOfLine(order.lines[0]!));
  // With all three pieces requested, even a refund of 0 is refused.
  await expect(apply(1, 0)).rejects.toThrow('不能申请售后');
});

test('a line refunded before shipping stays behind; with the last one the order closes and its stock is back', async () => {
  const order = paid('爱玛', '双城记');
  const first = await askRefund(order, 0);
  // While one line's request is open, the order as a whole can't be cancelled.
  expect(await operations(order)).not.toContain('buyerCancelAfterPay');
  await shop('refuse', first);
  expect((await detail(order)).orderLines![0]!.refundRejectReason).toBeTruthy();

  const sku = itemNamed('爱玛').skus[0]!;
  // Read after the order was placed, so its copy is already missing from the stock and the refund
  // has to add exactly 1.
  const stock = stockLeft(sku);
  for (const at of [0, 1]) {
    // The first line was refused above, so this also shows that a refusal doesn't prevent a new
    // request.
    const id = await askRefund(order, at);
    await shop('agree', id);
    await shop('refund', id);
    // The order stays at 200 while the other line still waits to be shipped, and becomes 502 when
    // the last line is refunded.
    expect(order.status).toBe([200, 502][at]);
  }
  expect(stockLeft(sku)).toBe(stock + 1);
  await expect(shop('ship', order.id)).rejects.toThrow('没有');
});

test('what a gift card has paid goes back to it, line by line, and the shipping with the last', async () => {
  // Changes the card in the back end's own list, binding it to the shopper so that seedOrder can
  // spend it.
  const card = Object.assign(
    allCards().find(({ faceValue }) => faceValue === 100_000)!,
    { userId: 1001 },
  );
  const paidByCard = (...goods: string[]) =>
    seedOrder({ goods, cardIds: [card.id], paidBy: 'FREE' }).orders[0]!;
  const order = paidByCard('爱玛', '双城记');
  // Read after the order took its money, so the refund must raise it by exactly the line's share.
  const before = balanceOf(card);
  const id = await askRefund(order, 0);
  await shop('agree', id);
  await shop('refund', id);
  const share = order.lines[0]!.benefitDiscount;
  // Nothing was paid in money, so the whole refund goes to the card.
  expect(await ask(`GET ${reverse}/order/buyer/${id}/detail-with-operation`)).toMatchObject({
    reverseOrder: { actualRefundAmount: 0, refundCardDiscountAmount: share },
  });
  expect(balanceOf(card)).toBe(before + share);

  const withShipping = paidByCard('爱玛');
  expect(withShipping.shipping.benefitDiscount).toBe(600);
  // Cancels what is left of the first order and all of the second. The card is full again only if
  // the 600 for shipping comes back too.
  for (const { id: orderId } of [order, withShipping])
    await ask(`POST ${reverse}/cancel/buyer/apply-refund`, { orderId });
  expect(balanceOf(card)).toBe(card.faceValue);
});

test('two parcels are received one by one; a postponed one is received by itself three days later', async () => {
  const order = paid('爱玛', '双城记');
  await shop('ship-one-line', order.id);
  expect(order.status).toBe(302);
  await shop('ship', order.id);
  const [first, second] = parcelsOf(order).map(({ id }) => ({ shipmentInfoId: id }));
  // 0 tells the page that the other parcel's line is still unconfirmed.
  expect(await ask(`PUT ${management}/buyer/confirm`, first)).toEqual({ hasOrderLineAllConfirmed: 0 });
  await ask(`PUT ${management}/buyer/postpone`, second);
  await expect(ask(`PUT ${management}/buyer/postpone`, second)).rejects.toThrow('不能再延长');

  // Taken before the clock is faked, so both times below count from the same moment.
  const now = Date.now();
  // The postponed parcel is received 10 + 3 = 13 days after it was sent. On day 12 it is still on
  // its way and the order is partly done (401); on day 14 the order is done (400). Without the
  // postponement it would already be done on day 12.
  for (const [days, status] of [
    [12, 401],
    [14, 400],
  ] as const) {
    // Only Date is faked. Real timers keep running, so the awaited requests can finish.
    vi.useFakeTimers({ toFake: ['Date'], now: now + days * DAY_MS });
    expect((await detail(order)).order.status).toBe(status);
  }
});

test('goods can be sent back for 30 days', () => {
  const order = delivered(paid('爱玛'));
  const canReturnAfter = (days: number) => {
    vi.useFakeTimers({ toFake: ['Date'], now: order.doneAt! + days * DAY_MS });
    return canApplyReverse(order, order.lines[0]!);
  };
  expect([canReturnAfter(29), canReturnAfter(31)]).toEqual([true, false]);
});

test('a coupon comes back only with the last of the orders that it was used for', () => {
  // The two titles must end up in separate orders, since the test expects one coupon status for
  // each order.
  const goods = ['爱玛', '三国演义'].map((name) => ({ name, type: 2 as const, quantity: 2 }));
  const { orders } = seedOrder({ goods, couponId: 1, paidBy: 'mockpay' });
  // Cancelling the first order leaves the coupon used (1), as the second still benefits from it.
  // Cancelling the second frees it (0).
  const usedStatuses = orders.map((order) => {
    cancelPaid(order);
    return couponsOf('user:1001')[0]!.usedStatus;
  });
  expect(usedStatuses).toEqual([1, 0]);
});

test("an invoice's file opens only with its key", async () => {
  const order = delivered(paid('爱玛'));
  order.invoice = { invoiceKind: 2, title: '林知夏' };
  await shop('invoice', order.id);
  // Uses fetch rather than ask because only the HTTP status matters here.
  const statusWith = async (key?: string) => (await fetch(`/invoice-file/${order.id}/${key}`)).status;
  expect([await statusWith(order.issued!.fileKey), await statusWith('guessed')]).toEqual([200, 404]);
});

test('reviews are taken all or none, once, with one follow-up', async () => {
  const order = delivered(paid('爱玛', '双城记'));
  const [one, two] = order.lines.map(({ id }) => ({
    orderLineId: id,
    sourceId: -1,
    quality: 4,
    comment: '好书',
  }));
  const send = (...comments: object[]) => ask(`POST ${management}/buyer/app/order/add/comment`, comments);
  // The first review is valid and the second isn't. That the first can still be sent two lines
  // below proves that nothing of the rejected batch was kept.
  await expect(send(one!, { ...two, quality: 6 })).rejects.toThrow('打分');
  // The same line twice in one batch is refused, although neither has been reviewed yet.
  await expect(send(one!, one!)).rejects.toThrow('评价有误');
  await send(one!, two!);
  await expect(send(one!)).rejects.toThrow('已评价过');

  type Page = { commentList: { parent: { id: number } }[] };
  const { commentList } = await ask<Page>(`GET /api/item/comment/${order.lines[0]!.itemId}`);
  expect(commentList[0]!.parent).toMatchObject({ context: '好书', quality: 4 });
  // A sourceId of -1 marks a first review. A follow-up carries the id of the review that it adds
  // to.
  const followUp = { ...one, sourceId: commentList[0]!.parent.id };
  await send(followUp);
  await expect(send(followUp)).rejects.toThrow('不能追加');
});

test("nothing of another user's orders can be read or changed", async () => {
  // Looking at the list seeds the past orders, from which the VAT order and the after-sale request
  // below are taken.
  await ask(`GET ${management}/buyer/app/list`);
  const order = delivered(paid('爱玛'));
  const [parcel] = parcelsOf(order);
  const vatOrder = ordersOf(1001).find(({ invoice }) => invoice?.invoiceKind === 3)!;
  const unpaid = seedOrder({ goods: ['爱玛'] });
  const request = requestsOf(1001)[0]!;
  await signInAs(SECOND_SHOPPER.mobile);
  // The ids all exist and belong to the first shopper, so ownership is the only reason to refuse
  // them. The answer says that the thing doesn't exist, which doesn't reveal that it is someone
  // else's.
  const calls: [string, object?][] = [
    [`GET ${management}/buyer/order/${order.id}/detail`],
    [`PUT ${management}/buyer/close/${unpaid.id}`],
    [`GET ${management}/shipment/info?orderId=${order.id}`],
    [
      `GET ${management}/common/express/track/query?corpCode=${parcel!.corpCode}&trackingNum=${parcel!.trackingNum}`,
    ],
    [`PUT ${management}/buyer/postpone`, { shipmentInfoId: parcel!.id }],
    [`GET ${management}/orderline/info?orderLineIds=${order.lines[0]!.id}`],
    [`GET ${management}/buyer/vat/invoice/detail/${vatOrder.id}`],
    [`PUT ${management}/buyer/invoice/append`, { orderId: order.id, invoiceKind: 2, title: '个人' }],
    [
      `POST ${reverse}/replacement/buyer/apply`,
      { ...lineOf(order), quantity: 1, initiateReason: '其他原因' },
    ],
    [`GET ${reverse}/order/buyer/${request.id}/detail-with-operation`],
    [`PUT ${reverse}/returned/buyer/cancel`, { reverseOrderId: request.id }],
  ];
  // The call is passed as the message, so a failure names the endpoint.
  for (const [call, body] of calls) await expect(ask(call, body), call).rejects.toThrow('不存在');
  // The replacement request in the list must not have left anything behind.
  expect(requestsFor(order.lines[0]!)).toEqual([]);
});

test("a company's title saved as a personal one keeps nothing of the company", async () => {
  await ask('PUT /api/user/invoice', { id: 2, isDefault: true });
  // Sends neither isDefault nor the company's fields: the first must survive, the others must go.
  // The toEqual below fails on a leftover field that has a value.
  await ask('PUT /api/user/invoice', { id: 2, invoiceKind: 2, invoiceType: 1, title: '个人' });
  const titles = await ask<object[]>('GET /api/user/invoice/self/list');
  expect(titles[1]).toEqual({ id: 2, invoiceKind: 2, invoiceType: 1, title: '个人', isDefault: true });
});

test('the past orders have the same ids, whatever is ordered before they are first looked at', async () => {
  // Ordered before the list is first requested, when the past orders aren't seeded yet.
  const { id } = paid('我是猫');
  const { data } = await ask<{ data: OrderRecord[] }>(`GET ${management}/buyer/app/list?pageSize=100`);
  const ids = data.map(({ order }) => Number(order.orderId));
  // The list ends with the oldest order, which must have the first id of the sequence, while the
  // new order has the highest.
  expect([ids.at(-1), Math.max(...ids)]).toEqual([620_260_000_001, id]);
});

test("a parcel's track tells the time as the order's page does", () => {
  const order = paid('我是猫');
  const { userId, corpCode, trackingNum, sentAt } = ship(order, order.lines);
  // The parcel has just been sent, so the pick-up is the only report and its time is sentAt.
  expect(trackTime(trackOf(userId, corpCode, trackingNum)[0]!.formatTime)).toBe(formatDate(sentAt));
});

test('what is done to an order is refused outside its state', async () => {
  // None of the three can be returned: one isn't shipped, one hasn't arrived, and the e-book is
  // done on payment but has nothing to send back.
  const [waiting, shipped, ebook] = [paid('爱玛'), paid('爱玛'), paid({ name: '野草', type: 3 })];
  ship(shipped, shipped.lines);
  const askReturn = (order: Order) =>
    ask(`POST ${reverse}/replacement/buyer/apply`, {
      ...lineOf(order),
      quantity: 1,
      initiateReason: '其他原因',
    });
  for (const order of [waiting, shipped, ebook])
    await expect(askReturn(order)).rejects.toThrow('不能申请售后');
  await expect(askRefund(shipped, 0)).rejects.toThrow('不能申请退款');
  await expect(ask(`POST ${reverse}/cancel/buyer/apply-refund`, { orderId: shipped.id })).rejects.toThrow(
    '状态已变更',
  );

  // The order refused above is accepted once it has been delivered, so its state was the reason.
  const reverseOrderId = await askReturn(delivered(waiting));
  const parcel = { reverseOrderId, expressCorpNo: 'sifang', trackingNumber: '123456' };
  const sendBack = () => ask(`PUT ${reverse}/replacement/buyer/delivery`, parcel);
  // Goods can be sent back only after the shop agrees, and once they are sent the request can't be
  // cancelled.
  await expect(sendBack()).rejects.toThrow('状态已变更');
  await shop('agree', Number(reverseOrderId));
  await sendBack();
  await expect(ask(`PUT ${reverse}/replacement/buyer/cancel`, { reverseOrderId })).rejects.toThrow(
    '状态已变更',
  );
});

test('an invoice is added once, of a kind that the goods allow; a refunded order gets none', async () => {
  // Overrides the flag on the order itself, so the test doesn't depend on which goods allow a VAT
  // invoice.
  const order = Object.assign(delivered(paid('爱玛')), { supportsVATInvoice: false });
  const append = (invoiceKind: number) =>
    ask(`PUT ${management}/buyer/invoice/append`, { orderId: order.id, invoiceKind, title: '个人' });
  await expect(append(3)).rejects.toThrow('增值税专用发票');
  // Works after the refused attempt, which therefore didn't use up the one invoice.
  await append(2);
  await expect(append(2)).rejects.toThrow('不能补开');

  const refunded = paid('爱玛');
  cancelPaid(refunded);
  expect(isInvoiceable(refunded)).toBe(false);
});
