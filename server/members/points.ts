import type { MemberPointRecord } from '../../src/benefits/member/records';
import { requestsFor, STEP } from '../after-sale/requests';
import { sumOf } from '../core/lists';
import { owned } from '../core/state';
import { ago, startOfToday } from '../core/time';
import { ordersOf, paidFeeOfLine, STATUS, type Order } from '../orders/book';
import { seededList } from '../stand-in/shoppers';

const SIGN_POINTS = 2;
export const GAIN = 1;
const SPEND = 2;

const record = (points: number, pointDes: string, createdAt: number): MemberPointRecord => ({
  type: points < 0 ? SPEND : GAIN,
  changePoint: Math.abs(points),
  pointDes,
  createdAt,
});

/** The first shopper's points from before the seeded orders, the newest first. */
const past = seededList('past points', () =>
  Array.from({ length: 44 }, (_, at) => {
    const time = ago(40 + at * 13.3);
    return at % 9 === 4 ? record(-30, '积分到期', time) : record(18 + ((at * 37) % 60), '购物奖励', time);
  }),
);
export const signedAt = owned('signs', (): number[] => []);

const doneOrders = (userId: number) => ordersOf(userId).filter(({ status }) => status === STATUS.done);
const paidFor = ({ lines }: Order) => sumOf(lines, paidFeeOfLine);

const refundsOf = ({ lines }: Order) =>
  lines.flatMap(requestsFor).filter(({ step }) => step === STEP.refunded);
const keptFor = (order: Order) => paidFor(order) - sumOf(refundsOf(order), ({ amount }) => amount);

/** One point for each yuan paid. A refund takes its points back. */
function recordsOfOrder(order: Order) {
  const doneAt = order.doneAt ?? order.createdAt;
  const earned = Math.floor(paidFor(order) / 100);
  const refundedAt = Math.max(doneAt + 1, ...refundsOf(order).map(({ log }) => log.at(-1)!.at));
  return [
    record(earned, '购物奖励', doneAt),
    record(Math.floor(keptFor(order) / 100) - earned, '退款扣回', refundedAt),
  ];
}

/** The newest first. */
export const pointRecordsOf = (userId: number) =>
  [
    ...past(`user:${userId}`),
    ...signedAt(`user:${userId}`).map((time) => record(SIGN_POINTS, '每日签到', time)),
    ...doneOrders(userId).flatMap(recordsOfOrder),
  ]
    .filter(({ changePoint }) => changePoint > 0)
    .toSorted((a, b) => b.createdAt - a.createdAt);

export const pointsOf = (userId: number) =>
  pointRecordsOf(userId).reduceRight(
    (sum, { type, changePoint }) => Math.max(0, type === GAIN ? sum + changePoint : sum - changePoint),
    0,
  );

/** The points that expire within 90 days. Points last two years, and the oldest are spent first. */
export function expiringPointsOf(userId: number) {
  const isYoung = ({ type, createdAt }: MemberPointRecord) => type === GAIN && createdAt > ago(730 - 90);
  const young = sumOf(pointRecordsOf(userId).filter(isYoung), ({ changePoint }) => changePoint);
  return Math.max(0, pointsOf(userId) - young);
}

/** The user's total spending, in fen. Each seeded past point counts as one yuan. */
export const spentBy = (userId: number) =>
  sumOf(past(`user:${userId}`), ({ type, changePoint }) => (type === GAIN ? changePoint * 100 : 0)) +
  sumOf(doneOrders(userId), keptFor);

/** The daily check-in, not a login. Returns false if the user has already checked in today. */
export function signIn(userId: number): boolean {
  const times = signedAt(`user:${userId}`);
  if (times.some((time) => time >= startOfToday())) return false;
  times.push(Date.now());
  return true;
}
