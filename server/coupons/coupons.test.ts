/*
 * Follows coupons through collecting, refusal, scope, threshold, expiry and the reward for a
 * completed order. Requests go through the back end, while the tests read stock, held coupons and
 * offers directly from the modules, so both must share one state.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { receiveCoupon } from '../../src/app/common/services';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn } from '../../test/stand-in';
import { allItems, itemNamed } from '../catalogue';
import { setStatus, STATUS } from '../orders/book';
import { seedOrder } from '../orders/seed';
import { findActivity, leftOf, windowOf } from './activities';
import { couponDeduction } from './deduction';
import { couponsOf } from './held';

const backEnd = startBackEnd();
beforeEach(signIn);
afterEach(() => void vi.useRealTimers());

const obtain = (id: number) => ask(`/api/promotion/userCoupon/obtain/?activityId=${id}`, {});

test('a coupon is collected once, and takes one from the stock', async () => {
  const before = leftOf(findActivity(511)!);
  // Both requests are started before either is awaited, so the limit of one must hold when they
  // overlap. Sorting the outcomes leaves open which of them wins.
  const outcomes = await Promise.allSettled([obtain(511), obtain(511)]);
  expect(outcomes.map(({ status }) => status).toSorted()).toEqual(['fulfilled', 'rejected']);
  expect(leftOf(findActivity(511)!)).toBe(before - 1);
});

test('what is sold out, still to come or not on offer is refused', async () => {
  // 518 runs in even hours and 519 in odd ones, so at any moment one of the two is still to come.
  const coming = [518, 519].find((id) => windowOf(findActivity(id)!).warmStartAt > Date.now())!;
  // 517 starts with all 200 of its stock taken.
  await expect(obtain(517)).rejects.toThrow('已领完');
  await expect(obtain(coming)).rejects.toThrow('还没到');
  for (const id of [507, 521]) await expect(obtain(id)).rejects.toThrow('活动不存在');
  await expect(ask('/api/promotion/userCoupon/obtainByActivityIds', { activityIds: [507] })).rejects.toThrow(
    '活动不存在',
  );
});

test('only the lines in its scope count for the threshold, and only until it expires', () => {
  // The printed book and the e-book have the same amount. If both counted, 9999 would make 19998
  // and pass the threshold of 10000 fen.
  const offerFor = (amount: number) =>
    couponDeduction.offers({
      userId: 1001,
      shipFee: 0,
      lines: [2, 3].map((type) => ({ item: itemNamed('小王子', type as 2 | 3), quantity: 1, amount })),
    })[0];
  expect(offerFor(9999)?.entry.errorMsg).toBe('还差0.01元可用');
  expect(offerFor(10_000)).toMatchObject({ worth: 2000, entry: { errorMsg: undefined } });
  // Only Date is faked, so real timers still run. The clock stands one millisecond past the expiry
  // of the first coupon.
  vi.useFakeTimers({ toFake: ['Date'], now: couponsOf('user:1001')[0]!.expiredAt! + 1 });
  expect(offerFor(10_000)).toBeUndefined();
});

test('a coupon of 85 percent takes 15 off, from its second piece on', () => {
  // The amount stays at 10000 for either quantity, so only the number of pieces decides. The worth
  // is 10000 * (100 - 85) / 100 = 1500.
  const offerFor = (quantity: number) =>
    couponDeduction.offers({
      userId: 1001,
      shipFee: 0,
      lines: [{ item: itemNamed('爱玛', 2), quantity, amount: 10_000 }],
    })[1];
  expect(offerFor(1)?.entry.errorMsg).toBe('满2件可用');
  expect(offerFor(2)).toMatchObject({ worth: 1500, entry: { errorMsg: undefined } });
});

test('an order earns the coupon of its promotion once it is completed, and once only', async () => {
  const { name } = allItems.find(({ shopId, type, price }) => shopId === 12 && type === 2 && price > 3000)!;
  const { orders } = seedOrder({ userId: 1003, goods: [{ name, type: 2, quantity: 6 }], paidBy: 'mockpay' });
  // A request is made before counting, because the families' onCall hooks run only when a call is
  // handled.
  const earned = () => ask('/api/user').then(() => couponsOf('user:1003').length);
  expect(await earned()).toBe(0);
  setStatus(orders[0]!, STATUS.done);
  expect([await earned(), await earned()]).toEqual([1, 1]);
});

test('several activities of one card go as one value, and each hands out its coupon', async () => {
  const asked: string[] = [];
  backEnd.beforeResponse = (path) => void asked.push(path);
  const before = couponsOf('user:1001').length;
  await receiveCoupon([511, 512]);
  // %2C is an encoded comma: both ids travel in one parameter of a single request.
  expect(asked).toEqual([expect.stringMatching(/\?activityId=511%2C512$/)]);
  expect(couponsOf('user:1001')).toHaveLength(before + 2);
});
