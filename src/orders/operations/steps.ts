import type { Destination } from '../../app/hub';
import { settings } from '../../base/settings';
import type { Operate } from '../config/operates';
import { isPresell } from '../config/status';
import type { Order, OrderLine, OrderRecord, Payability } from '../records';
import type { Question } from './confirm';

/** A pressed button of an order or, with `line`, of one of its lines. */
export interface OperateRequest extends OrderRecord {
  operate: Pick<Operate, 'value'>;
  line?: OrderLine;
}

export type OrderStep =
  | { kind: 'open'; to: Destination; eventId?: string }
  | { kind: 'refuse'; reason: string }
  | ({
      kind: 'ask';
      write: 'closeOrderBeforePay' | 'closeOrderAfterPay' | 'refundBuyerApply';
      success: string;
    } & Question)
  | { kind: 'group'; type: 'MERGE' | 'CANCEL' }
  | { kind: 'pickupCode'; code: string }
  | { kind: 'makeupInvoice' | 'offlineInvoice' | 'nothing' };

/** Why the order can't be paid, or undefined if it can. */
export const payRefusal = (info?: Payability | null) =>
  String(info?.canPay) === 'false' ? (info?.canNotPayReason ?? '') : undefined;

const reloadBack = true;
const open = (to: Destination, eventId?: string): OrderStep => ({ kind: 'open', to, eventId });
const cancelled = { kind: 'ask', success: '取消订单成功' } as const;

function payStep({ purchaseOrderId, isInGroup, bizCode, isForcePayment, extraInfo }: Order): OrderStep {
  if (isInGroup) return { kind: 'group', type: 'MERGE' };
  // Shipping and discounts are applied to the balance, so it goes through the confirm page first.
  if (isPresell(bizCode) && isForcePayment === 0)
    return open(['PreOrder', { purchaseOrderId, orderSource: 'order', reloadBack }]);
  const reason = payRefusal(extraInfo);
  return reason === undefined
    ? open(['Cashier', { purchaseOrderId, reloadBack }])
    : { kind: 'refuse', reason };
}

/** The action for an order's button. */
export function stepOf({ order, orderLines, operate, line }: OperateRequest): OrderStep {
  const { orderId } = order;
  switch (operate.value) {
    case 'pay':
      return payStep(order);
    case 'buyerCancelBeforePay':
      if (order.isInGroup) return { kind: 'group', type: 'CANCEL' };
      return { ...cancelled, write: 'closeOrderBeforePay', question: '确定取消未支付订单?' };
    case 'buyerCancelAfterPay': {
      const question = isPresell(order.bizCode) ? '取消订单后将无法退取定金?' : '确定取消已支付订单?';
      return { ...cancelled, write: 'closeOrderAfterPay', question };
    }
    case 'buyerRefundApply':
      return {
        kind: 'ask',
        write: 'refundBuyerApply',
        title: '申请退款',
        question: '申请提交后，我们将尽快处理，最长不超过7个工作日反馈结果。',
        button: '申请退款',
        success: '申请已提交',
      };
    case 'checkVerifyCode':
      return { kind: 'pickupCode', code: order.extraInfo?.confirm_code || 'XXX' };
    case 'checkExpressTrack':
      return open(['Logistics', { orderId, reloadBack }], '点击查看物流');
    case 'confirm':
      return open(['OrderConfirm', { orderId, reloadBack, isConfirm: true }], '点击收货');
    case 'buyerPostponeConfirmDeadline':
      return open(['OrderConfirm', { orderId, reloadBack, isConfirm: false }]);
    case 'buyerApplyReverse': {
      const orderLineId = (line ?? orderLines?.[0])?.orderLineId;
      if (!orderLineId) return { kind: 'nothing' };
      return open(['SaleService', { orderId, orderLineId, reloadBack }], '点击申请售后');
    }
    case 'comment': {
      const lines = line ? [line] : (orderLines ?? []).filter((one) => !one.isCommented);
      return open(['Comment', { orderLineIds: lines.map((one) => one.orderLineId).join(','), reloadBack }]);
    }
    case 'startStudy': {
      const url = `http://${settings.partnerHosts[0]}/syncdev/html/student/login/norvellogin.html`;
      return open(['Sollan', { url, reloadBack }]);
    }
    case 'makeupInvoice':
      return { kind: 'makeupInvoice' };
    case 'buyerCheckVATInvoice':
      return open(['InvoiceDetail', { orderId, reloadBack }]);
    case 'checkInvoiceOffline':
      return { kind: 'offlineInvoice' };
    default:
      return { kind: 'nothing' };
  }
}
