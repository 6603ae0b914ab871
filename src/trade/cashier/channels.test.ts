/*
 * Checks which channels each cashier offers, and in what order, for different environments and
 * installed apps. The first table covers `tradeChannels`, the second `centreChannels`.
 */
import { expect, test } from 'vitest';
import { centreChannels, tradeChannels } from './channels';

const all = { alipay: true, wechat: true, unionPay: true };
const none = { alipay: false, wechat: false, unionPay: false };

test.each([
  ['test', all, 'mockpay alipay-app wechatpay-app chinapay-app'],
  ['prepub', all, 'alipay-app wechatpay-app chinapay-app'],
  ['production', none, 'alipay-wap wechatpay-app'],
  ['production', undefined, 'alipay-wap'],
] as const)('in %s with the apps %j the cashier lists %s', (env, apps, listed) => {
  // Deliberately not in the app's order, and `stripe` has no row there, so the expected lists show
  // both the sorting and the dropping.
  const offers = ['chinapay', 'wechatpay', 'stripe', 'alipay', 'mockpay'];
  const info = {
    purchaseOrderId: 1,
    paidFee: 1,
    availablePayChannels: offers.map((generalChannelName) => ({ generalChannelName })),
  };
  expect(tradeChannels(info, env, apps).join(' ')).toBe(listed);
  expect(tradeChannels({ ...info, availablePayChannels: null }, env, apps)).toEqual([]);
});

test.each([
  [none, 'chinapay-app alipay-app mockpay'],
  [undefined, 'alipay-wap mockpay'],
])('with the apps %j the pay centre lists %s', (apps, listed) => {
  // Every object inherits `constructor`, so a check with `in` would wrongly accept it as a
  // channel. The second group must not appear in the result.
  const payChannelGroups = [['chinapay-app', 'constructor', 'alipay-app', 'mockpay'], ['wechatpay-app']].map(
    (names) => ({
      payChannels: names.map((channelName) => ({ channelName })),
    }),
  );
  expect(centreChannels({ orderId: '', totalAmount: 1, payChannelGroups }, apps).join(' ')).toBe(listed);
});
