import { expect, test } from 'vitest';
import type { Order, OrderLine } from '../records';
import { stepOf } from './steps';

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

test.each<[string, Partial<Order>, object]>([
  ['pay', {}, opens('Cashier', { purchaseOrderId: 8 })],
  [
    'pay',
    { extraInfo: { canPay: 'false', canNotPayReason: '已下架' } },
    { kind: 'refuse', reason: '已下架' },
  ],
  ['pay', { extraInfo: { canPay: false } }, { kind: 'refuse', reason: '' }],
  ['pay', { isInGroup: 1 }, { kind: 'group', type: 'MERGE' }],
  ['pay', { ...presale, isForcePayment: 0 }, opens('PreOrder', { purchaseOrderId: 8, orderSource: 'order' })],
  ['pay', { ...presale, isForcePayment: 1 }, opens('Cashier', { purchaseOrderId: 8 })],
  ['buyerCancelAfterPay', presale, { write: 'closeOrderAfterPay', question: '取消订单后将无法退取定金?' }],
  ['buyerCancelAfterPay', { isInGroup: 1 }, { write: 'closeOrderAfterPay', question: '确定取消已支付订单?' }],
  ['comment', {}, opens('Comment', { orderLineIds: '1,3' })],
  ['buyerRefundApplying', {}, { kind: 'nothing' }],
])('%s of %o', (value, fields, step) => {
  const order = { orderId: 7, purchaseOrderId: 8, ...fields } as Order;
  expect(stepOf({ order, orderLines, operate: { value } })).toMatchObject(step);
});
