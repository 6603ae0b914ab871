/*
 * Connects the dispatched cashier and payment actions to the service calls. Most effects just
 * forward their payload; the others handle an order that is already paid and a success reported by
 * a pay app. Payments run under the `first` rule per order, so a double tap applies once.
 */
import { defineModel } from '../../app/hub';
import { isPaidAlready } from '../refusals';
import * as services from './services';

export const PAY_SUCCESS = 1;

export const cashierModel = defineModel<'cashier'>({
  namespace: 'cashier',
  state: {},
  effects: {
    getPurchaseOrderInfo: ({ payload }) => services.getPurchaseOrderInfo(payload.purchaseOrderId),
    getCashierData: ({ payload: { orderId, onPaid } }) =>
      services.getCashierData(orderId).catch((failure: unknown) => {
        // Only an "already paid" refusal with a callback is absorbed; the dispatch then resolves
        // with undefined. Every other failure goes on to the caller.
        if (!onPaid || !isPaidAlready(failure)) throw failure;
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
      // Replaces just the status, in a copy: a server status of 0 becomes 1, and the remaining
      // fields stay.
      return success ? { ...result, payStatus: PAY_SUCCESS } : result;
    },
    newPay: ({ payload }) => services.newPay(payload),
    wechatpayAuth: ({ payload }) => services.wechatpayAuth(payload),
    queryResultByTradeNo: ({ payload }) => services.queryResultByTradeNo(payload.tradeNo),
  },
  runs: {
    pay: { only: 'first', key: ({ payload }) => payload.purchaseOrderId },
    newPay: { only: 'first', key: ({ payload }) => payload.orderId },
  },
});
