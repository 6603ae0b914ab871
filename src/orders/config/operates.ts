import type { ReverseOperation } from '../aftersale/records';
import type { Operation, Order } from '../records';
import { isPresell, type TabValue } from './status';

/**
 * An order button. The server lists the available operations; one without a row here gets no button. What a row's
 * button does is in `operations/steps.ts`, or for an after-sale request in `aftersale/reverse-actions.ts`.
 */
export interface Operate<Value extends string = string> {
  name: string;
  /** The server's name of the operation. */
  value: Value;
  highLight?: boolean;
  disabled?: boolean;
}

const rowsOf = <const Value extends string>(rows: readonly Operate<Value>[]) => rows;

const orderRows = rowsOf([
  { name: '支付', value: 'pay', highLight: true },
  { name: '取消订单', value: 'buyerCancelBeforePay' },
  { name: '取消订单', value: 'buyerCancelAfterPay' },
  { name: '申请售后', value: 'buyerApplyReverse', highLight: true },
  { name: '评价', value: 'comment', highLight: true },
  { name: '马上学习', value: 'startStudy', highLight: true },
  { name: '展示提货码', value: 'checkVerifyCode', highLight: true },
  { name: '确认收货', value: 'confirm', highLight: true },
  { name: '延长收货', value: 'buyerPostponeConfirmDeadline' },
  { name: '查看物流', value: 'checkExpressTrack' },
  { name: '补开发票', value: 'makeupInvoice' },
  { name: '查看发票', value: 'buyerCheckVATInvoice' },
  { name: '查看发票', value: 'checkInvoiceOffline' },
]);

/** For orders that are paid together, these override the normal rows. */
const groupRows = [
  ...rowsOf([
    { name: '合并付款', value: 'pay', highLight: true },
    { name: '合并取消', value: 'buyerCancelBeforePay', highLight: true },
  ]),
  ...orderRows,
];

const presaleRows = [
  { status: 100, canPayLast: 0, isForcePayment: 1, name: '支付定金' },
  { status: 201, canPayLast: 0, isForcePayment: 0, name: '支付尾款', disabled: true },
  { status: 201, canPayLast: 1, isForcePayment: 0, name: '支付尾款' },
  { status: 201, canPayLast: 1, isForcePayment: 1, name: '继续支付' },
];

const lineRows = rowsOf([
  { name: '申请售后', value: 'buyerApplyReverse', highLight: true },
  { name: '评价', value: 'comment', highLight: true },
  { name: '申请退款', value: 'buyerRefundApply' },
  { name: '退款审核中', value: 'buyerRefundApplying' },
]);

/** The back end has no call that withdraws a cancellation or confirms a replacement: those get no button. */
const reverseRows = rowsOf([
  { name: '取消申请', value: 'return_buyer_cancel_return', highLight: true },
  { name: '取消申请', value: 'replacement_buyer_cancel_replacement', highLight: true },
  { name: '商家拒绝原因', value: 'check_seller_reject_reason', highLight: true },
  { name: '入库拒绝原因', value: 'check_qc_reject_reason', highLight: true },
  { name: '平台处理结果', value: 'check_platform_reject_reason', highLight: true },
  { name: '退回商品', value: 'replacement_buyer_delivery', highLight: true },
  { name: '退回商品', value: 'return_buyer_delivery', highLight: true },
]);

type OperateIn<Rows extends readonly Operate[]> = Operate<Rows[number]['value']>;
export type OrderOperate = OperateIn<typeof orderRows>;
export type LineOperate = OperateIn<typeof lineRows>;
export type ReverseOperate = OperateIn<typeof reverseRows>;

export const isForBuyer = (roles: Operation['operator']) => !!roles?.includes('buyer');

const buyersOf = (operations: Order['operations']) =>
  (operations ?? []).filter((operation) => isForBuyer(operation.operator)).map(({ text }) => text);

const rowIn = <Row extends Operate>(rows: readonly Row[], value: string) =>
  rows.find((row) => row.value === value) ?? [];

function presalePay({ status, canPayLast, isForcePayment }: Order): OrderOperate | never[] {
  const row = presaleRows.find(
    (one) => one.status === status && one.canPayLast === canPayLast && one.isForcePayment === isForcePayment,
  );
  return row ? { name: row.name, value: 'pay', highLight: true, disabled: row.disabled } : [];
}

export const tidyOrderOperates = (order: Order): OrderOperate[] =>
  buyersOf(order.operations).flatMap((value) =>
    value === 'pay' && isPresell(order.bizCode)
      ? presalePay(order)
      : rowIn(order.isInGroup === 1 ? groupRows : orderRows, value),
  );

export const tidySkuOperates = (operations: Order['operations']): LineOperate[] =>
  buyersOf(operations).flatMap((value) => rowIn(lineRows, value));

export const tidyReverseOperates = (operations?: readonly ReverseOperation[] | null): ReverseOperate[] =>
  (operations ?? []).flatMap((one) => (isForBuyer(one.operators) ? rowIn(reverseRows, one.event) : []));

export const filterOrderOperates = (rows: readonly OrderOperate[], tab?: TabValue) =>
  rows.filter(({ value }) => tab !== 'OVER' || value !== 'comment');

/** The buttons of a line in a list. Refunds can be requested only on the order's detail page. */
export const filterSkuOperates = (rows: readonly LineOperate[], tab?: TabValue) =>
  rows.filter(({ value }) =>
    tab === 'WAIT_COMMENT' ? value === 'comment' : !value.startsWith('buyerRefund'),
  );

/** The main buttons go to the right, under the thumb. */
export const plainFirst = <Row extends Operate>(rows: readonly Row[]) => [
  ...rows.filter(({ highLight }) => !highLight),
  ...rows.filter(({ highLight }) => highLight),
];
