/*
 * Answers the checkout requests: showing the confirm page, placing an order and paying a presale's
 * balance. Each of them builds its quote through quoteInputOf and quoteOf, so the page and the
 * order are priced the same way. createOrder first looks for a purchase already made from the same
 * render, then lets errorOf compare the new quote with what the app sent back. Only then does it
 * store anything, through place or confirmBalance, and record the render id on the purchase.
 */
import type {
  CreateOrderAnswer,
  CreateOrderBody,
  RenderOrderBody,
  WantedLine,
} from '../../src/trade/checkout/records';
import { checkCode } from '../accounts/codes';
import { takeOut } from '../cart/storage';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { listIn } from '../core/lists';
import { needTexts } from '../core/body';
import { defineRoutes } from '../core/router';
import { allPurchases, currentPayment, needPurchase, type Purchase } from '../orders/book';
import { coinBalanceOf } from '../wallet/coins';
import { needPickupStore } from './pickup';
import { confirmBalance, placeOrder } from './place';
import { isInvoiced, quoteOf, supportsVATInvoice, termsOf, type Quote, type QuoteInput } from './quote';
import { needsMobileCheck, renderOrder } from './render';

/**
 * A longer buyer note is cut to this length, not refused.
 */
const MAX_NOTE_LENGTH = 45;

/**
 * The caller passes the lines because a render request lists them flat, while an order nests them
 * by shop and activity. balanceOf is set only for a balance payment, and later checks use it to
 * tell the two cases apart.
 */
function quoteInputOf(call: Call<never>, lines: readonly WantedLine[], isBalance: boolean): QuoteInput {
  const userId = call.needUser().id;
  const body = call.body<RenderOrderBody>();
  // Only the first coupon is read, so an order uses at most one. An activityId of -1 leaves
  // couponId undefined, just as an empty list does.
  const [coupon] = listIn(body.couponParams);
  return {
    userId,
    lines,
    addressId: body.addressId,
    provinceId: Number(String(body.divisionIds).split(',')[0]),
    isIOS: body.deviceSource === 'IOS',
    // A presale is always shipped, even if the balance request claims store pickup.
    store: !isBalance && body.orderSource === 'cart.type.offline' ? needPickupStore(body.storeId) : undefined,
    couponId: coupon && coupon.activityId !== -1 ? Number(coupon.benefitId) : undefined,
    cardIds: listIn(body.benefitParams).flatMap((one) =>
      one.benefitType === 'SHOPPING_CARD' ? [Number(one.benefitId)] : [],
    ),
    balanceOf: isBalance ? needPurchase(userId, body.purchaseOrderId) : undefined,
  };
}

/**
 * Serves new and repeated requests alike. It reads the purchase's present state, so a repeat sent
 * after payment can get a different answer from the first.
 */
function answerOf(purchase: Purchase): CreateOrderAnswer {
  const isPaid = !!currentPayment(purchase).payAt;
  const isFree = isPaid && currentPayment(purchase).channel === 'FREE';
  // A presale without a deposit has nothing to pay now, but must not be reported as a free order.
  const isReserved = isFree && !!purchase.presale && !purchase.presale.isBalanceConfirmed;
  return {
    purchaseOrderId: purchase.id,
    orderInfos: purchase.orders.map(({ id }) => ({ orderId: id })),
    extra: isReserved
      ? { isFullBalance: '1', popoverContent: '商品已为您保留，请在尾款截止前到订单中付清全款。' }
      : { isFreeOrder: isFree ? '1' : '0' },
  };
}

/** The error, if any, that makes the shopper confirm the order again. */
function errorOf(quote: Quote, { addressId, orderList }: Partial<CreateOrderBody>): string | undefined {
  const { input, address, coins } = quote;
  if (quote.obstacle) return quote.obstacle.content;
  // Compares the quote's address with the one the request names, so the order can't go to a
  // different address unnoticed. A balance payment skips this check.
  if (quote.isShipped && !input.balanceOf && (!address || address.id !== Number(addressId)))
    return '收货地址不存在，请重新选择';
  if (listIn(orderList)[0]?.extraParam?.shownTerms !== termsOf(quote))
    return '商品价格或优惠已变化，请重新确认订单';
  // The balance may be used up exactly: 50 coins pass with a balance of 50, while 51 don't.
  return coins && coins > coinBalanceOf(input.userId) ? '余额不足，请先充值' : undefined;
}

