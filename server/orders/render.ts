/*
 * Turns stored orders, order lines and parcels into the records that the app receives.
 * `orderRecord` builds an order's record and calls `lineRecord` for each of its lines, while
 * `shipmentRecord` does the same job for a parcel. Whether a button is offered is decided here
 * from an order's status, its parcels and the conditions of the after-sale, invoice and review
 * modules, and `buyerMay` turns the conditions that hold into operations. Nothing here assigns to
 * an order, so the records reflect the state at the time of the call.
 */
import type { LineOperate, OrderOperate } from '../../src/orders/config/operates';
import type { OrderLine as LineRecord, OrderRecord, OrderShipment } from '../../src/orders/records';
import { canApplyRefund, canApplyReverse, canCancelPaid, isRefundPending } from '../after-sale/requests';
import { requestsFor, STEP } from '../after-sale/requests';
import { findItem } from '../catalogue';
import { canAppendInvoice, invoiceInfoOf, isInvoiceable, VAT } from '../invoices/invoices';
import { awaitsReview, reviewOf } from '../reviews/reviews';
import { purchaseOf, STATUS, totalsOf, type Order, type OrderLine } from './book';
import { canPostpone, couriers, parcelsOf, POSTPONE_DAYS, type Parcel } from './parcels';

/**
 * A channel without an entry here, or a payment that has no channel yet, is sent as 0 by
 * `orderRecord`.
 */
const channelCodes: Record<string, number> = {
  'alipay-app': 1,
  'alipay-wap': 3,
  'wechatpay-app': 5,
  mockpay: 11,
  VIRTUALPAY: 12,
  FREE: 14,
  'chinapay-app': 54,
};

/** Each of the app's buttons has its condition here. */
const buyerMay = <Name extends string>(open: Record<Name, unknown>) =>
  (Object.keys(open) as Name[]).filter((text) => open[text]).map((text) => ({ text, operator: ['buyer'] }));

/**
 * The values only have to be truthy. With no parcels, `checkExpressTrack` gets 0 and is dropped,
 * while 2 parcels show it. The type argument makes the compiler ask for an entry for each button
 * name, so a button that is never offered at this level still needs its `false`.
 */
function operationsOf(order: Order) {
  const { status, bizCode } = order;
  const parcels = parcelsOf(order);
  return buyerMay<OrderOperate['value']>({
    buyerCancelBeforePay: status === STATUS.unpaid,
    buyerCancelAfterPay: canCancelPaid(order),
    pay: status === STATUS.unpaid || status === STATUS.balanceDue,
    makeupInvoice: canAppendInvoice(order),
    buyerCheckVATInvoice: isInvoiceable(order) && order.invoice?.invoiceKind === VAT,
    checkInvoiceOffline: order.issued?.isOffline,
    buyerPostponeConfirmDeadline: parcels.some(canPostpone),
    checkExpressTrack: parcels.length,
    confirm: parcels.some(({ receivedAt }) => !receivedAt),
    checkVerifyCode: bizCode === 'on_olpay_pick' && status === STATUS.paid,
    comment: order.lines.some(awaitsReview),
    // Offered for each line.
    buyerApplyReverse: false,
    startStudy: bizCode === 'on_olpay_none_sollanstudy' && status === STATUS.done,
  });
}

/**
 * Only types 7 and 3 carry extra information; other lines get an empty object.
 */
function extraInfoOf({ type, itemId }: OrderLine): LineRecord['extraInfo'] {
  // The item is looked up before the type is checked, so it has to be in the catalogue even for a
  // type that uses none of its fields.
  const { author, presale } = findItem(itemId)!;
  if (type === 7) return { correlativeId: String(itemId) };
  return type === 3
    ? { ebookAuthor: author, isPresale: !!presale, downloadStartAt: presale?.downloadStartAt }
    : {};
}

/**
 * Also used without `orderRecord`, by the route that queries a whole purchase. It needs the order
 * as well as the line, because the refund and reverse conditions depend on both.
 */
export function lineRecord(order: Order, line: OrderLine): LineRecord {
  const { itemId, skuId, name } = line;
  const requests = requestsFor(line);
  // Cancel requests count whatever step they have reached. Two of them, for 1 and 2 copies, give
  // two entries in `reverseDetails`, not a sum of 3.
  const cancelled = requests.filter(({ type }) => type === 'cancel');
  // Only the last refund request matters for the reason of refusal. If a refused request is
  // followed by a new one that is still open, the old reason is no longer sent.
  const lastRefund = requests.findLast(({ type }) => type === 'only_refund');
  return {
    orderLineId: line.id,
    status: line.status,
    quantity: line.quantity,
    displayFee: line.unitPrice,
    originalSalesFee: line.unitPrice,
    isGift: Number(line.isGift),
    isCommented: !!reviewOf(line),
    operations: buyerMay<LineOperate['value']>({
      buyerRefundApply: canApplyRefund(order, line),
      buyerRefundApplying: isRefundPending(line),
      buyerApplyReverse: canApplyReverse(order, line),
      comment: awaitsReview(line),
    }),
    shop: { shopId: order.shopId },
    skuInfo: {
      itemId,
      skuId,
      itemName: name,
      skuName: name,
      skuImage: line.image,
      skuAttr: line.attrs,
      extra: { businessType: line.type, courseType: findItem(itemId)!.courseType },
    },
    extraInfo: extraInfoOf(line),
    partialOrderLineReverse: cancelled.length > 0,
    reverseDetails: cancelled.map(({ quantity }) => ({ reverseQuantity: quantity })),
    refundRejectReason: lastRefund?.step === STEP.refused ? lastRefund.refusal : undefined,
  };
}

