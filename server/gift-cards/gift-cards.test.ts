/*
 * Tests gift cards through orders made with `seedOrder` and through the signed-in user's calls.
 * Between them the tests follow the money out of a card and back, check which goods a card may pay
 * for, and check who can read the secrets of bought cards. They use the seeded cards, so face
 * values and positions in that list matter.
 */
import { beforeEach, expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn } from '../../test/stand-in';
import { cancelPaid, openRequest, refund } from '../after-sale/requests';
import { closePurchase } from '../orders/life';
import { seedOrder } from '../orders/seed';
import { allCards, balanceOf } from './cards';

startBackEnd();
beforeEach(signIn);

const path = '/api/promotion/user/card';

test('a card is bound once, spent down to nothing, and filled again by a cancelled order', async () => {
  const bind = () => ask(`${path}/exchange`, { resourceCode: '8800000000000020' });
  await bind();
  await expect(bind()).rejects.toThrow('已被绑定');
  const card = allCards().find(({ faceValue }) => faceValue === 2000)!;
  const order = (userId: number) =>
    seedOrder({ userId, goods: [{ name: '小王子', type: 2, quantity: 3 }], cardIds: [card.id] });
  // The card belongs to user 1001, so an order of 1003 can't use it even when it names the card.
  expect(order(1003).spent).toEqual([]);
  const purchase = order(1001);
  // The first order takes all 2000 fen, which leaves nothing for a second one.
  expect([balanceOf(card), order(1001).spent]).toEqual([0, []]);
  // The purchase was not paid, so the money comes back as type -1. Usage lists the latest record
  // first.
  closePurchase(purchase);
  expect((await ask(`${path}/usage?benefitId=${card.id}`)).data).toMatchObject([
    { type: -1, delta: 2000, remain: 2000 },
    { type: 1, delta: 2000, remain: 0 },
  ]);
});

test('two cards get back what they have paid and no fen more, through a refund and a cancellation', async () => {
  await ask(`${path}/exchange`, { resourceCode: '8800000000001000' });
  // The first seeded card is already partly spent, with 1000 of its 10000 fen left. Getting back
  // too much would therefore not hit the face value limit, and only the comparison of balances
  // would show it.
  const cards = [allCards()[0]!, allCards().find(({ faceValue }) => faceValue === 100_000)!];
  const before = cards.map(balanceOf);
  const goods = [{ name: '小王子', type: 2 as const, quantity: 3 }];
  // Each card is named twice, to show that a repeated id does not spend it twice.
  const cardIds = [...cards, ...cards].map(({ id }) => id);
  const order = seedOrder({ goods, cardIds, paidBy: 'mockpay' }).orders[0]!;
  expect(balanceOf(cards[0]!)).toBe(0);
  // Refunds one of the three copies, so that the cancellation has only the rest to return.
  refund(openRequest(order, order.lines[0]!, { type: 'only_refund', quantity: 1, reason: '' }));
  cancelPaid(order);
  expect(cards.map(balanceOf)).toEqual(before);
});

test('a card pays for no other card, not even behind a book', () => {
  // With only a gift card in the order, neither the card nor the coupon is spent.
  expect(seedOrder({ goods: ['电子礼品卡 开学季'], cardIds: [1], couponId: 1 }).spent).toEqual([]);
  expect(() => seedOrder({ goods: ['我是猫', '电子礼品卡 开学季'], cardIds: [1] })).toThrow('分开结算');
});

test('a card for ebooks pays for no printed book', () => {
  const card = allCards().find(({ isForEbooks }) => isForEbooks)!;
  // Binds the card directly, without the exchange call.
  card.userId = 1001;
  const spentOn = (type: 2 | 3) => seedOrder({ goods: [{ name: '小王子', type }], cardIds: [card.id] }).spent;
  expect([spentOn(2).length, spentOn(3).length]).toEqual([0, 1]);
});

test('secrets go only to the buyer, who has proved the number that the order names', async () => {
  const orderOf = (userId: number, verifyMobile: string) => {
    const purchase = seedOrder({ userId, goods: ['电子礼品卡 开学季'], paidBy: 'mockpay' });
    purchase.verifyMobile = verifyMobile;
    return purchase.orders[0]!.id;
  };
  const mobile = '13900139000';
  await ask('/api/promotion/verify/send', { mobile });
  const [message] = await ask<{ text: string }[]>('/api/_stand-in/messages');
  const check = (code: string) =>
    ask<{ value: string }>(`/api/promotion/verify/check?mobile=${mobile}&verificationCode=${code}`);
  // A wrong code is answered with null, not with an error.
  expect(await check('1')).toBeNull();
  // Reads the six digits from the message that was sent, as a user would.
  const { value } = await check(/\d{6}/.exec(message!.text)![0]);

  const secrets = (orderId: number, checkValue = value) =>
    ask(`${path}/pagingByOrder?orderId=${orderId}&checkValue=${checkValue}`);
  const own = orderOf(1001, mobile);
  expect((await secrets(own)).total).toBe(1);
  // The order and user are right, but the check value is missing.
  await expect(secrets(own, '')).rejects.toThrow('验证已失效');
  // The check is valid, but for another number than this order names.
  await expect(secrets(orderOf(1001, '13700137000'))).rejects.toThrow('验证已失效');
  // Another user's order is refused as unknown, although its number was verified.
  await expect(secrets(orderOf(1003, mobile))).rejects.toThrow('订单不存在');
  // Binding by order needs the same check value as reading the secrets.
  await expect(ask(`${path}/exchangeByOrder`, { orderId: own })).rejects.toThrow('验证已失效');
});
