/*
 * Walks through gift cards, coupons, membership and friends' assists, each from a link to the text
 * that shows success. Some tests start as a guest and log in on the way, others start signed in.
 */
import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { seedOrder } from '../server/orders/seed';
import { SHOPPER } from '../server/stand-in/shoppers';
import { startPhone, startThroughLogin } from './phone';
import { textOf } from './seen';
import type { View } from './views';

test('a guest signs in for the gift cards, and binds one', async () => {
  const phone = await startThroughLogin('android', '/shoppingCard/index');
  await phone.see('可使用(1)');
  await phone.type('礼品卡卡密', '8800000000000020');
  await phone.tap('绑定');
  await phone.tap('确定');
  // The count rises from 1 to 2, which shows that the list was refreshed after the binding.
  await phone.see('可使用(2)');
  expect(phone.errors).toEqual([]);
});

test('the secret of a bought gift card can be selected, to copy it', async () => {
  // The shop runs in the test's own process, so an order seeded here is there when the phone asks
  // for it. It is seeded first because the link needs its id.
  const purchase = seedOrder({ goods: ['电子礼品卡 开学季'], paidBy: 'mockpay' });
  purchase.verifyMobile = SHOPPER.mobile;
  const openedBy = `daverezoda:///buyer/order-detail?orderId=${purchase.orders[0]!.id}`;
  const phone = await startPhone('ios', { signedIn: true, openedBy });
  await phone.tap('查看电子礼品卡密');
  await phone.tap('发送验证码');
  await phone.see('验证码发送成功');
  const messages = await phone.device.host.fetch('/api/_stand-in/messages');
  // The code is the six digits right before a full-width comma, so other numbers in the messages
  // don't match.
  await phone.type('短信验证码', /\d{6}(?=，)/.exec(await messages.text())![0]);
  await phone.tap('下一步');
  // The secret is recognised by its form, a text that ends in 16 digits, as its value isn't known
  // beforehand.
  const isSecret = (view: View) => view.viewName === 'RCTText' && /\d{16}$/.test(textOf(view));
  const { props } = await phone.until('secret', () => phone.views().find(isSecret));
  expect(props.selectable).toBe(true);
});

test('my coupons lead to the coupon centre, where one is collected', async () => {
  const phone = await startThroughLogin('ios', '/user/coupons');
  await phone.see('图书满100减20');
  await phone.tap('去领券中心');
  await phone.tap('书房好物满99减10');
  await phone.see('领取优惠券成功');
  expect(phone.errors).toEqual([]);
});

test('the member centre leads to the levels', async () => {
  const phone = await startThroughLogin('ios', '/membercenter');
  await phone.tap('会员领券');
  await phone.tap('状元');
  await phone.see('年度赠书');
  expect(phone.errors).toEqual([]);
});

test('a friend’s assist is helped, and an own one is shared', async () => {
  const openedBy = `daverezoda:///friendHelp/${itemNamed('呐喊', 3).id}/1000/7001`;
  const phone = await startPhone('android', { openedBy });
  await phone.tap('帮他助力');
  await phone.logIn();
  // The guest's first tap led to the login, so the help has to be asked for again.
  await phone.tap('帮他助力');
  await phone.tap('确定');
  await phone.tap('立即分享');
  await phone.see('朋友圈');
  expect(phone.errors).toEqual([]);
});
