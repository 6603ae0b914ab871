/*
 * Turns a pressed button into a description of what should happen next, without doing it. `stepOf`
 * looks up the button's value in `steps`; the entry reads the order, and for some buttons its
 * lines, and returns an `OrderStep` whose `kind` tells the caller how to proceed. Steps that
 * change an order carry a `write` function, which dispatches only when the caller runs it, so that
 * a question can come first.
 */
import type { Destination, Dispatch } from '../../app/hub';
import { settings } from '../../base/settings';
import type { LineOperate, OrderOperate } from '../config/operates';
import { isPresell } from '../config/status';
import type { OrderLine, OrderRecord, Payability } from '../records';
import type { Question } from './confirm';

type Button = OrderOperate | LineOperate;

/** A pressed button of an order or, with `line`, of one of its lines. */
export interface OperateRequest extends OrderRecord {
  operate: Pick<Button, 'value'>;
  line?: OrderLine;
}

/** What the buttons write. While one of these runs for an order or a line, its buttons wait. */
export const buttonWrites = [
  'order/closeOrderBeforePay',
  'order/closeOrderAfterPay',
  'order/refundBuyerApply',
] as const;

/**
 * Takes `dispatch` as an argument, which keeps the table free of hooks, and returns the promise so
 * that the caller can act once the write is done.
 */
type Write = (dispatch: Dispatch) => Promise<unknown>;

export type OrderStep =
  | { kind: 'open'; to: Destination; eventId?: string }
  | { kind: 'refuse'; reason: string }
  | ({ kind: 'ask'; write: Write; success: string } & Question)
  | { kind: 'payGroup' }
  | { kind: 'cancelGroup'; write: Write }
  | { kind: 'pickupCode'; code: string }
  | { kind: 'makeupInvoice' | 'offlineInvoice' | 'nothing' };

/** Why the order can't be paid, or undefined if it can. */
export const payRefusal = (info?: Payability | null) =>
  String(info?.canPay) === 'false' ? (info?.canNotPayReason ?? '') : undefined;

const reloadBack = true;
const open = (to: Destination, eventId?: string): OrderStep => ({ kind: 'open', to, eventId });
/**
 * `as const` keeps `kind` as the literal 'ask'. Widened to string, the objects that spread this
 * would no longer fit `OrderStep`.
 */
const cancelled = { kind: 'ask', success: '取消订单成功' } as const;

/** What each button does. A new row in `config/operates.ts` needs its step here. */
export const steps: Record<Button['value'], (request: OperateRequest) => OrderStep> = {
  pay({ order: { purchaseOrderId, isInGroup, bizCode, isForcePayment, extraInfo } }) {
    // Tested before everything else: a grouped order is paid with its whole purchase, so its own
    // `extraInfo` isn't consulted here. The caller checks the purchase's instead.
    if (isInGroup) return { kind: 'payGroup' };
    // Shipping and discounts are applied to the balance, so it goes through the confirm page first.
    if (isPresell(bizCode) && isForcePayment === 0)
      return open(['PreOrder', { purchaseOrderId, orderSource: 'order', reloadBack }]);
    // Compared with undefined and not by truthiness, because a refusal without a given reason is
    // '' and must still refuse.
    const reason = payRefusal(extraInfo);
    return reason === undefined
      ? open(['Cashier', { purchaseOrderId, reloadBack }])
      : { kind: 'refuse', reason };
  },
  buyerCancelBeforePay({ order: { purchaseOrderId, isInGroup } }) {
    // Shared by both branches, since closing before payment names the purchase whether or not the
    // order is in a group. Only the way of asking differs.
    const write: Write = (dispatch) =>
      dispatch({ type: 'order/closeOrderBeforePay', param: { purchaseOrderId } });
    return isInGroup
      ? { kind: 'cancelGroup', write }
      : { ...cancelled, question: '确定取消未支付订单?', write };
  },
  buyerCancelAfterPay: ({ order: { orderId, bizCode } }) => ({
    ...cancelled,
    question: isPresell(bizCode) ? '取消订单后将无法退取定金?' : '确定取消已支付订单?',
    // Once paid, the order is closed by its own id, not by its purchase's.
    write: (dispatch) => dispatch({ type: 'order/closeOrderAfterPay', param: { orderId, orderLevel: 1 } }),
  }),
  buyerRefundApply({ order: { orderId, shopId }, line }) {
    // A refund is requested for a single line, so a press without one has no `orderLineId` to
    // send.
    if (!line) return { kind: 'nothing' };
    const { orderLineId } = line;
    return {
      kind: 'ask',
      title: '申请退款',
      question: '申请提交后，我们将尽快处理，最长不超过7个工作日反馈结果。',
      button: '申请退款',
      success: '申请已提交',
      write: (dispatch) =>
        dispatch({ type: 'order/refundBuyerApply', param: { orderId, shopId, orderLineId } }),
    };
  },
  /** Only says that the request is being reviewed. */
  buyerRefundApplying: () => ({ kind: 'nothing' }),
  // `||` instead of `??`, so that an empty code also falls back to the fixed text.
  checkVerifyCode: ({ order }) => ({ kind: 'pickupCode', code: order.extraInfo?.confirm_code || 'XXX' }),
  checkExpressTrack: ({ order: { orderId } }) => open(['Logistics', { orderId, reloadBack }], '点击查看物流'),
  // Opens the same page as the next entry. `isConfirm` decides whether that page confirms receipt
  // or extends the deadline.
  confirm: ({ order: { orderId } }) =>
    open(['OrderConfirm', { orderId, reloadBack, isConfirm: true }], '点击收货'),
  buyerPostponeConfirmDeadline: ({ order: { orderId } }) =>
    open(['OrderConfirm', { orderId, reloadBack, isConfirm: false }]),
  // Pressed on the order as a whole, it takes the first line. With no lines, or an empty list,
  // `line` stays undefined and nothing happens.
  buyerApplyReverse({ order: { orderId }, orderLines, line = orderLines?.[0] }) {
    if (!line) return { kind: 'nothing' };
    return open(['SaleService', { orderId, orderLineId: line.orderLineId, reloadBack }], '点击申请售后');
  },
  comment({ orderLines, line }) {
    const lines = line ? [line] : (orderLines ?? []).filter((one) => !one.isCommented);
    return open(['Comment', { orderLineIds: lines.map((one) => one.orderLineId).join(','), reloadBack }]);
  },
  startStudy() {
    const url = `http://${settings.partnerHosts[0]}/syncdev/html/student/login/norvellogin.html`;
    return open(['Sollan', { url, reloadBack }]);
  },
  makeupInvoice: () => ({ kind: 'makeupInvoice' }),
  buyerCheckVATInvoice: ({ order: { orderId } }) => open(['InvoiceDetail', { orderId, reloadBack }]),
  checkInvoiceOffline: () => ({ kind: 'offlineInvoice' }),
};

/**
 * There is no fallback: the value must be a key of `steps`, which the `Button` type ensures for
 * typed callers.
 */
export const stepOf = (request: OperateRequest) => steps[request.operate.value](request);
