import { strongPasswordRule } from '../../app/hub';
import type { Field } from '../forms/field';

export const passwordHint = '请使用字母、数字和字符三种组合，8-20个字符';
export const passwordsDiffer = '两次输入密码不一致，请重新输入';

/**
 * A field for a new password. No `maxLength`, which would silently truncate a pasted one; the rule rejects it
 * instead.
 */
export const newPassword = <Name extends string>(name: Name, text: string): Field<Name> => ({
  name,
  text,
  content: 'newPassword',
  secureTextEntry: true,
  errorTip: passwordHint,
  rules: [{ required: true }, { pattern: strongPasswordRule }],
});

export const repeatedPassword = <Name extends string>(name: Name, missing: string): Field<Name> => ({
  name,
  text: '再次输入',
  content: 'newPassword',
  secureTextEntry: true,
  rules: [{ required: true, message: missing }],
});
