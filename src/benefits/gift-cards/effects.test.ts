/*
 * Redeems a card with type `select` through a store that holds the gift card model, and checks
 * that the cart's repricing effect ran exactly once.
 */
import { expect, test, vi } from 'vitest';
import { startBackEnd } from '../../../test/back-end';
import { signIn } from '../../../test/stand-in';
import { createShopStore } from '../../app/store/store';
import { shoppingCardModel } from './model';

startBackEnd();

test('a card bound at the checkout is offered there at once', async () => {
  await signIn();
  const refreshPreOrderShoppingCard = vi.fn();
  // A bare cart model with one spied effect is enough, because the dispatch crosses models by
  // name.
  const cart = { namespace: 'cart', state: {}, effects: { refreshPreOrderShoppingCard } };
  const { dispatch, register } = createShopStore({ extra: {}, onError() {} });
  register([shoppingCardModel, cart as never]);
  await dispatch({
    type: 'shoppingCard/exchangeCard',
    payload: { cardNum: '8800000000000020', type: 'select' },
  });
  expect(refreshPreOrderShoppingCard).toHaveBeenCalledOnce();
});
