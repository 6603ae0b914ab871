/*
 * Runs the real user model in a real store, with the services and the push binding replaced, to
 * check when the alias is bound. A login with a weak password must not bind it; setting a new
 * password afterwards must.
 */
import { expect, test, vi } from 'vitest';
import { createShopStore } from '../app/store/store';
import { bindPushAlias } from './login/phone-services';
import { userModel } from './model';

// Vitest moves `vi.mock` calls above the imports, so the model gets the mocked modules.
vi.mock('./login/phone-services');
vi.mock('./services', () => ({
  fastLogin: async () => ({ baseUser: { id: 7, passwordSafe: false } }),
  // Returns nothing, so the id 7 expected at the end has to come from the earlier login.
  forgotPwd: async () => {},
  getRecommendedSettings: async () => true,
}));
vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));

test('after a weak password the push alias waits for a better one', async () => {
  const { register, dispatch } = createShopStore({ extra: {}, onError: () => {} });
  register([userModel]);
  await dispatch({ type: 'user/fastLogin', payload: { user: {} as never } });
  expect(bindPushAlias).not.toHaveBeenCalledWith(7);
  await dispatch({
    type: 'user/forgotPwd',
    payload: { pwdInfo: { new_password: 'x', phone_number: '138' } },
  });
  expect(bindPushAlias).toHaveBeenCalledWith(7);
});
