import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { startPhone } from './phone';
import { seenOn, textOf } from './seen';
import { settle } from './settle';

const BALANCE = '/api/virtualCurrency/userAcount';

test('coins are sold and spent on the ground of the present balance alone', async () => {
  const openedBy = `daverezoda:///items/${itemNamed('封神演义', 3).id}`;
  const phone = await startPhone('ios', { openedBy, signedIn: true });
  const texts = () =>
    seenOn(phone)
      .filter(({ view }) => view.viewName === 'RCTText')
      .map(({ view }) => textOf(view));
  const trouble = (name: string) =>
    phone.device.post('/api/_stand-in/next', { trouble: name, path: BALANCE });
  const answer = async (text: string) =>
    (await phone.until('the store’s question', () => phone.device.screen.question)).answer(text);

  await phone.tap('立即购买');
  await trouble('slow=1500');
  await phone.tap('提交订单');
  await phone.see('--Kelbo');
  expect(texts()).not.toContain('余额不足，去充值');
  await phone.tap('余额不足，去充值');

  const coins = '600Kelbo，¥6';
  await phone.see(coins);
  await settle(phone);
  await phone.tap(coins);
  await answer('稍后到账');
  await phone.see('正在充值中，请稍后再来查看');
  await phone.tap(coins);
  await phone.see('上次充值尚未到账，是否再次充值？');
  await phone.tap('取消');

  const memberId = (await (await phone.device.host.fetch('/api/user')).json()).data.id;
  await phone.device.post('/api/_stand-in/coins', { productId: 'coins.18', memberId });
  await phone.tap(coins);
  await phone.see('余额已更新，如需充值请重新选择');
  await phone.see('1800');
  expect(phone.device.screen.question).toBeUndefined();

  await phone.tap('返回');
  await trouble('fail=500');
  await phone.tap('提交订单');
  await phone.tap('重新获取余额');
  await phone.see('1800Kelbo');
  // As much as the book costs.
  await settle(phone);
  expect(texts()).not.toContain('余额不足，去充值');
  expect(phone.errors).toEqual([]);
});
