/*
 * Goes through the login to a guarded page on each platform, then finds the field by a prop value,
 * not by drawn text.
 */
import { expect, test } from 'vitest';
import { startThroughLogin } from './phone';

test.each(['android', 'ios'] as const)('on %s a guarded page opens after the login', async (platform) => {
  const phone = await startThroughLogin(platform, '/changepwd');
  await phone.until('field for the old password', () =>
    phone.views().some(({ props }) => Object.values(props).includes('请输入原密码')),
  );
  expect(phone.errors).toEqual([]);
});
