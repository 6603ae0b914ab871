/*
 * Runs the pay model against a test back end with a seeded, unpaid order. It covers the override
 * by a pay app's success and the merging of repeated payments.
 */
import { expect, test, vi } from 'vitest';
import { seedOrder } from '../../../server/orders/seed';
import { startBackEnd } from '../../../test/back-end';
import { signIn } from '../../../test/stand-in';
import { createShopStore } from '../../app/store/store';
import { payModel } from './models';

const backEnd = startBackEnd();

async function unpaidOrder() {
  await signIn();
  const { register, dispatch } = createShopStore({ extra: {}, onError() {} });
  register([payModel]);
  const { id, payments } = seedOrder({ goods: ['爱玛'] });
  return { dispatch, purchaseOrderId: id, paidFee: payments[0]!.amount };
}

// The order is unpaid in both rows, so the status 1 can only come from `success`.
test.each([
  [undefined, 0],
  [true, 1],
])(
  'with the success %s of a pay app, an order that the server calls unpaid has the status %i',
  async (success, payStatus) => {
    const { dispatch, purchaseOrderId } = await unpaidOrder();
    const result = await dispatch({
      type: 'pay/getPayResult',
      payload: { purchaseOrderId: String(purchaseOrderId), success },
    });
    expect(result.payStatus).toBe(payStatus);
  },
);

test('a double tap applies for one payment', async () => {
  const { dispatch, ...order } = await unpaidOrder();
  const pay = () => dispatch({ type: 'pay/pay', payload: { ...order, payChannel: 'mockpay' } });
  // Set after signing in and seeding, so that only the responses to the payment are counted.
  backEnd.beforeResponse = vi.fn();
  // Waits for both calls even if one rejects; what counts is the number of requests.
  await Promise.allSettled([pay(), pay()]);
  expect(backEnd.beforeResponse).toHaveBeenCalledOnce();
});
