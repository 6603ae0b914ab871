import type { LineComment } from '../../src/orders/evaluation/records';
import { Refusal } from '../core/answer';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { ordersOf } from '../orders/book';
import { lineRecord } from '../orders/render';
import { shopSteps } from '../stand-in/shop-steps';
import { addReview, awaitsReview, entryOf, isReviewable, picturesIn } from './reviews';
import { reviewOf, reviewsOf, takesFollowUp, wordsIn } from './reviews';

function needLine(userId: number, id: unknown) {
  for (const order of ordersOf(userId))
    for (const line of order.lines) if (line.id === Number(id)) return { order, line };
  throw new Refusal(404, '订单不存在');
}

/** Validates one line's review, and returns a function that saves it. */
function checked(userId: number, sent: Partial<LineComment>): () => unknown {
  const { line } = needLine(userId, sent.orderLineId);
  const words = { context: wordsIn(sent.comment), images: picturesIn(sent.images), createdAt: Date.now() };
  if (!words.context) throw new Refusal(400, '评价内容不能为空');
  if (Number(sent.sourceId) === -1) {
    const quality = Number(sent.quality);
    if (!awaitsReview(line)) throw new Refusal(400, '该商品不能评价，或已评价过');
    if (![1, 2, 3, 4, 5].includes(quality)) throw new Refusal(400, '请为商品打分');
    return () => addReview({ ...words, userId, line, quality });
  }
  const review = reviewOf(line);
  if (review?.id !== Number(sent.sourceId) || !takesFollowUp(review))
    throw new Refusal(400, '该评价不能追加');
  return () => review.replies.push({ ...words, isShop: false });
}

const withReview = shopSteps('评价', (call) => reviewsOf(call.needUser().id));

export const routes = defineRoutes({
  'GET /api/trade/order/management/orderline/info': (call) => {
    const userId = call.needUser().id;
    return [...new Set(call.query.orderLineIds?.match(/[^,]+/g))]
      .map((id) => needLine(userId, id))
      .filter(({ line }) => isReviewable(line))
      .map(({ order, line }) => lineRecord(order, line));
  },
  'GET /api/trade/order/management/buyer/app/order/list/comment': (call) =>
    pageOf(reviewsOf(call.needUser().id).map(entryOf), call.query),
  /** Validates all reviews before saving any. */
  'POST /api/trade/order/management/buyer/app/order/add/comment': (call) => {
    const userId = call.needUser().id;
    const sent: Partial<LineComment>[] = [call.body()].flat().map((comment) => ({ ...comment }));
    const lineIds = new Set(sent.map(({ orderLineId }) => Number(orderLineId)));
    if (!sent.length || lineIds.size < sent.length) throw new Refusal(400, '评价有误');
    for (const save of sent.map((comment) => checked(userId, comment))) save();
    return true;
  },

  'POST /api/_stand-in/shop/reply': withReview(
    ({ replies }) => !replies.at(-1)?.isShop,
    ({ replies }) =>
      replies.push({
        isShop: true,
        context: '感谢您认真的评价，欢迎再来。',
        images: [],
        createdAt: Date.now(),
      }),
  ),
});
