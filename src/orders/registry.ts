/*
 * Connects the order routes to their code and data. Each entry of `screens` is a function, so a
 * screen's module is imported only when that function is called. `loads` turns a route's params
 * into the dispatches that fetch its data, and a load without the id it tests for dispatches
 * nothing. Actions under `order/` carry their arguments in `param` here, those under `user/` in
 * `payload`.
 */
import { named } from '../app/hub';
import type { LoadContext, Loads } from '../app/feature';
import { orderModel } from './model';

/**
 * Shared by three routes whose screens are exports of one module. It stays a function so that
 * loading the registry doesn't start the import.
 */
const evaluation = () => import('./evaluation/screens');

export const screens = {
  OrderList: () => import('./list/OrderListScreen'),
  OrderSearchResult: () => import('./list/OrderSearchResultScreen'),
  OrderDetail: () => import('./detail/OrderDetailScreen'),
  ShopNote: () => import('./detail/ShopNoteScreen'),
  Logistics: () => import('./parcels/LogisticsScreen'),
  OrderConfirm: () => import('./parcels/OrderConfirmScreen'),
  TradeSuccess: () => import('./parcels/TradeSuccessScreen'),
  AfterSaleList: () => import('./aftersale/AfterSaleListScreen'),
  AfterSearchResult: () => import('./aftersale/AfterSearchResultScreen'),
  SaleService: () => import('./aftersale/SaleServiceScreen'),
  AfterSaleDetail: () => import('./aftersale/AfterSaleDetailScreen'),
  ReturnItem: () => import('./aftersale/ReturnItemScreen'),
  Comment: () => import('./evaluation/CommentScreen'),
  EvaluationsLists: () => named(evaluation(), 'EvaluationsListsScreen'),
  EvaluationsList: () => named(evaluation(), 'EvaluationsListScreen'),
  EvaluationDetail: () => named(evaluation(), 'EvaluationDetailScreen'),
  Invoices: () => import('./invoice/InvoicesScreen'),
  NewInvoices: () => import('./invoice/NewInvoicesScreen'),
  InvoiceDetail: () => import('./invoice/InvoiceDetailScreen'),
};

export const parts = { SweepCode: () => import('./operations/SweepCode') };

const loadInvoice = ({ dispatch, params: { orderId } }: LoadContext<'InvoiceDetail'>) =>
  dispatch({ type: 'user/getInvoiceDetail', payload: { orderId } });

/** The paged lists load themselves. */
export const loads: Loads = {
  // The default applies only when `orderId` is undefined: a link with just `id` 7 loads order 7,
  // and one with neither id loads nothing.
  OrderDetail: ({ dispatch, params: { id, orderId = id } }) =>
    orderId && dispatch({ type: 'order/getOrderDetail', param: { orderId } }),
  // Both requests start at once, so marking the notes as read doesn't wait for them to arrive.
  ShopNote: ({ dispatch, params: { id, orderId = id } }) =>
    orderId &&
    Promise.all([
      dispatch({ type: 'order/getShopNotes', param: { orderId } }),
      dispatch({ type: 'order/getShopNotesReaded', param: { orderId } }),
    ]),
  // With `express` the route already brings its one consignment, so the order's parcels aren't
  // fetched.
  Logistics: ({ dispatch, params: { orderId, express } }) =>
    orderId && !express && dispatch({ type: 'order/getOrderShipment', param: { orderId } }),
  OrderConfirm: ({ dispatch, params: { orderId } }) =>
    dispatch({ type: 'order/getOrderShipment', param: { orderId } }),
  SaleService: ({ dispatch, params }) =>
    dispatch({
      type: 'order/getReturnOrderRender',
      param: { tradeOrderId: params.orderId, tradeOrderLineId: params.orderLineId },
    }),
  AfterSaleDetail: ({ dispatch, params: { id, reverseOrderId = id } }) =>
    reverseOrderId && dispatch({ type: 'order/reverseOrderDetail', param: { reverseOrderId } }),
  ReturnItem: ({ dispatch, params: { reverseOrderId } }) =>
    Promise.all([
      dispatch({ type: 'order/reverseOrderDetail', param: { reverseOrderId } }),
      dispatch({ type: 'order/getExpressList' }),
    ]),
  Comment: ({ dispatch, params: { orderLineIds = '' } }) =>
    dispatch({ type: 'order/getOrderLines', param: { orderLineIds } }),
  Invoices: ({ dispatch }) => dispatch({ type: 'user/getInvoiceInfo' }),
  InvoiceDetail: loadInvoice,
  InvoiceDetailPage: loadInvoice,
};

export const models = [orderModel];
