import type { InvoiceTitle } from '../accounts/user-data/records';
import { inApp, secret } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';
import type { Consignment } from './records';

/** Links may pass the order's id as `id`. */
const order = { orderId: 'id', id: 'id' } as const;
const ofOrder = { orderId: 'id!' } as const;
const tab = { activeTabIndex: 'number' } as const;

export const orderRoutes = defineRoutes({
  OrderList: { path: 'buyer/order', login: true, params: tab },
  OrderSearchResult: { params: { keyword: 'text' } },
  OrderDetail: { path: 'buyer/order-detail', login: true, params: order },
  ShopNote: { path: 'buyer/shopnote', params: order },

  /** An order's parcels, or the one consignment `express`. */
  Logistics: { login: true, params: { orderId: 'id', express: inApp<Consignment>() } },
  /** Without `isConfirm`, the screen extends the receipt deadline. */
  OrderConfirm: { params: { ...ofOrder, isConfirm: 'flag' } },
  TradeSuccess: { params: { orderLineIds: 'text' } },

  AfterSaleList: { params: { tabIndex: 'number' } },
  AfterSearchResult: { params: { tabIndex: 'number', keyword: 'text' } },
  SaleService: { login: true, inProgress: true, params: { ...ofOrder, orderLineId: 'id!' } },
  AfterSaleDetail: {
    path: 'buyer/sku-return-detail',
    login: true,
    params: { reverseOrderId: 'id', id: 'id' },
  },
  ReturnItem: { login: true, inProgress: true, params: { reverseOrderId: 'id!', type: 'text' } },

  /** `orderLineIds` are joined by ","; `id` is the review to follow up. */
  Comment: { login: true, inProgress: true, params: { orderLineIds: 'text', id: 'id' } },
  EvaluationsLists: { params: tab },
  EvaluationsList: { login: true },
  EvaluationDetail: { login: true },

  /** With `forSelect` a tap chooses a title: for the order `orderId`, or else for the checkout. */
  Invoices: { login: true, params: { forSelect: 'flag', supportVATInvoice: 'number', orderId: 'id' } },
  /** `isEdit` survives a page reload; `invoice` doesn't. */
  NewInvoices: {
    login: true,
    params: { invoice: secret<InvoiceTitle>(), isEdit: inApp<boolean>(), supportVATInvoice: 'number' },
  },
  InvoiceDetail: { path: 'invoice/detail', params: ofOrder },
  InvoiceDetailPage: { screen: 'InvoiceDetail', params: ofOrder },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof orderRoutes> {}
}
