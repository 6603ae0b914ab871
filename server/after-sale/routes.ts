/*
 * Serves the buyer's side of after-sale requests: applying, listing, reading the log, withdrawing
 * and sending goods back. Handlers look up the order or request under the logged-in user, and
 * those that change something check first that its current state allows it. `eventsOf` ties
 * reading to writing: the same event names that `detailOf` reports as operations are what
 * `needOpenTo` demands before a withdrawal or a delivery. All lasting state sits in the request
 * objects, which the shop's endpoints, merged into the exported table, move on as well.
 */
import type { GoodsBack, ReverseOrderDetail } from '../../src/orders/aftersale/records';
import { findShop } from '../catalogue';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { pageAfter, pageOf } from '../core/page';
import { defineRoutes, type CallOf } from '../core/router';
import { needOrder } from '../orders/book';
import { consign, couriers, WAREHOUSE_CITY } from '../orders/parcels';
import { picturesIn, wordsIn } from '../reviews/reviews';
import { advance, canApplyRefund, canApplyReverse, cancelPaid, needRequest, openQuantity } from './requests';
import { openRequest, refundable, requestsOf, STEP, type Request, type Step } from './requests';
import { shopSideRoutes } from './shop-side';

/**
 * The number goes out as `reverseType.code` and comes back in the list filter, so both directions
 * depend on the same table.
 */
const typeCodes = { cancel: 1, return: 2, replacement: 3, only_refund: 4 };

/**
 * Keyed by `Step`, so a step without texts fails to compile. The name is the short status; the
 * second text goes to the log. Some names are shared: 101 and 102 are both '售后取消', and only the
 * second text tells the buyer's withdrawal from the shop's refusal.
 */
const stepTexts: Record<Step, [name: string, told: string]> = {
  100: ['提交申请', '您的售后申请已提交'],
  101: ['售后取消', '您已取消售后申请'],
  102: ['售后取消', '商家拒绝了您的申请'],
  110: ['待卖家审核', '等待商家审核'],
  120: ['待退回货物', '商家已同意，请寄回商品并填写物流单号'],
  130: ['待商家验货', '商品已寄回，等待商家验货'],
  160: ['待商家退款', '审核通过，等待商家退款'],
  170: ['待商家换货', '验货通过，等待商家换货'],
  191: ['售后完成', '退款已原路退回'],
  200: ['换货完成', '商家已寄出新的商品'],
  210: ['售后完成', '商品未通过验货，售后已结束'],
};

/**
 * Codes follow the position within one list, so the same text can differ between lists: '商品破损' is
 * R02 for a return but R01 for a replacement. Inserting a reason renumbers those after it.
 */
const reasonsOf = (...texts: string[]) => texts.map((desc, at) => ({ code: `R0${at + 1}`, desc }));
const reasons = {
  return: reasonsOf(
    '七天无理由退货',
    '商品破损',
    '缺页、错页或印刷不清',
    '发错商品',
    '与描述不符',
    '其他原因',
  ),
  replacement: reasonsOf('商品破损', '缺页、错页或印刷不清', '发错商品', '其他原因'),
};

/**
 * Names what is open to the buyer at the current step. The order of the checks matters: both
 * refusals come before the test of the type, because an `only_refund` request can be refused too
 * and its reason needs an event to hang on.
 */
function eventsOf({ type, step }: Request): string[] {
  if (step === STEP.refused) return ['check_seller_reject_reason'];
  if (step === STEP.failedInspection) return ['check_qc_reject_reason'];
  // From here on only goods that travel back matter; an `only_refund` request under review
  // therefore offers no withdrawal.
  if (type !== 'return' && type !== 'replacement') return [];
  // The app has no call for it, and offers no button.
  if (step === STEP.replaced) return ['replacement_buyer_confirmed'];
  // For a return this gives `return_buyer_cancel_return`. `withdraw` and `deliver` build their
  // names from the same patterns, so a change here must be made there too.
  const cancel = `${type}_buyer_cancel_${type}`;
  // A withdrawal stays possible until the goods are sent: once `deliver` has moved the request to
  // inspection, the list is empty.
  if (step === STEP.awaitingGoods) return [cancel, `${type}_buyer_delivery`];
  return step === STEP.inReview ? [cancel] : [];
}

/**
 * Shapes a request for the app, both in the list and on its own page. The log must hold at least
 * one entry, as its first one dates the application. The return address is the same for all shops;
 * just the contact name and phone vary, with the phone of shop 1 standing in when the shop isn't
 * found.
 */
