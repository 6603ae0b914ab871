import { expect, test, vi } from 'vitest';
import { eventually } from '../../../test/eventually';
import { userModel } from '../../accounts/model';
import { createShopStore } from '../../app/store/store';
import { userTable } from '../../platform/database';
import { stopAllDownloads } from './downloads';
import { bookrackModel } from './model';
import { storeUser } from './shelf';

vi.mock('../../platform/flags', async (original) => ({ ...(await original<object>()), isWeb: false }));
vi.mock('./downloads');

test('on a phone, a logout stops the downloads and forgets whose books may be opened offline', async () => {
  await storeUser({ id: 5 });
  expect(userTable.all()).toHaveLength(1);
  const { register, dispatch } = createShopStore({ extra: {}, onError() {} });
  register([userModel, bookrackModel].map((model) => ({ ...model, start: undefined })));
  dispatch({ type: 'user/resetDataAfterLogout', payload: {} });
  expect(stopAllDownloads).toHaveBeenCalledOnce();
  await eventually(() => expect(userTable.all()).toEqual([]));
});
