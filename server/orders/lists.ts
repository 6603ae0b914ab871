/*
 * Filters a user's orders for the order list and counts them for the badges. The counts of orders
 * run findOrders itself, so a badge and its list can't disagree, while the two after-sale counts
 * come from the requests. A partly shipped order counts under both paid and shipped, so the badges
 * can add up to more than the number of orders.
 */
import type { OrderQuery } from '../../src/orders/records';
import { canApplyReverse, isPending, requestsOf, STEP } from '../after-sale/requests';
import { awaitsReview } from '../reviews/reviews';
import { ordersOf, STATUS, type Order } from './book';

/** A tab requests one status, and also gets the statuses that mean the same to the buyer. */
const tabStatuses: Record<number, readonly number[]> = {
  [STATUS.unpaid]: [STATUS.unpaid, STATUS.balanceDue],
  [STATUS.paid]: [STATUS.paid, STATUS.partlyShipped, STATUS.activating],
  [STATUS.shipped]: [STATUS.shipped, STATUS.partlyShipped, STATUS.partlyDone],
};

/**
 * The word must already be in lower case. An empty word matches every order.
 */
const mentions = ({ id, shopName, lines }: Order, word: string) =>
  [String(id), shopName, ...lines.map(({ name }) => name)].some((text) => text.toLowerCase().includes(word));

export function findOrders(userId: number, query: { [Name in keyof OrderQuery]?: string | number }) {
  // A missing status becomes NaN, which like 0 turns the status filter off. A status without an
  // entry in tabStatuses matches only itself.
  const status = Number(query.status);
  const word = String(query.keyword ?? '')
    .trim()
    .toLowerCase();
  return ordersOf(userId).filter(
    (order) =>
      (!status || (tabStatuses[status] ?? [status]).includes(order.status)) &&
      (!query.bizCodes || String(query.bizCodes).split(',').includes(order.bizCode)) &&
      (!query.canComment || order.lines.some(awaitsReview)) &&
      (!query.readyToApplyReverse || order.lines.some((line) => canApplyReverse(order, line))) &&
      mentions(order, word),
  );
}

/** The badges on the user's page. Each uses the same filter as the list that it opens. */
export const orderCounts = (userId: number) => ({
  payingNum: findOrders(userId, { status: STATUS.unpaid }).length,
  sendingNum: findOrders(userId, { status: STATUS.paid }).length,
  receivingNum: findOrders(userId, { status: STATUS.shipped }).length,
  completedNum: findOrders(userId, { status: STATUS.done }).length,
  evaluationNum: findOrders(userId, { canComment: 1 }).length,
  refunding: requestsOf(userId).filter(isPending).length,
  returnGoods: requestsOf(userId).filter(({ step }) => step === STEP.awaitingGoods).length,
});
