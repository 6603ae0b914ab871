/*
 * Sends address requests as a signed-in user and reads the stored list directly to see their
 * effect.
 */
import { expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn } from '../../test/stand-in';
import { addressesOf } from './routes';

startBackEnd();

test('one address is the default; a deleted one cannot be edited back', async () => {
  await signIn();
  const makeDefault = (id: number) => ask('PUT /api/user/shipping-address', { id, isDefault: true });
  await makeDefault(2);
  expect(addressesOf('user:1001').map(({ isDefault }) => isDefault)).toEqual([false, true]);
  await ask('DELETE /api/user/shipping-address/1');
  // Id 1 is gone, so `save` refuses the update instead of adding the address again.
  await expect(makeDefault(1)).rejects.toThrow('记录不存在');
});
