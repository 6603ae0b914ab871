import { expect, test } from 'vitest';
import { startBackEnd } from '../../test/back-end';
import { signIn } from '../../test/stand-in';
import { createShopStore } from '../app/store/store';
import { formatParams, newPost } from './editor/form';
import { ugcModel } from './model';

const backEnd = startBackEnd();

test('a lost network is not taken for a draft that is gone', async () => {
  await signIn();
  const { dispatch, register } = createShopStore({ extra: {}, onError() {} });
  register([ugcModel]);
  const save = () =>
    dispatch({ type: 'ugc/saveDraft', payload: formatParams({ ...newPost().form, id: 1 }, []) });
  expect(await save()).toBe(false);
  backEnd.beforeResponse = () => Promise.reject(new TypeError('no network'));
  await expect(save()).rejects.toThrow('no network');
});
