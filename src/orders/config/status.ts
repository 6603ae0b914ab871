/*
 * Holds the tables that translate the server's numeric codes into texts, colours and icons, along
 * with the tabs of the order list. An order's text depends on its status and its business code:
 * the code selects a table, and the status is looked up in it. After-sale requests and payment
 * channels have number ranges of their own, so a number means something only together with its
 * table.
 */
import { theme } from '../../kit';
import type { IconName } from '../../kit';

/**
 * The last two are not order-list tabs: they are the filters of the review centre and the after-sale centre.
 */
export type TabValue =
  | 'ALL'
  | 'WAIT_PAY'
  | 'WAIT_SEND'
  | 'WAIT_GET'
  | 'OVER'
  | 'WAIT_COMMENT'
  | 'WAIT_REVERSE';

export const HEADER_TAB: readonly { name: string; value: TabValue }[] = [
  { name: '全部', value: 'ALL' },
  { name: '待付款', value: 'WAIT_PAY' },
  { name: '待发货', value: 'WAIT_SEND' },
  { name: '待收货', value: 'WAIT_GET' },
  { name: '已完成', value: 'OVER' },
];

/**
 * The key is a position in `HEADER_TAB`, as a number or as text: '2' gives WAIT_SEND. A missing,
 * non-numeric or out-of-range key gives ALL.
 */
export const getActiveTabValueByKey = (key?: number | string) => HEADER_TAB[Number(key)]?.value ?? 'ALL';
/**
 * Gives -1 for WAIT_COMMENT and WAIT_REVERSE, which have no tab in the header.
 */
export const getTabIndexByValue = (value: TabValue) => HEADER_TAB.findIndex((tab) => tab.value === value);

export const isPresell = (bizCode?: string) => bizCode === 'on_olpay_express_presale';
/** Picked up in a store. */
export const isOffLine = (bizCode?: string) => bizCode === 'on_olpay_pick';

/** The status codes that screens check. Orders, lines and parcels share them. */
export const STATUS = {
  unpaid: 100,
  paid: 200,
  balanceDue: 201,
  activating: 303,
  done: 400,
  closed: 500,
  cancelled: 501,
} as const;

/**
 * The `undefined` makes callers reckon with codes that have no text.
 */
type Texts = Readonly<Record<number, string | undefined>>;

/**
 * Shared by the tables below. It has no 303, so a table built directly on it has no text for that
 * status unless it adds one.
 */
const commonState: Texts = {
  100: '待付款',
  200: '待配货',
  201: '待支付尾款',
  300: '待确认收货',
  301: '配货中',
  302: '部分发货',
  400: '已完成',
  401: '部分收货',
  500: '已关闭',
  501: '已取消',
  502: '已取消',
  503: '已取消',
  504: '订单删除',
  505: '已取消',
  506: '已取消',
};
const ORDER_STATE: Texts = { ...commonState, 303: '待生效' };
const SCAN_ORDER_STATE: Texts = { ...commonState, 200: '待核销', 400: '已核销', 401: '部分核销' };
const PRE_ORDER_STATE: Texts = { ...commonState, 100: '待支付定金' };

/**
 * The shopping card builds on `ORDER_STATE` and so keeps the text for 303; the pick-up and presale
 * tables don't have it.
 */
const statesByBizCode: Record<string, Texts | undefined> = {
  on_olpay_pick: SCAN_ORDER_STATE,
  on_olpay_express_presale: PRE_ORDER_STATE,
  virtual_shopping_card: { ...ORDER_STATE, 200: '待卡密生成' },
};
/**
 * These get the active colour; any other code, known or not, gets the muted one.
 */
const inProgressStatuses = new Set([100, 200, 201, 300, 301, 302, 401]);

/**
 * The fallback applies to the whole table, not to a single code. 200 with `on_olpay_pick` reads
 * 待核销; 303 with the same business code has no text, though it still gets a colour.
 */
export function getOrderStatusText(code: number, bizCode = '') {
  const color = inProgressStatuses.has(code) ? theme.order_status_color : theme.order_status_disable_color;
  return {
    code,
    text: (statesByBizCode[bizCode] ?? ORDER_STATE)[code],
    style: { fontWeight: '300', color } as const,
  };
}
export type StatusText = ReturnType<typeof getOrderStatusText>;

const ORDER_STATUS_ICONS: readonly [IconName, readonly number[]][] = [
  ['daifukuan', [100]],
  ['daifahuo', [200, 201, 301]],
  ['daishouhuo', [300, 302, 401]],
  ['zhifuchenggong', [400]],
  ['zhifushibai', [500, 501, 502, 503, 504]],
];
/**
 * Gives undefined for a code that no row lists, such as 303 or 505.
 */
export const getOrderStatusIcon = (code: number) =>
  ORDER_STATUS_ICONS.find(([, codes]) => codes.includes(code))?.[0];

/**
 * Not interchangeable with the order statuses: 200 means completed here but waiting for allocation
 * there. The key -191 needs brackets because a negative number can't be written as a plain
 * property name.
 */
export const AFTERSALE_STATUS: Texts = {
  100: '提交申请',
  101: '售后取消',
  102: '售后取消',
  103: '售后取消',
  110: '待卖家审核',
  120: '待退回货物',
  130: '待商家验货',
  140: '待商家验货',
  150: '待商家验货',
  160: '待商家退款',
  161: '待商家退款',
  162: '待商家退款',
  163: '待商家退款',
  170: '待商家换货',
  180: '售后完成',
  190: '退款中',
  191: '售后完成',
  [-191]: '退款中',
  192: '退款中',
  199: '退款中',
  200: '售后完成',
  210: '售后完成',
  300: '订单删除',
};

export const SALE_SERVICE_TYPE = [
  { type: 1, value: 'cancel', label: '发货前取消' },
  { type: 2, value: 'return', label: '退货' },
  { type: 3, value: 'replacement', label: '换货' },
  { type: 4, value: 'only_refund', label: '仅退款' },
] as const;

/**
 * The numbering has gaps, 13 for one, so a lookup can give undefined.
 */
export const PAY_CHANNEL: Texts = {
  0: '未知',
  1: '支付宝APP',
  2: '支付宝PC渠道',
  3: '支付宝H5',
  4: '微信扫码付',
  5: '微信APP支付',
  6: '微信JS支付',
  7: '微信JS支付',
  8: '银联APP支付',
  9: '银联H5支付',
  10: '银联PC支付',
  11: '模拟支付',
  12: '虚拟币支付',
  14: '没有支付渠道',
  51: '银联在线快捷支付',
  52: '银联在线快捷支付',
  53: '银联企业支付',
  54: '银联app支付',
  55: '银联手机网页支付',
};
