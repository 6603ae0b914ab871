/*
 * Turns a saved invoice title into form values and form values back into a title. `companyOf`
 * gives the starting values, `companyFields` builds the inputs with their rules, and
 * `companyTitle` or `vatTitle` shapes the result. The form keeps the name under `company` while a
 * title keeps it under `title`, so these functions translate between the two.
 */
import type { InvoiceExtra, InvoiceTitle } from '../../accounts/user-data/records';
import { taxNumRule, valiMaxLength } from '../../app/hub';
import type { PackInputField } from '../../kit';
import { KIND, TITLE_TYPE } from './particulars';

export type CompanyField =
  | 'company'
  | 'taxpayerCode'
  | 'regAddress'
  | 'regPhone'
  | 'regBankName'
  | 'regBankAccount';
export type Company = Partial<Record<CompanyField, string>>;

const fields: readonly PackInputField<CompanyField>[] = [
  {
    name: 'company',
    text: '公司抬头',
    rules: [{ validator: valiMaxLength(80) }],
    errorTip: '请输入正确的公司抬头(不超80个字符)',
  },
  {
    name: 'taxpayerCode',
    text: '纳税人识别号',
    content: 'characters',
    rules: [{ pattern: taxNumRule }],
    errorTip: '请输入15或者18或者20位大写字母、数字组成的纳税人识别号',
  },
  {
    name: 'regAddress',
    text: '注册地址',
    rules: [{ pattern: /^[\s\S]{5,50}$/ }],
    errorTip: '注册地址为5-50个字符',
  },
  {
    name: 'regPhone',
    text: '注册电话',
    content: 'characters',
    maxLength: 20,
    rules: [{ pattern: /^[\d-]{0,20}$/ }],
    errorTip: '请填写正确的电话号码,固定电话以-分隔',
  },
  {
    name: 'regBankName',
    text: '开户银行',
    rules: [
      { validator: valiMaxLength(30), message: '开户银行不能超过30个字' },
      { pattern: /[\u4E00-\u9FA5]/, message: '开户银行必须包含汉字' },
    ],
  },
  {
    name: 'regBankAccount',
    text: '银行账号',
    content: 'characters',
    rules: [{ pattern: /^[\dA-Za-z]{12,30}$/ }],
    errorTip: '银行账号12-30位',
  },
];

/** A VAT title needs all of them, an ordinary one only the company's name. */
export const companyFields = (isVat: boolean, values: Company): PackInputField<CompanyField>[] =>
  fields.map((field) => {
    const required = isVat || field.name === 'company';
    // The shared entry is copied, not changed, and the required rule goes before the field's own
    // rules. An entry in `fields` without `rules` would throw here, because undefined can't be
    // spread into an array.
    return {
      ...field,
      value: values[field.name] ?? '',
      hasRequiredMark: required,
      hasOptionalMark: !required,
      rules: [{ required, message: `${field.text}不能为空` }, ...field.rules!],
    };
  });

/** The initial company values for editing. A personal title's text is not used as a company name. */
export function companyOf(invoice?: InvoiceTitle): Company {
  // The person type counts only outside VAT. Kind 2 with type 1 gives an empty form, while kind 3
  // with type 1 still gives the six values.
  if (!invoice || (invoice.invoiceKind !== KIND.tax && invoice.invoiceType === TITLE_TYPE.person)) return {};
  const { title, taxpayerCode, regAddress, regPhone, regBankName, regBankAccount } = invoice;
  return { company: title, taxpayerCode, regAddress, regPhone, regBankName, regBankAccount };
}

export const personalTitle = { invoiceKind: KIND.electronic, invoiceType: TITLE_TYPE.person, title: '个人' };

export const companyTitle = (values: Company) => ({
  ...values,
  invoiceKind: KIND.electronic,
  invoiceType: TITLE_TYPE.company,
  title: values.company,
});

/**
 * Takes `company` out of the rest, so the name goes on only as `title`. Unlike `companyTitle`, it
 * sets no `invoiceType`.
 */
export const vatTitle = ({ company, ...registration }: Company, invoiceExtra: InvoiceExtra) => ({
  ...registration,
  invoiceKind: KIND.tax,
  title: company,
  invoiceExtra,
});

const MAX_ADDRESS_LENGTH = 256;

/**
 * The five parts are measured together, without separators. A missing part adds nothing, since
 * `join` turns null and undefined into empty text. Exactly 256 characters still fit.
 */
export const isAddressTooLong = ({ province, city, region, street, addressDetail }: InvoiceExtra) =>
  [province, city, region, street, addressDetail].join('').length > MAX_ADDRESS_LENGTH;
