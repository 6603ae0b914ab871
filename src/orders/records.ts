import type { InvoiceExtra } from '../accounts/user-data/records';
import type { ItemKind } from '../base/item-types';
import type { SkuAttribute } from '../trade/checkout/records';

/** An operation currently allowed on an order, a line or a parcel, and the roles that may perform it. */
export interface Operation {
  text: string;
  operator?: string | readonly string[] | null;
}

export interface DeliveryInfo {
  addressId?: number | null;
  receiverName?: string | null;
  receiverMobile?: string | null;
  receiverTelephone?: string | null;
  provinceName?: string | null;
  cityName?: string | null;
  districtName?: string | null;
  streetName?: string | null;
  detailAddress?: string | null;
  postCode?: string | null;
}

export interface InvoiceInfo {
  /** 0: the order has no invoice. */
  isNeedInvoice?: number;
  /** 1 ordinary, 2 electronic, 3 VAT. */
  invoiceKind?: number;
  /** 1 person, 2 company. */
  invoiceReceiverType?: number;
  title?: string;
  taxPayerCode?: string;
  registerAddress?: string;
  registerPhone?: string;
  registerBankName?: string;
  registerBankAccount?: string;
  content?: string;
  printedInvoices?: readonly { downloadUrl?: string | null }[] | null;
  invoiceExtra?: Partial<InvoiceExtra> | null;
}

export interface PaymentInfo {
  /** 1 the only payment or a presale's deposit, 2 its balance. */
  stage: number;
  paymentChannel?: number;
  paymentAmount?: number;
  /** Before discounts. */
  originAmount?: number;
  payAt?: number | null;
}

export interface ShopNote {
  message: string;
  messagedAt?: number;
  read?: boolean;
}

export interface Payability {
  /** The text "false" counts as false. */
  canPay?: boolean | string;
  canNotPayReason?: string;
}

export interface Order {
  orderId: number;
  purchaseOrderId: number;
  shopId: number;
  shopName?: string;
  status: number;
  bizCode?: string;
  operations?: readonly Operation[] | null;
  /** 1: one of several orders that are paid and cancelled together. */
  isInGroup?: number;
  canPayLast?: number;
  /** 1: a presale's next stage is already priced and can go straight to the cashier. */
  isForcePayment?: number;
  presaleLastPayStartTime?: number;
  presaleLastPayEndTime?: number;
  createdAt?: number;
  payAt?: number;
  shippingAt?: number;
  autoCancelTime?: number | string;
  totalFee?: number;
  paidFee?: number;
  originalShippingFee?: number;
  shippingFeeDiscount?: number;
  shopDiscount?: number;
  platformDiscount?: number;
  /** Paid with gift cards. */
  benefitDiscount?: number;
  memberPointsDiscount?: number;
  buyerNotes?: string | null;
  deliveryInfo?: DeliveryInfo | null;
  invoiceInfo?: InvoiceInfo | null;
  paymentInfos?: readonly PaymentInfo[] | null;
  shopNoteList?: readonly ShopNote[] | null;
  extraInfo?:
    | (Payability & {
        isSupportVATInvoice?: string;
        /** The pickup code. */
        confirm_code?: string;
        fullPresaleShippingTip?: string;
        presale_paynotice_phone?: string;
        virtualCoinAmount?: number | string;
        refundVirtualCoinAmount?: number | string;
        /** The phone number that may retrieve the passwords of electronic cards. */
        verifyMobile?: string;
      })
    | null;
}

export interface SkuInfo {
  itemId: number;
  skuId?: number;
  itemName?: string;
  skuName?: string;
  skuImage?: string;
  skuAttr?: readonly SkuAttribute[] | null;
  extra?: ItemKind | null;
}

export interface OrderLine {
  orderLineId: number;
  status: number;
  quantity: number;
  displayFee?: number;
  originalSalesFee?: number;
  isGift?: number;
  isCommented?: boolean;
  operations?: readonly Operation[] | null;
  shop?: { shopId: number } | null;
  skuInfo?: SkuInfo | null;
  extraInfo?: {
    ebookAuthor?: string;
    isPresale?: boolean;
    downloadStartAt?: number | string;
    /** For a gift card: the activity id used to fetch its passwords. */
    correlativeId?: string;
  } | null;
  /** The seller has cancelled some of the line's units. */
  partialOrderLineReverse?: boolean;
  reverseDetails?: readonly { reverseQuantity?: number }[] | null;
  refundRejectReason?: string | null;
}

export interface OrderRecord {
  order: Order;
  orderLines?: readonly OrderLine[] | null;
}

export interface OrderQuery {
  /** The number of rows before the page. */
  afterId?: number | null;
  pageSize?: number;
  status?: number;
  canComment?: 1;
  readyToApplyReverse?: 1;
  keyword?: string;
  /** Joined by ",". */
  bizCodes?: string;
}

/** The orders of one checkout. */
export interface PurchaseOrder {
  purchaseOrderId: number;
  paidFee?: number;
  extraInfo?: Payability | null;
  orders?:
    | readonly {
        orderId: number;
        shop?: { shopName?: string } | null;
        paidFee?: number;
        orderLines?: readonly Pick<OrderLine, 'orderLineId' | 'quantity' | 'skuInfo'>[] | null;
      }[]
    | null;
}

/** A parcel with a courier. */
export interface Consignment {
  corpCode: string;
  corpName?: string;
  trackingNum: string;
}
/** What the courier has reported about it. */
export interface ExpressTrack {
  context: string;
  formatTime: string;
}

export interface ShipmentItem extends ItemKind {
  orderLineId: number;
  itemId?: number;
  skuImage?: string;
  skuName?: string;
  /** A list of `SkuAttribute`, as JSON. */
  skuAttr?: string | null;
  quantity?: number;
  isGift?: number;
  displayFee?: number;
}

export interface OrderShipment extends Consignment {
  shipmentInfoId: number;
  status: number;
  items?: readonly ShipmentItem[] | null;
  packageOperations?: readonly Operation[] | null;
  /** Days. */
  postponeConfirmPeriod?: number;
}

export interface Courier {
  companyName: string;
  companyCode: string;
}

/** The user's order counts by kind. */
export type OrderCount = Readonly<Record<string, number>>;
