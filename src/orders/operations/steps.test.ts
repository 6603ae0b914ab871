/*
 * Checks the table of button steps without rendering anything: which step a button's value and the
 * order's fields lead to, and which action a confirmed step dispatches with which parameters. The
 * last test ties the table to `buttonWrites` and to the order model, so a write added in one place
 * but not in the others fails here.
 */
import { expect, test, vi } from 'vitest';
import { orderModel } from '../model';
import type { Order, OrderLine } from '../records';
import { buttonWrites, stepOf, steps, type OperateRequest } from './steps';

const presale = { bizCode: 'on_olpay_express_presale' };
const orderLines = [
  { orderLineId: 1 },
  { orderLineId: 2, isCommented: true },
  { orderLineId: 3 },
] as OrderLine[];
const opens = (route: string, params: object) => ({
  kind: 'open',
  to: [route, { ...params, reloadBack: true }],
});

// The rows are compared with `toMatchObject`, so they name only the fields that matter and can
// leave out `write`, a function that has no fixed value to compare.
test.each<[OperateRequest['operate']['value'], Partial<Order>, object]>([
  ['pay', {}, opens('Cashier', { purchaseOrderId: 8 })],
  [
    'pay',
    { extraInfo: { canPay: 'false', canNotPayReason: '已下架' } },
    { kind: 'refuse', reason: '已下架' },
  ],
  ['pay', { extraInfo: { canPay: false } }, { kind: 'refuse', reason: '' }],
  ['pay', { isInGroup: 1 }, { kind: 'payGroup' }],
  ['buyerCancelBeforePay', { isInGroup: 1 }, { kind: 'cancelGroup' }],
  ['pay', { ...presale, isForcePayment: 0 }, opens('PreOrder', { purchaseOrderId: 8, orderSource: 'order' })],
  ['pay', { ...presale, isForcePayment: 1 }, opens('Cashier', { purchaseOrderId: 8 })],
  ['buyerCancelAfterPay', presale, { question: '取消订单后将无法退取定金?' }],
  ['buyerCancelAfterPay', { isInGroup: 1 }, { question: '确定取消已支付订单?' }],
  ['comment', {}, opens('Comment', { orderLineIds: '1,3' })],
  ['buyerRefundApplying', {}, { kind: 'nothing' }],
])('%s of %o', (value, fields, step) => {
  const order = { orderId: 7, purchaseOrderId: 8, ...fields } as Order;
  expect(stepOf({ order, orderLines, operate: { value } })).toMatchObject(step);
});

test.each([
  ['buyerCancelBeforePay', 'order/closeOrderBeforePay', { purchaseOrderId: 8 }],
  ['buyerCancelAfterPay', 'order/closeOrderAfterPay', { orderId: 7, orderLevel: 1 }],
  ['buyerRefundApply', 'order/refundBuyerApply', { orderId: 7, shopId: 5, orderLineId: 3 }],
] as const)('%s dispatches %s', (value, type, param) => {
  const order = { orderId: 7, purchaseOrderId: 8, shopId: 5 } as Order;
  const step = stepOf({ order, line: orderLines[2], operate: { value } });
  const dispatch = vi.fn();
  // If the step had another kind, nothing would be dispatched and `lastCall` would be undefined,
  // so the assertion below fails instead of being skipped.
  if (step.kind === 'ask') void step.write(dispatch as never);
  expect(dispatch.mock.lastCall).toEqual([{ type, param }]);
});

test('what a button writes runs once at a time, and the buttons wait for it', () => {
  const dispatch = vi.fn();
  const [order, line] = [{ orderId: 7 } as Order, orderLines[0]];
  // The entries are called directly, so the `value` in the request has no influence. The order
  // isn't in a group, and the line is given because a refund without one has no write.
  for (const open of Object.values(steps)) {
    const step = open({ order, line, operate: { value: 'pay' } });
    if ('write' in step) void step.write(dispatch as never);
  }
  const runs: Record<string, { only?: string } | undefined> = orderModel.runs!;
  const written = dispatch.mock.calls.map(([{ type }]) => type);
  expect(written.toSorted()).toEqual(buttonWrites.toSorted());
  // `runs` is keyed without the "order/" prefix. Comparing with an empty list makes a failure name
  // the types that lack `only: 'first'`.
  expect(written.filter((type) => runs[type.replace('order/', '')]?.only !== 'first')).toEqual([]);
});
