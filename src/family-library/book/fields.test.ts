/*
 * Checks which complaint comes up first for a book, by giving the fields of the detail form the
 * rules derived for that book and validating once. Each case overrides parts of a book that is
 * otherwise valid.
 */
import { expect, test } from 'vitest';
import { createForm } from '../../kit';
import type { FavoriteBook } from '../records';
import { detailFormConfig, rulesOf } from './fields';

const book = { id: 1, cover: '/a.png', bookName: '野草' };

test.each<[Partial<FavoriteBook>, string | undefined]>([
  [{ cover: '', bookName: '' }, '请选择封面'],
  [{ bookName: ' ' }, '请填写书名'],
  [{ bookName: '书'.repeat(256) }, undefined],
  [{ bookName: '书'.repeat(257) }, '书名不超过256字符'],
  [{ isbn: '9'.repeat(14) }, 'ISBN不超过13字符'],
  [{ itemId: 9, publisher: '社'.repeat(21) }, undefined],
  [{ itemId: 9, bookLocation: '架'.repeat(21) }, '藏书位置不超过20字符'],
])('the first complaint about book %#', (fields, complaint) => {
  // An `itemId` also reaches `rulesOf`: it lifts the publisher's limit, but not that of the
  // editable `bookLocation`.
  const values = { ...book, ...fields };
  const form = createForm();
  for (const config of detailFormConfig.flat())
    form.getFieldProps(config.key, {
      initialValue: values[config.key] as string,
      rules: rulesOf(config, values),
    });
  expect(form.validateFields()[0]?.messages[0]).toBe(complaint);
});
