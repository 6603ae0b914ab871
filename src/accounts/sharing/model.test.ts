import { expect, test } from 'vitest';
import { startBackEnd } from '../../../test/back-end';
import { signIn } from '../../../test/stand-in';
import { createShopStore } from '../../app/store/store';
import { shareModel } from './model';

const backEnd = startBackEnd();

function shop() {
  const store = createShopStore({ extra: {}, onError: () => {} });
  store.register([shareModel]);
  return store;
}

test("a page's signature is answered and kept", async () => {
  const { dispatch, getState } = shop();
  const signature = await dispatch({ type: 'share/getSignature', payload: { url: 'https://shop.example/' } });
  expect(signature.appId).toBe('stand-in');
  expect(getState().share?.signatureObj).toEqual(signature);
});

test.each([false, true])('a share counts for its item, and for a member too: %s', async (isMember) => {
  if (isMember) await signIn();
  const paths: string[] = [];
  backEnd.beforeResponse = (path) => void paths.push(path);
  await shop().dispatch({ type: 'share/recordShare', payload: { itemId: 7, url: '/items/7' } });
  expect(paths).toContain('/api/quiran/item/share/7');
  expect(paths.includes('/api/quiran/member/share/record')).toBe(isMember);
});