function place(call: Call<never>, quote: Quote): Purchase {
  const { orderList, mobile, extraParam, orderSource, ...body } = call.body<CreateOrderBody>();
  // The app sends the chosen invoice title even when the confirm page has no invoice row.
  const invoice = (isInvoiced(quote) && body.invoice) || undefined;
  needTexts(invoice?.title);
  if (invoice?.invoiceKind === 3 && !supportsVATInvoice(quote))
    throw new Refusal(400, '该订单不支持增值税专用发票');
  // A missing number becomes the text 'undefined', not the value undefined, so the check below
  // still runs for it.
  const verifyMobile = needsMobileCheck(quote) ? String(extraParam?.verifyMobile) : undefined;
  // Comes before placeOrder, so that a refused code leaves no order behind.
  if (verifyMobile !== undefined) checkCode(call, verifyMobile, ['gift-card'], extraParam?.verifyCode);
  const purchase = placeOrder(quote, {
    noteOf: (shopId) =>
      String(listIn(orderList).find(({ shop }) => shop?.id === shopId)?.shop.buyerNote ?? '').slice(
        0,
        MAX_NOTE_LENGTH,
      ),
    invoice,
    noticeMobile: String(mobile || ''),
    verifyMobile,
  });
  // The cart is changed only after placeOrder has returned; if that throws, the shopper keeps the
  // cart lines.
  const cartLineIds = String(extraParam?.cartLineIds ?? '').split(',');
  quote.input.store?.removeCartLines(purchase.userId, cartLineIds);
  const isFromCart = orderSource === 'cart.type.mix' || orderSource === 'cart.type.shopping-card';
  // The removed lines are kept because the loop below still needs their liveRoomId.
  const cartLines = isFromCart ? takeOut(call.owner, orderSource, cartLineIds) : [];
  // Zero and text that isn't a number become undefined here, so that `??` below falls back to the
  // cart line's room.
  const roomOfOrder = Number(orderList?.[0]?.extraParam?.LIVE_ROOM_ID) || undefined;
  for (const line of purchase.orders.flatMap(({ lines }) => lines))
    line.liveRoomId = roomOfOrder ?? cartLines.find(({ skuId }) => skuId === line.skuId)?.liveRoomId;
  return purchase;
}

/** Amounts in the request are not trusted: the order is priced again here. */
function createOrder(call: Call<never>, isBalance: boolean): CreateOrderAnswer {
  const userId = call.needUser().id;
  const body = call.body<CreateOrderBody>();
  const shops = listIn(body.orderList);
  const renderId = shops[0]?.extraParam?.renderId;
  if (typeof renderId !== 'string') throw new Refusal(400, '请重新确认订单');
  // A repeated request (a double tap, or a retry after a lost response) returns the existing purchase.
  const made = allPurchases().find((one) => one.userId === userId && one.renderIds.includes(renderId));
  // Returns before a new quote is built, since the first request may have changed what that quote
  // would find.
  if (made) return answerOf(made);

  // activityOrders puts lines either in orderLineGroups or directly in orderLineList. Listing the
  // inner groups together with the group itself lets the last step read both shapes.
  const lines = shops
    .flatMap(({ activityOrderList }) => listIn(activityOrderList))
    .flatMap((group) => [...listIn(group.orderLineGroups), group])
    .flatMap(({ orderLineList }) => listIn(orderLineList));
  const quote = quoteOf(quoteInputOf(call, lines, isBalance));
  const error = errorOf(quote, body);
  // The render id isn't recorded on this path, so a later request with the same id is checked
  // afresh.
  if (error) return { error };
  // A balance payment bypasses place, and with it the notes, invoice, code check and cart removal.
  const purchase = isBalance ? confirmBalance(quote) : place(call, quote);
  // Nothing between the lookup of made and this push awaits, so two requests with the same id
  // can't both pass the lookup. An await in between would break that.
  purchase.renderIds.push(renderId);
  return answerOf(purchase);
}

export const routes = defineRoutes({
  'POST /api/trade/buy/render-order': (call) => {
    const { orderLineList, orderSource, buyConfig, extraParam } = call.body<RenderOrderBody>();
    // An orderSource of 'order' means the page is for paying the balance of an existing purchase.
    const quote = quoteOf(quoteInputOf(call, listIn(orderLineList), orderSource === 'order'));
    return renderOrder(quote, !!buyConfig?.lineGrouped, extraParam?.LIVE_ROOM_ID);
  },
  'POST /api/trade/buy/create-order': (call) => createOrder(call, false),
  'POST /api/trade/buy/place-order-balance-due': (call) => createOrder(call, true),
});
