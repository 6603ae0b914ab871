import { filled, type Fact } from '../config/rows';
import { particularsOf } from '../invoice/particulars';
import type { InvoiceInfo } from '../records';

const kindNames: Record<number, string> = { 1: '普通发票', 2: '电子发票', 3: '增值税专用发票' };

/** The rows of an order's invoice, and whether expanding it would show more. */
export function invoiceFacts(invoice: InvoiceInfo, isExpanded: boolean) {
  const { invoiceKind = 0, invoiceReceiverType } = invoice;
  const isVat = invoiceKind === 3;
  const { short, all, hasMore } = particularsOf({
    invoiceKind,
    invoiceType: invoiceReceiverType,
    title: invoice.title,
    taxpayerCode: invoice.taxPayerCode,
    regAddress: invoice.registerAddress,
    regPhone: invoice.registerPhone,
    regBankName: invoice.registerBankName,
    regBankAccount: invoice.registerBankAccount,
    invoiceExtra: invoice.invoiceExtra,
  });
  const isOpen = isExpanded && hasMore;
  const isPerson = !isVat && invoiceReceiverType === 1;
  const facts: Fact[] = filled([
    ['发票类型', kindNames[invoiceKind]],
    ['抬头类型', isPerson ? '个人' : isOpen && !isVat ? '企业' : ''],
    ...(isOpen ? all : short),
    ['发票内容', invoice.content],
  ]);
  return { facts, hasMore };
}
