import { randomUUID } from 'node:crypto';
import type { InvoiceInfo } from '../../src/orders/records';
import { purchaseOf, totalsOf, type Order } from '../orders/book';
import { consign, WAREHOUSE_CITY } from '../orders/parcels';

export const VAT = 3;

export const hasInvoice = ({ invoice }: Order) => !!invoice?.invoiceKind;

/**
 * The order was paid in money and isn't closed. Stores issue their own invoices, and customer service issues
 * those for the partner's goods.
 */
export const isInvoiceable = (order: Order) =>
  !!order.payAt &&
  !order.closedAt &&
  totalsOf(order).paidFee > 0 &&
  !purchaseOf(order).coins &&
  order.bizCode !== 'on_olpay_pick' &&
  order.bizCode !== 'on_olpay_none_sollanstudy';

export const canAppendInvoice = (order: Order) =>
  isInvoiceable(order) && !!order.doneAt && !hasInvoice(order) && !order.issued;

/** A VAT invoice is mailed, any other becomes a file. An order without an invoice title gets a paper one. */
export function issueInvoice(order: Order, at = Date.now()) {
  const { userId, invoice } = order;
  const to = invoice?.invoiceExtra?.city ?? '';
  if (!hasInvoice(order)) order.issued = { isOffline: true };
  else if (invoice!.invoiceKind !== VAT) order.issued = { fileKey: randomUUID() };
  else
    order.issued = { letter: consign({ userId, corpCode: 'yideng', from: WAREHOUSE_CITY, to, sentAt: at }) };
}

export function invoiceInfoOf(order: Order, origin: string): InvoiceInfo {
  if (!hasInvoice(order)) return { isNeedInvoice: 0 };
  const invoice = order.invoice!;
  const fileKey = order.issued?.fileKey;
  return {
    isNeedInvoice: 1,
    invoiceKind: invoice.invoiceKind,
    invoiceReceiverType: invoice.invoiceKind === VAT ? 2 : invoice.invoiceType,
    title: invoice.title,
    taxPayerCode: invoice.taxpayerCode,
    registerAddress: invoice.regAddress,
    registerPhone: invoice.regPhone,
    registerBankName: invoice.regBankName,
    registerBankAccount: invoice.regBankAccount,
    invoiceExtra: invoice.invoiceExtra,
    content: '商品明细',
    printedInvoices: fileKey ? [{ downloadUrl: `${origin}/invoice-file/${order.id}/${fileKey}` }] : [],
  };
}
