import { expect, test } from 'vitest';
import { startPhone } from './phone';

test('on a phone a post is commented on, but not with an emoji', async () => {
  const phone = await startPhone('android', { openedBy: 'daverezoda:///ugc/post-detail/5003' });
  await phone.tap('写评论...');
  await phone.type('手机号', '13800138000');
  await phone.type('密码', 'Dushu#2026');
  await phone.tap('同意《用户协议》和《隐私政策》');
  await phone.tap('登录');
  await phone.until('menu for the signed-in user', () =>
    phone.views().some(({ props }) => Object.values(props).includes('更多')),
  );
  await phone.tap('写评论...');
  await phone.type('写评论', '好雪⛄');
  await phone.tap('发表');
  await phone.see('评论暂不支持表情符号');
  await phone.type('写评论', '第1场雪');
  await phone.tap('发表');
  await phone.see('评论成功');
  expect(phone.errors).toEqual([]);
});
