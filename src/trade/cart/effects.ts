import { defineEffects } from '../../app/hub';
import * as services from '../services';

export const effects = defineEffects('cart', {
  async getCartCount({ payload: { cartType } }, { dispatch }) {
    const { quantity } = await services.getCartCount(cartType);
    dispatch({ type: 'cart/setCartCount', payload: { cartType, quantity } });
  },
  async addToCart({ payload: { cartType, lines } }, { dispatch }) {
    const answer = await services.addToCart(cartType, lines);
    void dispatch({ type: 'cart/getCartCount', payload: { cartType } });
    return answer;
  },
});