function detailOf(request: Request): ReverseOrderDetail {
  const { order, line, type, step, parcel, refusal, log } = request;
  // The refusal text is filed under the first of these events. That works because a refusal by the
  // shop moves the request to `refused` or `failedInspection`, and for both the list has exactly
  // one entry.
  const events = eventsOf(request);
  return {
    reverseOrder: {
      reverseOrderId: request.id,
      orderId: order.id,
      shopName: order.shopName,
      bizCode: order.bizCode,
      reverseType: { code: typeCodes[type], value: type },
      status: { code: step, desc: stepTexts[step][0] },
      skuDetail: [
        { itemName: line.name, imageUrls: [line.image], quantity: request.quantity, skuAttr: line.attrs },
      ],
      refundAmount: request.amount,
      ...(step === STEP.refunded && {
        actualRefundAmount: request.amount,
        refundCardDiscountAmount: request.cardAmount,
      }),
      createdAt: log[0]!.at,
      reasonText: request.reason,
      buyerNotes: request.notes,
      warehouseInfo: {
        contactName: `${order.shopName}售后组`,
        contactMobile: (findShop(order.shopId) ?? findShop(1)!).phone,
        refundProvince: '江苏省',
        refundCity: WAREHOUSE_CITY,
        refundRegion: '吴中区',
        street: '木渎镇',
        refundDetailAddress: '书香路18号2号库',
      },
      warehouseLogisticInfo: parcel && {
        expressCorpNo: parcel.corpCode,
        expressCorpName: couriers[parcel.corpCode]!.name,
        trackingNumber: parcel.trackingNum,
      },
    },
    operations: events.map((event) => ({ event, operators: ['buyer'] })),
    rejectReason: { reasonEventMap: refusal ? { [events[0]!]: refusal } : {} },
    timeRecord: { applyDate: log[0]!.at },
    imageInfo: { applyImageList: request.images },
  };
}

/**
 * Finds an order of the calling user and one line in it. An unknown line gets the message for a
 * missing order, so the answer doesn't tell which of the two ids was wrong.
 */
function needLine(call: Call<never>, orderId: unknown, lineId: unknown) {
  const order = needOrder(call.needUser().id, orderId);
  // Ids from a query are strings, hence the conversion; a missing one becomes NaN, which equals no
  // id and ends in the 404.
  const line = order.lines.find(({ id }) => id === Number(lineId));
  if (!line) throw new Refusal(404, '订单不存在');
  return [order, line] as const;
}

/**
 * Takes the type first and returns the handler, so returns and replacements share one
 * implementation and the route, not the body, decides the type.
 */
const apply = (type: GoodsBack) => (call: CallOf<'POST /api/trade/reverse/returned/buyer/apply'>) => {
  const body = call.body();
  const [order, line] = needLine(call, body.tradeOrderId, body.tradeOrderLineId);
  if (!canApplyReverse(order, line)) throw new Refusal(400, '该商品不能申请售后');
  // Compares the text, not the code, and within the list of this type: '七天无理由退货' is accepted for a
  // return but refused for a replacement.
  const reason = reasons[type].find(({ desc }) => desc === body.initiateReason)?.desc;
  if (!reason) throw new Refusal(400, '请选择售后原因');
  // A replacement pays nothing back, so its amount is 0 whatever the body says.
  return openRequest(order, line, {
    type,
    reason,
    quantity: Number(body.quantity),
    amount: type === 'return' ? Number(body.refundAmount) : 0,
    notes: wordsIn(body.buyerNotes),
    images: picturesIn(body.imageList),
  }).id;
};

/**
 * Guards the buyer's changes against a stale screen. Event names contain the type, so the
 * replacement route can't act on a return; repeating a withdrawal fails as well, since a withdrawn
 * request has no events.
 */
function needOpenTo(event: string, call: Call<never>, id: unknown) {
  const request = needRequest(call.needUser().id, id);
  if (!eventsOf(request).includes(event)) throw new Refusal(400, '售后状态已变更，请刷新后重试');
  return request;
}

const withdraw = (type: GoodsBack) => (call: CallOf<'PUT /api/trade/reverse/returned/buyer/cancel'>) => {
  advance(needOpenTo(`${type}_buyer_cancel_${type}`, call, call.body().reverseOrderId), STEP.withdrawn);
  return true;
};

/**
 * Every check comes before the parcel is consigned, so a refused call leaves the request as it was
 * and the buyer can correct the input.
 */
const deliver = (type: GoodsBack) => (call: CallOf<'PUT /api/trade/reverse/returned/buyer/delivery'>) => {
  const { reverseOrderId, expressCorpNo: corpCode = '', trackingNumber = '' } = call.body();
  const request = needOpenTo(`${type}_buyer_delivery`, call, reverseOrderId);
  const trackingNum = String(trackingNumber).trim();
  // An own-property test, so that inherited names such as `toString` don't pass. `detailOf` later
  // reads the courier's name by this code without a check.
  if (!Object.hasOwn(couriers, corpCode)) throw new Refusal(400, '请选择物流公司');
  // Applied after trimming: ' AB12345 ' passes with its 7 characters, while 'AB123' is too short.
  if (!/^[\w-]{6,32}$/.test(trackingNum)) throw new Refusal(400, '物流单号有误');
  const { userId, address } = request.order;
  const from = address?.city ?? '';
  // The parcel is attached along with the move to inspection because the shop's side reads its
  // presence to tell a failed inspection from a refused application.
  request.parcel = consign({ userId, corpCode, trackingNum, from, to: WAREHOUSE_CITY, sentAt: Date.now() });
  advance(request, STEP.inInspection);
  return true;
};

