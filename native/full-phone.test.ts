/*
 * Fills the phone's storage with as many characters as it has room for, and expects sign-in to
 * work without errors.
 */
import { expect, test } from 'vitest';
import { startPhone } from './phone';
import { STORAGE_ROOM } from './system';

test('on a phone without any room left one can sign in', async () => {
  const phone = await startPhone('ios', {
    stored: { films: 'x'.repeat(STORAGE_ROOM) },
    openedBy: 'daverezoda:///changepwd',
  });
  await phone.logIn();
  await phone.see('请输入原密码');
  expect(phone.errors).toEqual([]);
});
