/*
 * Runs the shop model in a real store against the test back end, and calls the coupon service
 * directly.
 */
import { expect, test } from 'vitest';
import { startBackEnd } from '../../../test/back-end';
import { createShopStore } from '../../app/store/store';
import { shopModel } from './model';
import { listShopCoupons } from './services';

startBackEnd();

test("a shop's categories and goods are its own", async () => {
  const { register, dispatch, getState } = createShopStore({ extra: {}, onError: () => {} });
  register([shopModel]);
  await dispatch({ type: 'shop/getShopCategory', payload: { shopId: 13 } });
  // Both effects are awaited, because the state is read once, right after them.
  await dispatch({ type: 'shop/shopSearch', payload: { publisherId: 13 } });
  const { shopCategory, searchResult } = getState().shop;
  expect(shopCategory?.map(({ name }) => name)).toEqual(['文具文创']);
  expect(searchResult?.entities?.data?.[0]).toMatchObject({ shopId: 13 });
});

test('the coupons of several shops come in one list', async () => {
  // Shop 999 stands for one without coupons and must give an empty list, not null. The second call
  // asks for shops 1 to 16 at once.
  const [none, all] = await Promise.all([
    listShopCoupons([999]),
    listShopCoupons(Array.from({ length: 16 }, (_, at) => at + 1)),
  ]);
  expect(none).toEqual([]);
  expect(all!.length).toBeGreaterThan(1);
});
