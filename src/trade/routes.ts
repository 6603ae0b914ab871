import { inApp, json } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

/** `isCardList` shows the list of gift cards in place of the mall's cart. */
const cart = { isCardList: 'flag' } as const;

export const tradeRoutes = defineRoutes({
  IndexCart: { path: 'indexCart', tab: { label: '购物车', icon: 'gouwuche' }, params: cart },
  Cart: { path: 'buyer/cart', params: cart },
  CashierCallback: { path: 'cashier-callback', screen: 'Cashier' },
  CheckoutPayResult: { path: 'pay-result', finished: true },
  PreOrder: {
    login: true,
    params: {
      /** The order's lines, as JSON. */
      skuIdAndQuantity: 'text!',
      orderSource: 'text',
      divisionIds: 'text',
      cartLineIds: 'text',
      quickBuy: 'flag',
      buyConfig: json<{ lineGrouped: boolean; multipleCoupon: boolean }>(),
      isPresentLack: 'flag',
      liveRoomId: 'id',
      recommendReportItem: json<{ recommendSource?: string }>(),
    },
  },
  Cashier: { login: true },
  Checkout: {},
  PreSaleMobile: {},
  ChoosePresent: {},
  PayResult: { finished: true },
  Address: { login: true },
  AddAddress: { login: true },
  AddressSelect: { login: true },
  Scan: { params: { getScanResult: inApp<(result: string) => void>() } },
  ScanPage: { params: { scanType: 'text' } },
  ScanResult: { params: { barcode: 'text!', unix: 'number' } },
  StoreSelect: {},
  ManualInput: {},
  ScanCart: {},
  ScanShoppingResult: {},
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof tradeRoutes> {}
}
