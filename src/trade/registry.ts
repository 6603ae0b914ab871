import type { ModuleRegistry } from '../app/registry';
import { cartModel } from './cart/model';

const cart = () => import('./cart/CartScreen');

export const modules = {
  IndexCart: cart,
  Cart: cart,
  /** A gift among the lines of an order. */
  PresentCard: () => import('./cart/PresentCard'),
  /** Chooses a region, for every form with an address. */
  AddressPopup: () => import('./region/AddressPopup'),
} satisfies ModuleRegistry;

export const models = [cartModel];
