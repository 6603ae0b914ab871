import { expect, test } from 'vitest';
import { invoiceFacts } from './invoice-facts';

const company = { invoiceReceiverType: 2, title: '甲', taxPayerCode: '1', registerPhone: '2' };

test.each([
  [{ invoiceKind: 2, invoiceReceiverType: 1, title: '个人' }, '抬头类型', undefined],
  [{ ...company, invoiceKind: 1 }, '公司抬头', undefined],
  [{ invoiceKind: 2, invoiceReceiverType: 2, title: '甲' }, '公司抬头', undefined],
  [{ ...company, invoiceKind: 2 }, '公司抬头', '抬头类型 公司抬头 纳税人识别号 注册电话'],
  [
    { ...company, invoiceKind: 3, invoiceReceiverType: 1, invoiceExtra: { city: '北京市' } },
    '公司抬头 纳税人识别号',
    '公司抬头 纳税人识别号 注册电话 收票人地区',
  ],
])('the rows of %o, folded and opened', (invoice, folded, opened) => {
  const labels = (isOpen: boolean) => invoiceFacts(invoice, isOpen).facts.map(([label]) => label);
  expect(labels(false).join(' ')).toBe(`发票类型 ${folded}`);
  expect(labels(true).join(' ')).toBe(`发票类型 ${opened ?? folded}`);
  expect(invoiceFacts(invoice, false).hasMore).toBe(!!opened);
});
