import { expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { signIn } from '../../test/stand-in';
import { userModel } from '../accounts/model';
import { createShopStore } from '../app/store/store';
import { orderModel } from './model';
import * as services from './services';

const backEnd = startBackEnd();

test("the user's orders are counted", async () => {
  await signIn();
  const store = createShopStore({ extra: {}, onError() {} });
  store.register([{ ...userModel, start: undefined }, orderModel]);
  await store.dispatch({ type: 'order/getOrderCount' });
  expect(store.getState().order.orderCount['payingNum']).toBeGreaterThan(0);
});

test.each([
  ['a cancellation', () => services.postCloseOrderAfterPay({ orderId: 1, orderLevel: 1 })],
  ['a refund', () => services.refundBuyerApply({ orderId: 1, orderLineId: 1, shopId: 1 })],
  ['a return', () => services.applyRefund('return', {} as never)],
])('the request for %s may have arrived when its answer is lost', async (_name, send) => {
  backEnd.meddle = () => Promise.reject(new TypeError('Failed to fetch'));
  await expect(send()).rejects.toMatchObject({ notice: expect.stringContaining('可能已提交') });
});
