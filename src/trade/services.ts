import { agent, getChannel } from '../app/hub';
import type { CartAddition, CartType } from './records';

const bodyOf = <T>(answer: { body: T }) => answer.body;
const clientType = getChannel();

export const getCartCount = (cartType: CartType) =>
  agent.get<{ quantity: number }>('/api/trade/cart/query/count').query({ cartType, clientType }).then(bodyOf);

export const addToCart = (cartType: CartType, lines: readonly CartAddition[]) =>
  agent.post('/api/trade/cart/add').send({ cartType, clientType, lines }).then(bodyOf);
