/*
 * Lets a partner's order be paid at the shop's cashier. The app first asks for the amount and
 * channels, then applies for a payment, which opens a trade, and finally asks for the result by
 * trade number. Each of these steps goes through `needOrder`, which binds the order to its payer.
 * `payAt` on the shared order record is what marks it as paid, and `settlePartnerOrder` sets it.
 */
import { randomBytes } from 'node:crypto';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { findPartnerOrder, type PartnerOrder } from './partner-orders';
import { needTrade, openTrade, redirectOf } from './trades';

/** The pay centre needs no login. An order is bound to the first user, or guest device, that opens it. */
function needOrder(call: Call<never>, id: unknown): PartnerOrder {
  const order = findPartnerOrder(id);
  // The first caller becomes the payer, and later calls leave that as it is.
  const payer = order && (order.payer ??= { visitor: call.visitor, userId: call.user?.id });
  // An order bound to a user follows the account, on whatever device. One bound to a guest follows
  // the device, so a guest who logs in halfway can still pay.
  const isPayer = payer?.userId ? payer.userId === call.user?.id : payer?.visitor === call.visitor;
  if (!order || !isPayer) throw new Refusal(404, '支付单不存在');
  return order;
}

function unpaid(order: PartnerOrder) {
  // The app recognises this case by this exact status and message.
  if (order.payAt) throw new Refusal(500, '支付单已支付');
  return order;
}

export function settlePartnerOrder(id: string) {
  const order = findPartnerOrder(id)!;
  // Keeps the first payment's time if a second trade for the same order is paid.
  if (order.payAt) throw new Refusal(400, '支付单已支付');
  order.payAt = Date.now();
}

export const centreRoutes = defineRoutes({
  'GET /api/pay/center/cashier': (call) => {
    const order = unpaid(needOrder(call, call.query.orderId));
    const channels =
      call.query.environment === 'app' ? ['alipay-app', 'wechatpay-app', 'chinapay-app'] : ['alipay-wap'];
    return {
      orderId: order.id,
      totalAmount: order.amount,
      orderDetail: { subOrderIds: [order.subOrderId] },
      payChannelGroups: [{ payChannels: [...channels, 'mockpay'].map((channelName) => ({ channelName })) }],
      payPending: !!order.isPending,
      extras: { thirdPartyRedirectUrl: order.returnUrl },
    };
  },
  'POST /api/pay/center/payment/apply': (call) => {
    const { orderId, payChannel } = call.body();
    const partnerOrder = unpaid(needOrder(call, orderId));
    const trade = openTrade(payChannel, partnerOrder.amount, { partnerOrderId: partnerOrder.id });
    partnerOrder.isPending = true;
    // This channel has no page of its own, so the order is paid before the answer is sent.
    if (trade.channel === 'mockpay') settlePartnerOrder(partnerOrder.id);
    const { order, orderStr, redirectUrl } = redirectOf(call, trade);
    // Carries the data in several shapes at once: as a string, as separate fields and under
    // `info`.
    return {
      redirectUrl,
      redirectInfo: { tradeNo: trade.tradeNo, orderStr, ...order, info: order, mode: '01' },
    };
  },
  'GET /api/pay/center/payment/wechatpay/authorize': (call) => {
    const order = unpaid(needOrder(call, call.query.orderId));
    // Kept on the order, so that asking again gives the same id.
    order.openId ??= `o${randomBytes(12).toString('hex')}`;
    return { openId: order.openId };
  },
  'GET /api/pay/center/payment/result/query': (call) => {
    const { of } = needTrade(call.query.tradeNo);
    // A trade for a shop purchase has no partner order, so it ends in the 404 of `needOrder`.
    const order = needOrder(call, 'partnerOrderId' in of ? of.partnerOrderId : undefined);
    return {
      paymentStatus: order.payAt ? 'PAY_SUCCESS' : 'WAIT_PAY',
      paymentOrderId: order.id,
      subOrderIds: [order.subOrderId],
      orderTime: order.createdAt,
      payAmount: order.amount,
    };
  },
});
