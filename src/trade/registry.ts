/*
 * Gathers what the trade feature provides to the app: screens, shared parts, data loaders and
 * models. Screens and parts are import functions, so their code is requested only when they are
 * called, whereas the models and loader helpers are imported at the top and come with this module.
 * A loader shares its key with the screen it prepares and dispatches model actions to fetch the
 * data.
 */
import { followRegion } from '../app/hub';
import type { LoadContext, Loads } from '../app/feature';
import { cartTypeOf } from './cart/kinds';
import { cartModel } from './cart/model';
import { cashierModel, payModel } from './cashier/models';
import { preOrderRequestOf } from './checkout/request';
import { loadScanCart } from './store/load-cart';
import { storeModel } from './store/model';

/**
 * One import function serves both cart screens.
 */
const cart = () => import('./cart/CartScreen');

export const screens = {
  IndexCart: cart,
  Cart: cart,
  ChoosePresent: () => import('./cart/ChoosePresentScreen'),
  PreOrder: () => import('./checkout/PreOrderScreen'),
  PreSaleMobile: () => import('./checkout/PreSaleMobileScreen'),
  Address: () => import('./address/AddressScreen'),
  AddAddress: () => import('./address/AddAddressScreen'),
  AddressSelect: () => import('./address/AddressSelectScreen'),
  Cashier: () => import('./cashier/CashierScreen'),
  PayResult: () => import('./cashier/PayResultScreen'),
  Checkout: () => import('./cashier/CheckoutScreen'),
  CheckoutPayResult: () => import('./cashier/CheckoutPayResultScreen'),
  Scan: () => import('./scan/ScanScreen'),
  ScanPage: () => import('./scan/ScanPageScreen'),
  ScanResult: () => import('./scan/ScanResultScreen'),
  StoreSelect: () => import('./store/StoreSelectScreen'),
  ManualInput: () => import('./store/ManualInputScreen'),
  ScanShoppingResult: () => import('./store/ScanShoppingResultScreen'),
  ScanCart: () => import('./store/ScanCartScreen'),
};

export const parts = {
  PresentCard: () => import('./cart/PresentCard'),
  AddressPopup: () => import('./region/AddressPopup'),
  ScanPageIndex: () => import('./scan/ScanPageIndex'),
  wxScan: () => import('./scan/wx-scan'),
};

/**
 * Runs strictly in sequence. `followRegion` finishes before the cart is requested, and the user is
 * looked up only after the cart's answer, which tells whether the session is signed in.
 */
async function loadCart(context: LoadContext<'Cart'>) {
  const { dispatch, params } = context;
  await followRegion(context);
  const payload = { cartType: cartTypeOf(params) };
  const answer = await dispatch({ type: 'cart/onGetUserCart', payload });
  // The user may have signed in from another tab: load them, so that the page doesn't ask for a login.
  const { id } = await dispatch({ type: 'user/getBaseUser' });
  // An undefined answer, as when the login changed in the meantime, skips this, and so does a user
  // whose id is already known.
  if (answer?.isLogin && !id) await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
}

export const loads: Loads = {
  IndexCart: loadCart,
  Cart: loadCart,
  // The screen's key goes along with the params because the request is built from both.
  PreOrder: ({ dispatch, params, currentScreen }) =>
    dispatch({
      type: 'cart/getPreOrder',
      payload: { request: preOrderRequestOf(currentScreen.key, params) },
    }),
  ScanResult: ({ dispatch, params: { barcode } }) =>
    dispatch({ type: 'search/getScanResult', payload: { barcode } }),
  StoreSelect: ({ dispatch }) => dispatch({ type: 'store/setLocationDetail', payload: {} }),
  ScanCart: loadScanCart,
};

export const models = [cartModel, cashierModel, payModel, storeModel];