/**
 * Gives undefined for an order without a presale, and spreading that into the record adds no
 * fields.
 */
function presaleFields(order: Order) {
  const { presale } = purchaseOf(order);
  const isBalanceDue = order.status === STATUS.balanceDue;
  // The flags are sent as 0 or 1. `canPayLast` is 1 only if the balance is due and its period has
  // started: an hour before `balanceStartAt` it is still 0. `isForcePayment` is 1 in any status
  // but `balanceDue`, and in that status it follows `isBalanceConfirmed`.
  return (
    presale && {
      canPayLast: Number(isBalanceDue && presale.balanceStartAt <= Date.now()),
      isForcePayment: Number(!isBalanceDue || presale.isBalanceConfirmed),
      presaleLastPayStartTime: presale.balanceStartAt,
      presaleLastPayEndTime: presale.balanceEndAt,
    }
  );
}

/** `origin` is this server's origin, needed for the URL of an invoice file. */
export function orderRecord(order: Order, origin: string): OrderRecord {
  // Not every order has an address; without one, `deliveryInfo` is left undefined.
  const { address } = order;
  const purchase = purchaseOf(order);
  // Used twice: its fields are spread into the record, and it supplies this order's part of a
  // shared payment. If a purchase of 5000 consists of orders for 3000 and 2000, their payment
  // entries show 3000 and 2000.
  const totals = totalsOf(order);
  // The two spreads come first, so a field written out below them wins over one of the same name.
  return {
    order: {
      ...totals,
      ...presaleFields(order),
      orderId: order.id,
      purchaseOrderId: purchase.id,
      shopId: order.shopId,
      shopName: order.shopName,
      status: order.status,
      bizCode: order.bizCode,
      operations: operationsOf(order),
      isInGroup: Number(purchase.orders.length > 1),
      createdAt: order.createdAt,
      payAt: order.payAt,
      shippingAt: parcelsOf(order)[0]?.sentAt,
      autoCancelTime: purchase.autoCancelTime,
      buyerNotes: order.buyerNotes,
      deliveryInfo: address && {
        addressId: address.id,
        receiverName: address.receiveUserName,
        receiverMobile: address.mobile,
        provinceName: address.province,
        cityName: address.city,
        districtName: address.region,
        streetName: address.street,
        detailAddress: address.detail,
        postCode: address.postcode,
      },
      invoiceInfo: invoiceInfoOf(order, origin),
      paymentInfos: purchase.payments.map(({ stage, channel = '', amount, originAmount, payAt }) => ({
        stage,
        payAt,
        paymentChannel: channelCodes[channel] ?? 0,
        // The orders of a purchase share one payment, so each shows its own part. A presale has only one order.
        paymentAmount: purchase.presale ? amount : totals.paidFee,
        originAmount: purchase.presale ? originAmount : totals.totalFee,
      })),
      shopNoteList: order.shopNotes,
      extraInfo: {
        isSupportVATInvoice: order.supportsVATInvoice ? '1' : '0',
        confirm_code: order.confirmCode,
        fullPresaleShippingTip: order.fullPresaleShippingTip,
        presale_paynotice_phone: purchase.presale?.noticeMobile,
        // A coin is worth a fen.
        virtualCoinAmount: purchase.coins && totals.paidFee,
        verifyMobile: purchase.verifyMobile,
      },
    },
    orderLines: order.lines.map((line) => lineRecord(order, line)),
  };
}

/**
 * A parcel has only two statuses here, and `receivedAt` alone decides between them; it also
 * withdraws the confirm button. The courier's code has to be a key of `couriers`, or reading the
 * name throws. `lines` and `quantities` are matched by index, so they must keep the same order and
 * length. Unlike in `lineRecord`, the attributes are sent as a JSON string.
 */
export const shipmentRecord = (parcel: Parcel): OrderShipment => ({
  shipmentInfoId: parcel.id,
  status: parcel.receivedAt ? STATUS.done : STATUS.shipped,
  corpCode: parcel.corpCode,
  corpName: couriers[parcel.corpCode]!.name,
  trackingNum: parcel.trackingNum,
  postponeConfirmPeriod: POSTPONE_DAYS,
  packageOperations: buyerMay({
    confirm: !parcel.receivedAt,
    buyerPostponeConfirmDeadline: canPostpone(parcel),
  }),
  items: parcel.lines.map((line, at) => ({
    orderLineId: line.id,
    itemId: line.itemId,
    businessType: line.type,
    skuImage: line.image,
    skuName: line.name,
    skuAttr: JSON.stringify(line.attrs),
    quantity: parcel.quantities[at],
    isGift: Number(line.isGift),
    displayFee: line.unitPrice,
  })),
});
