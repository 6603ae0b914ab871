import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const tradeRoutes = defineRoutes({
  IndexCart: { path: 'indexCart', tab: { label: '购物车', icon: 'gouwuche' } },
  Cart: { path: 'buyer/cart' },
  CashierCallback: { path: 'cashier-callback', screen: 'Cashier' },
  CheckoutPayResult: { path: 'pay-result', finished: true },
  PreOrder: { login: true },
  Cashier: { login: true },
  Checkout: {},
  PreSaleMobile: {},
  ChoosePresent: {},
  PayResult: { finished: true },
  Address: { login: true },
  AddAddress: { login: true },
  AddressSelect: { login: true },
  Scan: {},
  ScanPage: {},
  ScanResult: {},
  StoreSelect: {},
  ManualInput: {},
  ScanCart: {},
  ScanShoppingResult: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof tradeRoutes> {}
}
