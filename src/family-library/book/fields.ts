import { valiMaxLength } from '../../app/hub';
import type { Content, Rule } from '../../kit';
import type { BookFields, FavoriteBook } from '../records';

export type FieldKey = keyof BookFields;

export interface FieldConfig {
  key: FieldKey;
  name: string;
  /** Defaults to a single-line text field. */
  type?: 'flPostPicker' | 'date' | 'textArea';
  /** The error shown when the field is empty. Without it the field is optional. */
  requiredMsg?: string;
  maxLength?: number;
  content?: Content;
  placeholder?: string;
}

/** The form's fields, in groups. */
export const detailFormConfig: readonly (readonly FieldConfig[])[] = [
  [{ key: 'cover', name: '封面', type: 'flPostPicker', requiredMsg: '请选择封面' }],
  [
    { key: 'bookName', name: '书名', requiredMsg: '请填写书名', maxLength: 256 },
    { key: 'author', name: '作者', maxLength: 100 },
    { key: 'isbn', name: 'ISBN', maxLength: 13, content: 'isbn' },
    { key: 'publisher', name: '出版社', maxLength: 20 },
    { key: 'publishAt', name: '出版时间', type: 'date' },
  ],
  [
    { key: 'bookLocation', name: '藏书位置', maxLength: 20, placeholder: '填入家中藏书位置，如：书架第一层' },
    {
      key: 'bookDesc',
      name: '我的简述',
      type: 'textArea',
      maxLength: 1000,
      placeholder: '请为您的藏书编辑一段简介吧',
    },
  ],
];

/** For a book from the shop, only the owner's notes are editable: fields not listed here are read-only. */
const EDIT_ITEM_STATIC_MAP: Partial<Record<FieldKey, boolean>> = { bookDesc: false, bookLocation: false };

export const isStatic = (key: FieldKey, book?: FavoriteBook) =>
  !!book?.itemId && (EDIT_ITEM_STATIC_MAP[key] ?? true);

/** A read-only field has no rules, since the user couldn't fix a violation. */
export function rulesOf({ key, name, requiredMsg, maxLength }: FieldConfig, book?: FavoriteBook) {
  const rules: Rule[] = [];
  if (isStatic(key, book)) return rules;
  if (maxLength)
    rules.push({ validator: valiMaxLength(maxLength), message: `${name}不超过${maxLength}字符` });
  if (requiredMsg) rules.push({ required: true, transform: (text) => text.trim(), message: requiredMsg });
  return rules;
}

/** A missing value and an empty one are the same. */
export const isUnchanged = (book: BookFields, values: BookFields) =>
  detailFormConfig.flat().every(({ key }) => (book[key] ?? '') === (values[key] ?? ''));
