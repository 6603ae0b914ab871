/** Taxpayer codes of invoices. */
export const taxNumRule = /^(?:[A-Z0-9]{15}|[A-Z0-9]{18}|[A-Z0-9]{20})$/;
export const mobileRule = /^(?:1[3-9]|9[28])\d{9}$/;

const symbols = '`\\\\·！…（）—《》？“：「」】【、￥!,@#$%^&*?_><~;:=\\[\\]{}()+/.|\\-';
/** 8 to 20 characters with a letter, a digit and a symbol among them, and nothing else. */
export const strongPasswordRule = new RegExp(
  `^(?=.*[A-Za-z])(?=.*\\d)(?=.*[${symbols}])[A-Za-z\\d${symbols}]{8,20}$`,
);

/** What a form calls for a field: nothing passes it, a message fails it. */
export type Validator = (
  rule: unknown,
  value: string | undefined,
  callback: (message?: string) => void,
) => void;

export const valiMaxLength =
  (length: number): Validator =>
  (_rule, value, callback) =>
    (value ?? '').length > length ? callback(`最多不能超过${length}字符`) : callback();
