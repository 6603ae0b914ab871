import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const orderRoutes = defineRoutes({
  OrderList: { path: 'buyer/order', login: true, params: { activeTabIndex: 'number' } },
  OrderDetail: { path: 'buyer/order-detail', login: true, params: { orderId: 'id' } },
  AfterSaleDetail: { path: 'buyer/sku-return-detail', login: true },
  ShopNote: { path: 'buyer/shopnote' },
  InvoiceDetail: { path: 'invoice/detail' },
  InvoiceDetailPage: { screen: 'InvoiceDetail' },
  ReturnItem: { login: true },
  AfterSaleList: {},
  SaleService: { login: true },
  Logistics: { login: true },
  OrderItem: { login: true },
  OrderSearchResult: {},
  OrderConfirm: {},
  AfterSearchResult: {},
  TradeSuccess: {},
  Invoices: { login: true, params: { forSelect: 'flag', supportVATInvoice: 'number' } },
  NewInvoices: { login: true },
  EvaluationsList: { login: true },
  EvaluationsLists: {},
  EvaluationDetail: { login: true },
  Comment: { login: true },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof orderRoutes> {}
}
