import { expect, test, vi } from 'vitest';
import { payPurchase } from '../../server/orders/life';
import { seedOrder } from '../../server/orders/seed';
import { startBackEnd } from '../../test/back-end';
import { signIn } from '../../test/stand-in';
import { userModel } from '../accounts/model';
import { createShopStore } from '../app/store/store';
import { orderModel } from './model';
import * as services from './services';

const backEnd = startBackEnd();

async function shopper() {
  await signIn();
  const store = createShopStore({ extra: {}, onError() {} });
  store.register([{ ...userModel, start: undefined }, orderModel]);
  return store;
}

test("the user's orders are counted", async () => {
  const store = await shopper();
  await store.dispatch({ type: 'order/getOrderCount' });
  expect(store.getState().order.orderCount['payingNum']).toBeGreaterThan(0);
});

test('a late answer does not make a paid order unpaid again', async () => {
  const { dispatch, getState } = await shopper();
  const purchase = seedOrder({ goods: ['爱玛'] });
  const orderId = purchase.orders[0]!.id;
  const load = () => dispatch({ type: 'order/getOrderDetail', param: { orderId } });
  let answerLate: (() => void) | undefined;
  backEnd.beforeResponse = () => (answerLate ? undefined : new Promise((resolve) => (answerLate = resolve)));
  const late = load();
  await vi.waitUntil(() => answerLate);
  payPurchase(purchase, 'mockpay');
  await load();
  answerLate!();
  await late;
  expect(getState().order.orderDetail[orderId]!.order.status).toBe(200);
});

test.each([
  'order/closeOrderBeforePay',
  'order/closeOrderAfterPay',
  'order/refundBuyerApply',
  'order/applyRefund',
  'order/getOrderConfirm',
] as const)('a double tap sends %s once', async (type) => {
  const { dispatch } = await shopper();
  const send = () => dispatch({ type, param: { type: 'return', purchaseOrderId: 1 } as never });
  backEnd.beforeResponse = vi.fn();
  await Promise.allSettled([send(), send()]);
  expect(backEnd.beforeResponse).toHaveBeenCalledOnce();
});

test.each([
  ['a cancellation', () => services.postCloseOrderAfterPay({ orderId: 1, orderLevel: 1 })],
  ['a refund', () => services.refundBuyerApply({ orderId: 1, orderLineId: 1, shopId: 1 })],
  ['a return', () => services.applyRefund('return', {} as never)],
])('the request for %s may have arrived when its answer is lost', async (_name, send) => {
  backEnd.beforeResponse = () => Promise.reject(new TypeError('Failed to fetch'));
  await expect(send()).rejects.toMatchObject({ notice: expect.stringContaining('可能已提交') });
});
