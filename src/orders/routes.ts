import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const orderRoutes = defineRoutes({
  OrderList: { path: 'buyer/order', login: true },
  OrderDetail: { path: 'buyer/order-detail', login: true },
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
  Invoices: { login: true },
  NewInvoices: { login: true },
  EvaluationsList: { login: true },
  EvaluationsLists: {},
  EvaluationDetail: { login: true },
  Comment: { login: true },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof orderRoutes> {}
}
