import { expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { ask, signIn } from '../../test/stand-in';

startBackEnd();

test('signing in counts once a day', async () => {
  await signIn();
  const points = async () => (await ask<{ point: number }>('/api/quiran/member/profile/info')).point;
  const sign = async () => (await ask('/api/quiran/member/event/record/sign', { userId: 1001 })).success;
  const before = await points();
  expect([await sign(), await sign(), await points()]).toEqual([true, false, before + 2]);
});
