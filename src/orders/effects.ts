import type { Id } from '../app/http/endpoints';
import { defineEffects, required, isRefusal } from '../app/hub';
import type { EffectContext } from '../app/store/model';
import { rowsOf } from '../base/arrays';
import * as services from './services';
import { trackKey, type OrderState } from './state';

type Table = Exclude<keyof OrderState, 'orderCount' | 'expressList' | 'configurationOrderMsg'>;

function keep<Name extends Table>(
  { state, put }: EffectContext<OrderState>,
  name: Name,
  key: Id,
  value: OrderState[Name][string],
) {
  put({ [name]: { ...state()[name], [key]: value } });
}

/** A courier refuses to track a parcel that it hasn't picked up yet. */
const noneYet = (failure: unknown) => {
  if (isRefusal(failure)) return [];
  throw failure;
};

export const effects = defineEffects('order', {
  getOrderDetail: async ({ param: { orderId } }, context) => {
    const record = await services.getOrderDetail(orderId);
    keep(context, 'orderDetail', orderId, required(record?.order && record));
  },
  getPurchaseOrder: ({ param }) => services.getPurchaseOrder(param.purchaseOrderId),
  async getOrderCount({ param }, { put, shop }) {
    const buyerId = shop().user.baseUser.id ?? 0;
    put({ orderCount: (await services.getOrderCount({ ...param, buyerId })) ?? {} });
  },
  getConfigurationOrderMsg: async (_, { put }) =>
    put({ configurationOrderMsg: (await services.getConfigurationOrderMsg())?.metadata ?? '' }),
  getShopNotes: async ({ param: { orderId } }, context) =>
    keep(context, 'shopNoteList', orderId, rowsOf(await services.getShopNotes(orderId))),
  getShopNotesReaded: ({ param }) => services.getShopNotesReaded(param.orderId),
  closeOrderBeforePay: ({ param }) => services.getCloseOrderBeforePay(param.purchaseOrderId),
  closeOrderAfterPay: ({ param }) => services.postCloseOrderAfterPay(param),
  refundBuyerApply: ({ param }) => services.refundBuyerApply(param),
  getOrderInvoiceSellerOffline: ({ param }) => services.getOrderInvoiceSellerOffline(param.orderId),
  async markupInvoice({ payload }) {
    await services.markupInvoice(payload.orderId, payload.invoice);
    return true as const;
  },

  getOrderShipment: async ({ param: { orderId } }, context) =>
    keep(context, 'orderShipments', orderId, rowsOf(await services.getOrderShipment(orderId))),
  getExpressTrack: async ({ param }, context) =>
    keep(
      context,
      'expressTracks',
      trackKey(param),
      rowsOf(await services.getExpressTrack(param).catch(noneYet)),
    ),
  getOrderConfirm: ({ param }) => services.getOrderConfirm(param),
  putPostponeTrade: ({ param }) => services.putPostponeTrade(param),

  // Both forms clear their cached data first, so that they never start from an earlier visit's response.
  async getOrderLines({ param: { orderLineIds } }, context) {
    keep(context, 'orderLines', orderLineIds, undefined);
    keep(context, 'orderLines', orderLineIds, rowsOf(await services.getOrderLines(orderLineIds)));
  },
  async getReturnOrderRender({ param }, context) {
    keep(context, 'returnOrderRender', param.tradeOrderLineId, undefined);
    keep(context, 'returnOrderRender', param.tradeOrderLineId, await services.getReturnOrderRender(param));
  },
  postCommentContext: ({ param }) => services.postCommentContext(param),
  returnDynamicCalculate: ({ param }) => services.returnDynamicCalculate(param),
  applyRefund: ({ param: { type, ...application } }) => services.applyRefund(type, application),

  reverseOrderDetail: async ({ param: { reverseOrderId: id } }, context) => {
    const detail = await services.reverseOrderDetail(id);
    keep(context, 'afterSaleDetail', id, required(detail?.reverseOrder && detail));
  },
  reverseOrderLogs: async ({ param: { reverseOrderId: id } }, context) =>
    keep(context, 'afterSaleLogs', id, rowsOf((await services.reverseOrderLogs(id))?.data)),
  reverseOrderCancel: ({ param }) => services.reverseOrderCancel(param.type, param.reverseOrderId),
  getExpressList: async (_, { put }) => put({ expressList: rowsOf(await services.getExpressList()) }),
  postReturnDeliver: ({ param: { type, ...delivery } }) => services.postReturnDeliver(type, delivery),
});
