import { expect, test } from 'vitest';
import { SECOND_SHOPPER } from '../../server/stand-in/shoppers';
import { startBackEnd } from '../../test/back-end';
import { signIn, signInAs } from '../../test/stand-in';
import { session } from './session';

const backEnd = startBackEnd();

test('a login check that is answered after a change of user gives the new user', async () => {
  await signIn();
  session.reset();
  backEnd.beforeResponse = async () => {
    backEnd.beforeResponse = () => {};
    await signInAs(SECOND_SHOPPER.mobile);
    session.reset();
  };
  const checked = await session.check();
  expect([checked.id, session.user()?.id]).toEqual([SECOND_SHOPPER.id, SECOND_SHOPPER.id]);
  session.clear();
});
