import { inApp, json } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

/** A pay page that redirects back to the mobile site passes the order in `state`. */
const cashier = { purchaseOrderId: 'id', state: json({ purchaseOrderId: 'id' }) } as const;

export const tradeRoutes = defineRoutes({
  IndexCart: {
    path: 'indexCart',
    tab: { label: '购物车', icon: 'gouwuche' },
    // A tab keeps what it has opened with: a link could leave it without the mall's cart.
    params: { isCardList: inApp<boolean>() },
  },
  /** `isCardList` shows the gift-card list instead of the mall's cart. */
  Cart: { path: 'buyer/cart', params: { isCardList: 'flag' } },
  PreOrder: {
    login: true,
    inProgress: true,
    params: {
      /** The order's lines, as JSON; a presale's balance has its `purchaseOrderId` instead. */
      skuIdAndQuantity: 'text',
      purchaseOrderId: 'id',
      storeId: 'id',
      orderSource: 'text',
      divisionIds: 'text',
      /** The cart's lines to remove once they are ordered. Only the cart page names them. */
      cartLineIds: inApp<string>(),
      quickBuy: 'flag',
      buyConfig: json({ lineGrouped: 'flag', multipleCoupon: 'flag' }),
      isPresentLack: 'flag',
      liveRoomId: 'id',
      recommendReportItem: json({ recommendSource: 'text' }),
    },
  },
  Cashier: { login: true, inProgress: true, swipeBack: false, params: cashier },
  CashierCallback: {
    path: 'cashier-callback',
    screen: 'Cashier',
    inProgress: true,
    swipeBack: false,
    params: cashier,
  },
  Checkout: {
    inProgress: true,
    swipeBack: false,
    params: {
      orderId: 'id',
      sourceOrderId: 'id',
      state: json({ orderId: 'id' }),
      tradeNo: 'text',
      thirdPartyRedirectUrl: 'text',
      payExpireDuration: 'text',
      wx_callback: 'text',
    },
  },
  CheckoutPayResult: {
    path: 'pay-result',
    finished: true,
    swipeBack: false,
    params: { tradeNo: 'text', out_trade_no: 'text', orderId: 'id', thirdPartyRedirectUrl: 'text' },
  },
  PreSaleMobile: {},
  ChoosePresent: {},
  PayResult: {
    finished: true,
    swipeBack: false,
    params: {
      purchaseOrderId: 'id',
      out_trade_no: 'text',
      /** The UnionPay app reported success; the server may learn of it later. */
      success: inApp<boolean>(),
    },
  },
  Address: { login: true, params: { from: 'text' } },
  AddAddress: { login: true, params: { type: 'text', addressId: 'number' } },
  AddressSelect: { login: true },
  Scan: { params: { getScanResult: inApp<(result: string) => void>() } },
  ScanPage: { params: { scanType: 'text' } },
  ScanResult: { params: { barcode: 'text!', unix: 'number' } },
  StoreSelect: {},
  ManualInput: {},
  ScanCart: { params: { storeId: 'id', backTarget: 'text', type: 'text' } },
  ScanShoppingResult: { params: { barcode: 'text!' } },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof tradeRoutes> {}
}
