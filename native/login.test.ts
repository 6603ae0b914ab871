import { expect, test } from 'vitest';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)('on %s a guarded page opens after the login', async (platform) => {
  const phone = await startPhone(platform, { openedBy: 'daverezoda:///changepwd' });
  await phone.type('手机号', '13800138000');
  await phone.type('密码', 'Dushu#2026');
  await phone.tap('同意《用户协议》和《隐私政策》');
  await phone.tap('登录');
  await phone.until('field for the old password', () =>
    phone.views().some(({ props }) => Object.values(props).includes('请输入原密码')),
  );
  expect(phone.errors).toEqual([]);
});
