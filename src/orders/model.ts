/*
 * Defines the `order` part of the store: its empty state, where its effects come from, and how
 * overlapping runs of an effect are treated. In `runs`, `key` tells runs apart, so work on one
 * order does not compete with work on another. Effects without a `key` have no such distinction.
 * Loads of page data mostly use `newest`, while effects that change something use `first`.
 */
import { defineModel } from '../app/hub';
import { trackKey, type OrderState } from './state';

/**
 * Serves both as the first state and as what a logout puts back. The two `undefined` fields are
 * spelled out, so the reset names them as well.
 */
const noOrders: OrderState = {
  orderDetail: {},
  orderShipments: {},
  shopNoteList: {},
  expressTracks: {},
  orderLines: {},
  returnOrderRender: {},
  afterSaleDetail: {},
  afterSaleLogs: {},
  orderCount: {},
  expressList: undefined,
  configurationOrderMsg: undefined,
};

export const orderModel = defineModel<'order'>({
  namespace: 'order',
  state: noOrders,
  // The dynamic import keeps the effects out of this module's own code; they load when this
  // function is called.
  effects: () => import('./effects').then((module) => module.effects),
  on: { 'user/resetDataAfterLogout': (_, { put }) => put(noOrders) },
  runs: {
    getOrderDetail: { only: 'newest', key: ({ param }) => param.orderId },
    getOrderShipment: { only: 'newest', key: ({ param }) => param.orderId },
    getShopNotes: { only: 'newest', key: ({ param }) => param.orderId },
    getExpressTrack: { only: 'newest', key: ({ param }) => trackKey(param) },
    getOrderLines: { only: 'newest', key: ({ param }) => param.orderLineIds },
    getReturnOrderRender: { only: 'newest', key: ({ param }) => param.tradeOrderLineId },
    getOrderCount: { only: 'newest' },
    returnDynamicCalculate: { only: 'newest' },
    reverseOrderDetail: { only: 'newest', key: ({ param }) => param.reverseOrderId },
    reverseOrderLogs: { only: 'newest', key: ({ param }) => param.reverseOrderId },

    getPurchaseOrder: { only: 'first', key: ({ param }) => param.purchaseOrderId },
    getOrderInvoiceSellerOffline: { only: 'first', key: ({ param }) => param.orderId },
    closeOrderBeforePay: { only: 'first', key: ({ param }) => param.purchaseOrderId },
    closeOrderAfterPay: { only: 'first', key: ({ param }) => param.orderId },
    refundBuyerApply: { only: 'first', key: ({ param }) => param.orderLineId },
    getOrderConfirm: { only: 'first', key: ({ param }) => param.shipmentInfoId },
    putPostponeTrade: { only: 'first', key: ({ param }) => param.shipmentInfoId },
    reverseOrderCancel: { only: 'first', key: ({ param }) => param.reverseOrderId },
    markupInvoice: { only: 'first', key: ({ payload }) => payload.orderId },
    postCommentContext: {
      only: 'first',
      // The key covers all the lines under review: ids 7 and 8 give '7,8'. The same lines in
      // another order give '8,7', which counts as a different run.
      key: ({ param }) => param.map(({ orderLineId }) => orderLineId).join(),
    },
    applyRefund: { only: 'first', key: ({ param }) => param.tradeOrderLineId },
    postReturnDeliver: { only: 'first', key: ({ param }) => param.reverseOrderId },
  },
});
