import type { Id } from '../../app/http/endpoints';
import type { SkuAttribute } from '../../trade/checkout/records';

export type ReverseType = 'cancel' | 'return' | 'replacement' | 'only_refund';
/** The types that involve sending goods back. Only these can be requested and withdrawn. */
export type GoodsBack = 'return' | 'replacement';

export interface ReverseOperation {
  event: string;
  operators?: string | readonly string[] | null;
}
export interface ReverseStatus {
  code: number;
  desc?: string;
}

/** The return address. */
export interface WarehouseInfo {
  contactName?: string;
  contactMobile?: string;
  refundProvince?: string;
  refundCity?: string;
  refundRegion?: string;
  street?: string;
  refundDetailAddress?: string;
}
export interface ReturnParcel {
  expressCorpNo: string;
  expressCorpName?: string;
  trackingNumber: string;
}

export interface ReverseOrder {
  reverseOrderId: number;
  orderId: number;
  shopName?: string;
  bizCode?: string;
  reverseType?: { code: number; value: ReverseType } | null;
  status?: ReverseStatus | null;
  skuDetail?:
    | readonly {
        itemName?: string;
        imageUrls?: readonly string[] | null;
        quantity?: number;
        skuAttr?: readonly SkuAttribute[] | null;
      }[]
    | null;
  /** The requested amount. */
  refundAmount?: number;
  actualRefundAmount?: number;
  /** The amount refunded to a gift card. */
  refundCardDiscountAmount?: number;
  createdAt?: number;
  reasonText?: string;
  buyerNotes?: string;
  shopNotes?: string;
  warehouseInfo?: WarehouseInfo | null;
  warehouseLogisticInfo?: ReturnParcel | null;
}

/** An after-sale request, as its list and detail page receive it. */
export interface ReverseOrderDetail {
  reverseOrder: ReverseOrder;
  operations?: readonly ReverseOperation[] | null;
  /** The text shown by each rejection-reason button. */
  rejectReason?: { reasonEventMap?: Readonly<Record<string, string>> | null } | null;
  timeRecord?: { applyDate?: number } | null;
  imageInfo?: { applyImageList?: readonly string[] | null } | null;
}

export interface ReverseLog {
  id: number;
  currentStatus?: ReverseStatus | null;
  currentStatusDisplay?: string;
  datetimeHappened?: number;
  needDisplayCurrentStatus?: boolean;
}

export interface TradeLine {
  tradeOrderId: Id;
  tradeOrderLineId: Id;
}

/** The after-sale options for one line. */
export interface ReverseApplyPage {
  /** The server uses either pair of names for the ids. */
  tradeOrderLine?: (Partial<TradeLine> & { orderId?: Id; orderLineId?: Id; unitPrice?: number }) | null;
  skuDetail?: {
    name?: string;
    quantity?: number;
    skuImage?: string;
    skuAttr?: readonly SkuAttribute[] | null;
  } | null;
  availableApplyQuantity?: number;
  availableReverseTypes?: readonly { code: number }[] | null;
  reasonTypesByReverseType?: { [Type in ReverseType]?: readonly { code?: string; desc: string }[] } | null;
}

export interface ReverseApplication extends TradeLine {
  quantity: number;
  imageList: readonly string[];
  initiateReason: string;
  buyerNotes: string;
  /** Fen; for returns only. */
  refundAmount?: string;
}

export interface ReturnDelivery extends ReturnParcel {
  reverseOrderId: Id;
}
