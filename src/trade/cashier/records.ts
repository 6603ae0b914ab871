import type { ModelOf } from '../../app/store/model';

// The server's payment records. Amounts are in fen.

/** The orders of one checkout, which are paid together. */
export interface PurchaseOrderInfo {
  purchaseOrderId: number;
  orderPayments?: readonly { orderId: number }[] | null;
  /** The amount due. */
  paidFee: number;
  availablePayChannels?: readonly { generalChannelName: string }[] | null;
  payExpireDuration?: string | null;
}

export type ChannelCode = 'mockpay' | 'alipay-app' | 'alipay-wap' | 'wechatpay-app' | 'chinapay-app';

export interface PayRequest {
  purchaseOrderId: number;
  payChannel: ChannelCode;
  paidFee: number;
}
/** Where to continue a payment that the server has created. */
export interface PayRedirect<Info = unknown> {
  /** Opaque data for the channel's app. */
  redirectInfo?: Info;
  /** The channel's web page. */
  redirectUrl?: string;
}
export interface PayAnswer {
  success: boolean;
  message?: string | null;
  result?: PayRedirect | null;
}

export interface PayResultRecord {
  purchaseOrderId: number;
  /** 1 paid, 0 not. */
  payStatus: number;
  /** "VIRTUALPAY": in coins. */
  payChannel?: string | null;
  createdAt?: number | null;
  paidFee?: number | null;
  /** Pickup codes by order id. They are empty except for in-store orders. */
  orderIdAndConfirmCode?: Readonly<Record<string, string>> | null;
  bizCode?: string;
  extra?: { virtualCoinAmount?: string | number } | null;
}

// The pay centre takes the money for orders that were placed with a partner.

export interface CashierData {
  orderId: string;
  totalAmount: number;
  orderDetail?: { subOrderIds?: readonly string[] | string | null } | null;
  payChannelGroups?: readonly { payChannels?: readonly { channelName: string }[] | null }[] | null;
  /** A payment has been started and isn't finished. */
  payPending?: boolean;
  extras?: { thirdPartyRedirectUrl?: string | null } | null;
}
export type CentreRedirect = PayRedirect<{ tradeNo: string; orderStr?: string; [field: string]: unknown }>;
export interface WechatpayAuthQuery {
  orderId: string;
  [field: string]: string | number | undefined;
}
/** The payer's id at WeChat. */
export interface WechatpayAuth {
  openId: string;
}
export interface CentreResult {
  paymentStatus: 'PAY_SUCCESS' | (string & {});
  paymentOrderId: string;
  subOrderIds?: readonly string[] | string | null;
  orderTime?: number | null;
  payAmount?: number | null;
}

// These models store nothing: each screen keeps the record it requested, so no other screen can show it.

type Ask<Payload, Answer> = (action: { payload: Payload }) => Promise<Answer>;

export interface CashierEffects {
  getPurchaseOrderInfo: Ask<{ purchaseOrderId: string }, PurchaseOrderInfo>;
  /** With `onPaid`, an already paid order is not an error: `onPaid` is called and the result is undefined. */
  getCashierData: Ask<{ orderId: string; onPaid?: () => void }, CashierData | undefined>;
}
export interface PayEffects {
  pay: Ask<PayRequest, PayAnswer | null>;
  getPayResult: Ask<{ out_trade_no?: string; purchaseOrderId: string; success?: boolean }, PayResultRecord>;
  newPay: Ask<{ orderId: string; payChannel: ChannelCode }, CentreRedirect>;
  wechatpayAuth: Ask<WechatpayAuthQuery, WechatpayAuth>;
  queryResultByTradeNo: Ask<{ tradeNo: string }, CentreResult>;
}

declare module '../../app/store/model' {
  interface Models {
    cashier: ModelOf<{}, CashierEffects>;
    pay: ModelOf<{}, PayEffects>;
  }
}
