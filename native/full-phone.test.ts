import { expect, test } from 'vitest';
import { startPhone } from './phone';

test('on a phone without any room left one can sign in', async () => {
  const phone = await startPhone('ios', { isFull: true, openedBy: 'daverezoda:///changepwd' });
  await phone.logIn();
  await phone.see('请输入原密码');
  expect(phone.errors).toEqual([]);
});
