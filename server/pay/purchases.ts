/*
 * Handles payment for the shop's own purchases, from the cashier through the payment request to
 * the result. A request opens a trade for the stage that is due, and `settlePurchase` later marks
 * that stage as paid, either at once for `mockpay` or when the pay channel reports success.
 * `obstacleOf` is asked at the cashier, at the request and again at settlement, because the
 * purchase can change between these steps.
 */
import type { PayAnswer, PayResultRecord } from '../../src/trade/cashier/records';
import { Refusal } from '../core/answer';
import { defineRoutes } from '../core/router';
import { MINUTE_MS } from '../core/time';
import { ownedItems } from '../items/owned';
import { currentPayment, findPurchase, isOpen, needPurchase, type Purchase } from '../orders/book';
import { payPurchase } from '../orders/life';
import { needTrade, openTrade, redirectOf, type Trade } from './trades';

/** The error message if the purchase can't be paid now. */
function obstacleOf(purchase: Purchase): string | undefined {
  // Must come before the next test, which would tell the shopper that a closed purchase had been
  // paid.
  if (purchase.orders[0]!.closedAt) return '订单已关闭';
  if (currentPayment(purchase).payAt || !isOpen(purchase)) return '订单已支付';
  // An ebook or a course may have been bought through another order in the meantime.
  const owned = ownedItems(`user:${purchase.userId}`);
  // Looks through the lines of all the purchase's orders; the message names the first item already
  // owned.
  const twice = purchase.orders.flatMap(({ lines }) => lines).find(({ itemId }) => owned.includes(itemId));
  return twice && `您已购买过“${twice.name}”`;
}

/** A trade can only pay the stage that it was opened for, and only while that stage is due. */
export function stageObstacle(purchaseId: number, stage: number) {
  const purchase = findPurchase(purchaseId)!;
  // If the deposit's trade, for stage 1, is still open when stage 2 has become due, the stages
  // differ and it can't pay the balance.
  return currentPayment(purchase).stage === stage ? obstacleOf(purchase) : '订单已支付';
}

/**
 * Two trades may be open for one stage. Once the first has paid it, the second is refused here.
 */
export function settlePurchase({ channel }: Trade, purchaseId: number, stage: number) {
  const obstacle = stageObstacle(purchaseId, stage);
  if (obstacle) throw new Refusal(400, obstacle);
  payPurchase(findPurchase(purchaseId)!, channel);
}

/**
 * Reports the current payment unless the caller passes another one. Passing undefined also selects
 * the default.
 */
function resultOf(
  purchase: Purchase,
  { amount, channel, payAt } = currentPayment(purchase),
): PayResultRecord {
  return {
    purchaseOrderId: purchase.id,
    payStatus: payAt ? 1 : 0,
    payChannel: channel,
    paidFee: amount,
    createdAt: purchase.createdAt,
    bizCode: purchase.bizCode,
    orderIdAndConfirmCode: Object.fromEntries(
      purchase.orders.map(({ id, confirmCode }) => [id, confirmCode ?? '']),
    ),
    extra: purchase.coins ? { virtualCoinAmount: String(purchase.coins) } : {},
  };
}

export const purchaseRoutes = defineRoutes({
  'GET /api/trade/order/management/payment/cashier': (call) => {
    const purchase = needPurchase(call.needUser().id, call.query.purchaseOrderId);
    const obstacle = obstacleOf(purchase);
    if (obstacle) throw new Refusal(400, obstacle);
    // The remaining time is rounded up to whole minutes: 90 seconds are shown as 2.
    return {
      purchaseOrderId: purchase.id,
      orderPayments: purchase.orders.map(({ id }) => ({ orderId: id })),
      paidFee: currentPayment(purchase).amount,
      availablePayChannels: ['alipay', 'wechatpay', 'chinapay', 'mockpay'].map((generalChannelName) => ({
        generalChannelName,
      })),
      payExpireDuration: `${Math.ceil((purchase.autoCancelTime - Date.now()) / MINUTE_MS)}分钟`,
    };
  },
  'POST /api/trade/order/management/mobile/payment/apply': (call): PayAnswer => {
    const { purchaseOrderId, payChannel, paidFee } = call.body();
    const purchase = needPurchase(call.needUser().id, purchaseOrderId);
    const { amount, stage } = currentPayment(purchase);
    // `paidFee` is the amount the shopper was shown. It has to equal the current one exactly, as a
    // number, so nobody pays a price that has since changed.
    const message =
      obstacleOf(purchase) ?? (paidFee === amount ? undefined : '订单金额已变化，请重新进入收银台');
    // Returned as a normal answer, not thrown as in the cashier route.
    if (message) return { success: false, message };
    const trade = openTrade(payChannel, amount, { purchaseId: purchase.id, stage });
    if (trade.channel === 'mockpay') settlePurchase(trade, purchase.id, stage);
    const { order, orderStr, redirectUrl } = redirectOf(call, trade);
    // Each channel expects its data in a different shape, and the trade's channel picks one.
    const results = {
      mockpay: {},
      'alipay-wap': { redirectUrl },
      'alipay-app': { redirectInfo: orderStr },
      'wechatpay-app': { redirectInfo: order },
      'chinapay-app': { redirectInfo: { info: order, mode: '01' } },
    };
    return { success: true, result: results[trade.channel] };
  },
  'GET /api/trade/order/management/payment/:purchaseOrderId/query': (call) =>
    resultOf(needPurchase(call.needUser().id, call.params.purchaseOrderId)),
  'GET /api/trade/order/management/mobile/payment/query': (call) => {
    const userId = call.needUser().id;
    const { of } = needTrade(call.query.outTradeNo);
    if (!('purchaseId' in of)) throw new Refusal(404, '订单不存在');
    const purchase = needPurchase(userId, of.purchaseId);
    // Stages count from 1 and the array from 0, so stage 2 is `payments[1]`. This reports the
    // stage the trade was for, even if another is due by now.
    return resultOf(purchase, purchase.payments[of.stage - 1]);
  },
});
