import { inApp, json } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import { storedDivisionIds } from '../app/navigation/subscriptions';
import type { NamesOf, RouteContext } from '../app/navigation/types';
import { session } from '../app/session';
import { cartTypeOf } from './cart/kinds';

async function loadCart({ dispatch, state, currentScreen }: RouteContext) {
  const divisionIds = await storedDivisionIds();
  await dispatch({ type: 'common/setDivisionIds', payload: { divisionIds } });
  const payload = { cartType: cartTypeOf(currentScreen.params) };
  const answer = await dispatch({ type: 'cart/onGetUserCart', payload });
  // The login has run out: what is left of the user on the device must not pass for a signed-in one.
  if (answer?.isLogin === false && (session.user() || state.user.baseUser.id)) {
    session.clear();
    await dispatch({ type: 'user/logout' });
    await dispatch({ type: 'cart/onGetUserCart', payload });
  }
  // Signed in meanwhile, in another tab: the page must not ask them to do so.
  const { id } = await dispatch({ type: 'user/getBaseUser' });
  if (answer?.isLogin && !id) await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
}
/** The shopper has been told of a failure, and the page offers another try. */
const load = (context: RouteContext) => void loadCart(context).catch(() => {});

/** `isCardList` shows the list of gift cards in place of the mall's cart. */
const cart = { isCardList: 'flag' } as const;

export const tradeRoutes = defineRoutes({
  IndexCart: { path: 'indexCart', tab: { label: '购物车', icon: 'gouwuche' }, load, params: cart },
  Cart: { path: 'buyer/cart', load, params: cart },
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