const buyerRoutes = defineRoutes({
  'POST /api/trade/reverse/cancel/buyer/apply-refund': (call) => {
    cancelPaid(needOrder(call.needUser().id, call.body().orderId));
    return true;
  },
  'POST /api/trade/reverse/refund/buyer/apply': (call) => {
    const [order, line] = needLine(call, call.body().orderId, call.body().orderLineId);
    if (!canApplyRefund(order, line)) throw new Refusal(400, '该商品不能申请退款');
    // The buyer chooses neither quantity nor reason here: the request covers all pieces of the
    // line that are still open.
    return openRequest(order, line, {
      type: 'only_refund',
      quantity: openQuantity(line),
      reason: '发货前退款',
    }).id;
  },

  'GET /api/trade/reverse/order/buyer/paging-with-operation': (call) => {
    const { reverseTypeListStr: types, tradeOrderId } = call.query;
    // An absent filter lets everything through. With '2,3' the returns and replacements remain.
    const found = requestsOf(call.needUser().id).filter(
      ({ type, order }) =>
        (!types || types.split(',').includes(String(typeCodes[type]))) &&
        (!tradeOrderId || String(order.id) === tradeOrderId),
    );
    // Paging comes first, so details are built just for the records of this page.
    const page = pageAfter(found, call.query);
    return { ...page, data: page.data.map(detailOf) };
  },
  'GET /api/trade/reverse/order/buyer/:reverseOrderId/detail-with-operation': (call) =>
    detailOf(needRequest(call.needUser().id, call.params.reverseOrderId)),
  'GET /api/trade/reverse/order/log/paging': (call) => {
    // Entries are numbered from 1 in log order, which keeps their ids stable as long as steps are
    // appended.
    const entries = needRequest(call.needUser().id, call.query.reverseOrderId).log.map(
      ({ step, at }, index) => ({
        id: index + 1,
        currentStatus: { code: step, desc: stepTexts[step][0] },
        currentStatusDisplay: stepTexts[step][1],
        datetimeHappened: at,
        needDisplayCurrentStatus: true,
      }),
    );
    return pageOf(entries, call.query);
  },

  'GET /api/trade/reverse/buyer/apply-page': (call) => {
    // A line that can't be returned still gets its page, with an available quantity of 0 instead
    // of a refusal.
    const [order, line] = needLine(call, call.query.tradeOrderId, call.query.tradeOrderLineId);
    return {
      tradeOrderLine: { orderId: order.id, orderLineId: line.id, unitPrice: line.unitPrice },
      skuDetail: { name: line.name, quantity: line.quantity, skuImage: line.image, skuAttr: line.attrs },
      availableApplyQuantity: canApplyReverse(order, line) ? openQuantity(line) : 0,
      // The app can request only the first two.
      availableReverseTypes: [typeCodes.return, typeCodes.replacement, typeCodes.only_refund].map((code) => ({
        code,
      })),
      reasonTypesByReverseType: reasons,
    };
  },
  'GET /api/trade/reverse/buyer/apply-page/dynamic-calculate': (call) => {
    const [, line] = needLine(call, call.query.tradeOrderId, call.query.tradeOrderLineId);
    const quantity = Number(call.query.quantity);
    // Written as a negated range so that NaN, from a missing or non-numeric quantity, is refused
    // too. With 2 pieces open, 1 and 2 pass and 3 doesn't.
    if (!(quantity >= 1 && quantity <= openQuantity(line))) throw new Refusal(400, '超出可申请的件数');
    return { availableRefundAmount: refundable(line, quantity).amount };
  },
  'POST /api/trade/reverse/returned/buyer/apply': apply('return'),
  'POST /api/trade/reverse/replacement/buyer/apply': apply('replacement'),
  'PUT /api/trade/reverse/returned/buyer/cancel': withdraw('return'),
  'PUT /api/trade/reverse/replacement/buyer/cancel': withdraw('replacement'),
  'PUT /api/trade/reverse/returned/buyer/delivery': deliver('return'),
  'PUT /api/trade/reverse/replacement/buyer/delivery': deliver('replacement'),
});

/**
 * The two tables have no key in common, so the order of the spreads doesn't matter.
 */
export const routes = { ...buyerRoutes, ...shopSideRoutes };
