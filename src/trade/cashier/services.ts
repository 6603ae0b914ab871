/*
 * Wraps the HTTP requests for paying, under `/api/trade` for purchase orders and under `/api/pay`
 * for the pay centre. Each function returns the promise of `api`; the two order result queries
 * also go through `required`, which makes an empty answer reject.
 */
import { api, APP_NAME, getChannel, isWeb, isWechat, isWorkWechat, required } from '../../app/hub';
import type { ChannelCode, PayRequest, WechatpayAuthQuery } from './records';

const deviceSource = getChannel();
/**
 * The app comes first, then WeChat's browser. WeChat Work counts as "wap", like an ordinary
 * browser.
 */
const environment = !isWeb ? 'app' : isWechat && !isWorkWechat ? 'wechat' : 'wap';

export const getPurchaseOrderInfo = (purchaseOrderId: string) =>
  api('GET /api/trade/order/management/payment/cashier', { query: { purchaseOrderId } });

/**
 * A refusal without a message resolves with a falsy value instead of rejecting, so callers must
 * check the answer before they use it.
 */
export const pay = (request: PayRequest) =>
  api('POST /api/trade/order/management/mobile/payment/apply', {
    repeatable: true,
    mayDecline: true,
    body: { ...request, deviceSource, source: APP_NAME },
  });

export const getPayResult = (purchaseOrderId: string) =>
  api('GET /api/trade/order/management/payment/:purchaseOrderId/query', { params: { purchaseOrderId } }).then(
    required,
  );

export const getPayResultByTradeNo = (outTradeNo: string) =>
  api('GET /api/trade/order/management/mobile/payment/query', {
    query: { outTradeNo, payChannel: 'alipay-wap' },
  }).then(required);

export const getCashierData = (orderId: string) =>
  api('GET /api/pay/center/cashier', { query: { orderId, environment } });

export const newPay = (request: { orderId: string; payChannel: ChannelCode }) =>
  api('POST /api/pay/center/payment/apply', { repeatable: true, body: { ...request, forceRepay: true } });

export const wechatpayAuth = (query: WechatpayAuthQuery) =>
  api('GET /api/pay/center/payment/wechatpay/authorize', { query });

export const queryResultByTradeNo = (tradeNo: string) =>
  api('GET /api/pay/center/payment/result/query', { query: { tradeNo } });
