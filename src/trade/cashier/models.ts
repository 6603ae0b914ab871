import { ApiError, defineModel } from '../../app/hub';
import * as services from './services';

export const PAY_SUCCESS = 1;

/** The server's own words for a refusal. */
export const reasonOf = (failure: unknown) =>
  failure instanceof ApiError ? (failure.response?.body as { error?: string } | undefined)?.error : undefined;

export const cashierModel = defineModel<'cashier'>({
  namespace: 'cashier',
  state: {},
  effects: {
    getPurchaseOrderInfo: ({ payload }) => services.getPurchaseOrderInfo(payload.purchaseOrderId),
    getCashierData: ({ payload: { orderId, onPaid } }) =>
      services.getCashierData(orderId).catch((failure: ApiError) => {
        if (!onPaid || failure.status !== 500 || reasonOf(failure) !== '支付单已支付') throw failure;
        return void onPaid();
      }),
  },
});

export const payModel = defineModel<'pay'>({
  namespace: 'pay',
  state: {},
  effects: {
    pay: ({ payload }) => services.pay(payload),
    async getPayResult({ payload: { out_trade_no, purchaseOrderId, success } }) {
      const result = await (out_trade_no
        ? services.getPayResultByTradeNo(out_trade_no)
        : services.getPayResult(purchaseOrderId));
      return result && success ? { ...result, payStatus: PAY_SUCCESS } : result;
    },
    newPay: ({ payload }) => services.newPay(payload),
    queryResultByTradeNo: ({ payload }) => services.queryResultByTradeNo(payload.tradeNo),
  },
  runs: { pay: { only: 'first' }, newPay: { only: 'first' } },
});
