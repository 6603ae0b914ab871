/*
 * Checks what becomes of the cart when the login changes while the app is using it. The store runs
 * with the user, common and cart models against the test back end, without any screen. In the
 * first test a guest's addition arrives after the login; in the second the session ends on the
 * server while the store still believes in it.
 */
import { expect, test, vi } from 'vitest';
import { itemNamed } from '../../../server/catalogue';
import { startBackEnd } from '../../../test/back-end';
import { userModel } from '../../accounts/model';
import { commonModel } from '../../app/common/model';
import { createShopStore } from '../../app/store/store';
import { linesOf } from './lines';
import { cartModel } from './model';

const backEnd = startBackEnd();

test('what a guest has put into the cart just before the login is there after it', async () => {
  const { register, dispatch } = createShopStore({ extra: {}, onError: () => {} });
  register([{ ...commonModel, start: undefined }, { ...userModel, start: undefined }, cartModel]);
  const cartType = 'cart.type.mix';
  const cat = itemNamed('我是猫', 2);
  const lines = [{ itemId: cat.id, skuId: cat.skus[0]!.id, quantity: 1 }];

  // The guest's cookie is set before the race begins.
  await dispatch({ type: 'cart/getCartCount', payload: { cartType } });

  // Sent as a guest, it reaches the server after the login.
  let letThrough: (() => void) | undefined;
  // The addition hangs until `letThrough` is called, while requests to other paths aren't held
  // back.
  backEnd.intercept = (path) =>
    path.includes('/cart/add') ? new Promise((resolve) => (letThrough = resolve)) : undefined;
  const adding = dispatch({ type: 'cart/addToCart', payload: { cartType, lines } });
  // Logging in before the addition has been sent would send it as the user's, and the race would
  // go untested.
  await vi.waitUntil(() => letThrough);
  const user = { loginBy: '13800138000', password: 'Dushu#2026' };
  await dispatch({ type: 'user/checkPwdUpdate', payload: { user } });
  letThrough!();
  await adding;

  const cart = await dispatch({ type: 'cart/onGetUserCart', payload: { cartType } });
  expect(cart?.isLogin).toBe(true);
  expect(linesOf(cart?.cartGroup ?? undefined).valid).toContainEqual(
    expect.objectContaining({ itemId: cat.id, quantity: 1 }),
  );
});

test("a guest's cart never replaces that of a user whose login has expired", async () => {
  const { register, dispatch, getState } = createShopStore({ extra: {}, onError: () => {} });
  register([{ ...commonModel, start: undefined }, { ...userModel, start: undefined }, cartModel]);
  const cartType = 'cart.type.mix';
  await dispatch({
    type: 'user/checkPwdUpdate',
    payload: { user: { loginBy: '13800138000', password: 'Dushu#2026' } },
  });
  await dispatch({ type: 'cart/onGetUserCart', payload: { cartType } });
  // The cart that must survive both failures below. Its first line is the one to change, so this
  // user's cart must not be empty.
  const shown = getState().cart.carts[cartType]!.cartGroup;
  const [line] = linesOf(shown).valid;
  // Called directly rather than through an action, so the store keeps the user's id. That id is
  // what exposes a guest's answer as an expired login.
  await fetch('/api/user/logout', { method: 'POST' });

  const updateCartLines = [{ cartLineId: line!.cartLineId, quantity: line!.quantity + 1 }];
  for (const action of [
    { type: 'cart/changeCartItemQuantity', payload: { cartType, updateCartLines } },
    { type: 'cart/onGetUserCart', payload: { cartType } },
  ] as const)
    await expect(dispatch(action)).rejects.toMatchObject({ status: 401 });
  // `changes` must be empty too, or the refused quantity would still be laid over the cart.
  expect(getState().cart).toMatchObject({ carts: { [cartType]: { cartGroup: shown } }, changes: {} });
});
