/*
 * Declares the query, body and answer types of the payment requests, for the trade service and for
 * the pay centre. It contains only types and produces no code at run time.
 */
import type {
  CashierData,
  CentreRedirect,
  CentreResult,
  ChannelCode,
  PayAnswer,
  PayRequest,
  PayResultRecord,
  PurchaseOrderInfo,
  WechatpayAuth,
  WechatpayAuthQuery,
} from './records';

/**
 * The import above makes this a module, so the block merges into the existing `Endpoints`
 * interface instead of declaring a new module.
 */
declare module '../../app/http/endpoints' {
  interface Endpoints {
    'GET /api/trade/order/management/payment/cashier': {
      query: { purchaseOrderId: string };
      answer: PurchaseOrderInfo;
    };
    'POST /api/trade/order/management/mobile/payment/apply': {
      repeatable: true;
      mayDecline: true;
      body: PayRequest & { deviceSource: string; source: string };
      answer: PayAnswer | null;
    };
    'GET /api/trade/order/management/payment/:purchaseOrderId/query': { answer: PayResultRecord };
    'GET /api/trade/order/management/mobile/payment/query': {
      /**
       * Answers the same record type as the query by purchase order, which lets the `getPayResult`
       * effect treat both results alike.
       */
      query: { outTradeNo: string; payChannel: 'alipay-wap' };
      answer: PayResultRecord;
    };

    'GET /api/pay/center/cashier': {
      query: { orderId: string; environment: 'app' | 'wechat' | 'wap' };
      answer: CashierData;
    };
    'POST /api/pay/center/payment/apply': {
      repeatable: true;
      body: { orderId: string; payChannel: ChannelCode; forceRepay: true };
      answer: CentreRedirect;
    };
    'GET /api/pay/center/payment/wechatpay/authorize': { query: WechatpayAuthQuery; answer: WechatpayAuth };
    'GET /api/pay/center/payment/result/query': { query: { tradeNo: string }; answer: CentreResult };
  }
}
