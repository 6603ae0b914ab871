import { expect, test, vi } from 'vitest';
import { createShopStore } from '../../app/store/store';
import { userModel } from '../model';
import { keepLoginCookie, restoreLoginCookie } from './cookie';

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
