/*
 * Checks through the app's own service that a partner order keeps one WeChat id for its payer and
 * refuses another user.
 */
import { expect, test } from 'vitest';
import { wechatpayAuth } from '../../src/trade/cashier/services';
import { startBackEnd } from '../../test/back-end';
import { signIn, signInAs } from '../../test/stand-in';
import { SECOND_SHOPPER } from '../stand-in/shoppers';
import { placePartnerOrder } from './partner-orders';

startBackEnd();

test("WeChat's authorisation for a partner's order lasts, and is its payer's alone", async () => {
  const query = { orderId: placePartnerOrder('西湖一日游', 100, 'http://partner/order').id };
  await signIn();
  const { openId } = await wechatpayAuth(query);
  expect([openId, await wechatpayAuth(query)]).toEqual([expect.any(String), { openId }]);
  // The first shopper's request has bound the order, so the second is told it doesn't exist.
  await signInAs(SECOND_SHOPPER.mobile);
  await expect(wechatpayAuth(query)).rejects.toThrow('支付单不存在');
});
