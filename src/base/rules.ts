/** Taxpayer codes of invoices. */
export const taxNumRule = /^(?:[A-Z0-9]{15}|[A-Z0-9]{18}|[A-Z0-9]{20})$/;
export const mobileRule = /^(?:1[3-9]|9[28])\d{9}$/;
/** A landline number with its area code. */
export const phoneRule = /^0?\d{2,3}[- ]?\d{7,8}$/;
/** A landline or a mobile number. */
export const telephoneRule = /^(?:0?\d{2,3}[- ]?\d{7,8}|(?:1[3-9]|9[28])\d{9})$/;

/** Spaces, and the invisible marks that iPhone contacts put around a number. */
const invisible = /[\s\u00AD\u200B-\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/g;
const FULL_WIDTH_OFFSET = 0xfee0;

/** A code or number as it was typed or pasted, without spaces and in half-width digits. */
export const withoutSpaces = (text: string) =>
  text
    .replace(invisible, '')
    .replace(/[０-９＋]/g, (one) => String.fromCharCode(one.charCodeAt(0) - FULL_WIDTH_OFFSET));

/**
 * A mobile number, which keyboards and contacts offer as "+86 138-0013-8000", as its 11 digits. Any other text, such as
 * a landline number or a user name, only loses its spaces.
 */
export function plainNumber(text: string): string {
  const number = withoutSpaces(text);
  const digits = number.replace(/[-‐-―－()（）]/g, '');
  return /^(?:(?:\+|00)?86)?([19]\d{10})$/.exec(digits)?.[1] ?? number;
}

/** Yuan with at most two decimals. */
export const priceRule = /^(?:0|[1-9]\d*)(?:\.\d{0,2})?$/;

export const passwordRule = /^\w{6,16}$/;
const symbols = '`\\\\·！…（）—《》？“：「」】【、￥!,@#$%^&*?_><~;:=\\[\\]{}()+/.|\\-';
/** 8 to 20 characters with a letter, a digit and a symbol among them, and nothing else. */
export const strongPasswordRule = new RegExp(
  `^(?=.*[A-Za-z])(?=.*\\d)(?=.*[${symbols}])[A-Za-z\\d${symbols}]{8,20}$`,
);

/** A form field's validator. It calls `callback` with an error message, or with nothing if the value is valid. */
export type Validator = (
  rule: unknown,
  value: string | undefined,
  callback: (message?: string) => void,
) => void;

const failing =
  (fails: (value: string) => boolean, message: string): Validator =>
  (_rule, value, callback) =>
    fails(value ?? '') ? callback(message) : callback();

export const valiMaxLength = (length: number) =>
  failing((value) => value.length > length, `最多不能超过${length}字符`);

export const validators = {
  valiMaxLength,
  valiRepeat: (other?: string) => failing((value) => value !== '' && value === other, '两次输入不能一致'),
  valiNotRepeat: (other?: string) => failing((value) => value !== (other ?? ''), '两次输入不一致'),
  rules: { INT: /^\d*$/ },
};
