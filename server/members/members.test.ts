/*
 * Checks the points rules against a running back end: the daily check-in through its endpoints,
 * and orders and refunds directly through the server's functions.
 */
import { expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn } from '../../test/stand-in';
import { openRequest, refund } from '../after-sale/requests';
import { setStatus, STATUS } from '../orders/book';
import { seedOrder } from '../orders/seed';
import { pointsOf, spentBy } from './points';

startBackEnd();

test('signing in counts once a day', async () => {
  await signIn();
  const points = async () => (await ask<{ point: number }>('/api/quiran/member/profile/info')).point;
  const sign = async () => (await ask('/api/quiran/member/event/record/sign', { userId: 1001 })).success;
  const before = await points();
  // The calls run from left to right, so the second check-in meets the first one's record, and the
  // points rise by 2 only once.
  expect([await sign(), await sign(), await points()]).toEqual([true, false, before + 2]);
});

test('a completed order earns a point for each yuan, and a refund takes its share back', () => {
  const goods = [{ name: '小王子', type: 2 as const, quantity: 2 }];
  const order = seedOrder({ userId: 1003, goods, paidBy: 'mockpay' }).orders[0]!;
  // The order is paid but not done, and only done orders earn points.
  expect(pointsOf(1003)).toBe(0);
  setStatus(order, STATUS.done);
  const paid = spentBy(1003);
  expect(pointsOf(1003)).toBe(Math.floor(paid / 100));
  refund(openRequest(order, order.lines[0]!, { type: 'only_refund', quantity: 1, amount: 1000, reason: '' }));
  // Refunding 1000 fen takes back exactly 10 points, whatever the rounding of the rest.
  expect([spentBy(1003), pointsOf(1003)]).toEqual([paid - 1000, Math.floor(paid / 100) - 10]);
});
