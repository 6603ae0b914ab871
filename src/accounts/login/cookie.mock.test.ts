import { expect, test, vi } from 'vitest';
import { createShopStore } from '../../app/store/store';
import { userModel } from '../model';
import { keepLoginCookie, loginCookie, restoreLoginCookie } from './cookie';

vi.stubGlobal('fetch', async () => Response.json({ success: true, data: true }));

test('a dropped login cookie comes back from its copy, but not after a logout', async () => {
  document.cookie = 'u_c=token; path=/';
  keepLoginCookie();
  document.cookie = 'u_c=; max-age=-1; path=/';
  restoreLoginCookie();
  expect(document.cookie).toContain('u_c=token');

  const { register, dispatch } = createShopStore({ extra: {}, onError() {} });
  register([{ ...userModel, start: undefined }]);
  await dispatch({ type: 'user/logout' });
  restoreLoginCookie();
  expect(document.cookie).not.toContain('token');
});

test.each([
  ['a refused login cookie is deleted', 'old', undefined],
  ['a late refusal leaves the cookie of a login in another tab alone', 'new', 'new'],
])('%s', async (_name, cookie, left) => {
  document.cookie = 'u_c=old; path=/';
  vi.stubGlobal('fetch', async () => {
    document.cookie = `u_c=${cookie}; path=/`;
    return Response.json({ error: '请登录' }, { status: 401 });
  });
  const { register, dispatch } = createShopStore({ extra: {}, onError() {} });
  register([{ ...userModel, start: undefined }]);
  await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
  expect(loginCookie()).toBe(left);
});
