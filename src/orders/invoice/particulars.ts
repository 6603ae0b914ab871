/*
 * Holds the codes for invoice kinds and title types, and turns a title into pairs of label and
 * value for display. A personal title outside VAT gives no rows.
 */
import type { InvoiceExtra, InvoiceTitle } from '../../accounts/user-data/records';
import { filled } from '../config/rows';

export const KIND = { electronic: 2, tax: 3 } as const;
export const TITLE_TYPE = { person: 1, company: 2 } as const;

export type Particulars = Omit<InvoiceTitle, 'id' | 'invoiceExtra'> & {
  invoiceExtra?: Partial<InvoiceExtra> | null;
};

/** A title's company and receiver details: the collapsed rows, all rows, and whether it can expand. */
export function particularsOf(title: Particulars) {
  const isVat = title.invoiceKind === KIND.tax;
  if (!isVat && title.invoiceType === TITLE_TYPE.person) return { short: [], all: [], hasMore: false };
  // Receiver details are read only for a VAT title. Otherwise `to` is an empty object, and the
  // joined area becomes an empty string.
  const to = (isVat && title.invoiceExtra) || {};
  const name = ['公司抬头', title.title] as const;
  const taxpayer = ['纳税人识别号', title.taxpayerCode] as const;
  const rest = filled([
    taxpayer,
    ['注册地址', title.regAddress],
    ['注册电话', title.regPhone],
    ['开户银行', title.regBankName],
    ['银行账号', title.regBankAccount],
    ['收票人姓名', to.receiverName],
    ['收票人手机', to.receiverPhone],
    ['收票人地区', [to.province, to.city, to.region, to.street].join('')],
    ['详细地址', to.addressDetail],
  ]);
  const isCompany = title.invoiceKind === KIND.electronic && title.invoiceType === TITLE_TYPE.company;
  // A VAT title can expand whatever `rest` holds. An electronic company title can do so only if at
  // least one row besides the name is left.
  return {
    short: filled(isVat ? [name, taxpayer] : [name]),
    all: filled([name, ...rest]),
    hasMore: isVat || (isCompany && rest.length > 0),
  };
}
