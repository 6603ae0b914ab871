/*
 * Tests the form logic without rendering anything. `checkRules` is run on single values, then a
 * store from `createForm` is driven through the handlers that a control would call. The later
 * tests depend on the order of their steps, because a field remembers whether it was edited,
 * validated or removed.
 */
import { expect, test } from 'vitest';
import { valiMaxLength } from '../../base/rules';
import { checkRules, createForm } from './form';
import type { Rule } from './form';

/**
 * Two blanks don't count as empty, so `checkRules` does call this; the result '' then breaks
 * `required`.
 */
const trim = (text: string) => text.trim();

// The pattern with the `g` flag is there because such a pattern keeps a position between `test`
// calls; `search` ignores it. The last row proves that checking goes on after the first failure.
test.each<[string, string | undefined, Rule[], string[]]>([
  ['an empty required field', undefined, [{ required: true, message: '必填' }], ['必填']],
  ['blanks only, trimmed', '  ', [{ required: true, transform: trim, message: '必填' }], ['必填']],
  ['a format on an empty field', '', [{ pattern: /^\d+$/, message: '数字' }], []],
  ['a wrong format', '12a', [{ pattern: /^\d+$/g, message: '数字' }], ['数字']],
  ['no pattern at all', 'a', [{ pattern: null }], []],
  ['a validator in its own words', '123456', [{ validator: valiMaxLength(5) }], ['最多不能超过5字符']],
  ['a validator in the rule’s words', '123456', [{ validator: valiMaxLength(5), message: '太长' }], ['太长']],
  ['a failure without words', 'x', [{ required: true }, { pattern: /y/ }], ['']],
  [
    'several failures',
    '',
    [
      { required: true, message: '一' },
      { required: true, message: '二' },
    ],
    ['一', '二'],
  ],
])('%s', (_name, value, rules, messages) => {
  expect(checkRules(value, rules)).toEqual(messages);
});

test('a field is told to be wrong once it was left filled or sent, and then with every edit', () => {
  const form = createForm();
  const digits = { rules: [{ required: true, pattern: /^\d+$/, message: '数字' }] };
  // The handlers write to the stored field, so one set of props serves the whole test. Its `value`
  // is only a snapshot.
  const field = form.getFieldProps('code', digits);
  // Leaving the empty field doesn't mark it as checked, which is why the wrong 'a' typed next
  // shows no error yet.
  field.onBlur();
  field.onChange('a');
  expect(form.getFieldError('code')).toEqual([]);
  field.onBlur();
  expect(form.getFieldError('code')).toEqual(['数字']);
  field.onChange('1');
  expect(form.getFieldError('code')).toEqual([]);
  field.onChange('');
  expect(form.getFieldError('code')).toEqual(['数字']);
  // The reset also clears the checked mark, so the empty field is silent again until
  // `validateFields` sets it.
  form.resetFields();
  expect(form.getFieldError('code')).toEqual([]);
  expect(form.validateFields()).toEqual([{ name: 'code', messages: ['数字'] }]);
});

test('an untouched field shows a late initial value, a typed one keeps its text', () => {
  const form = createForm();
  form.getFieldProps('name');
  // An edit to '' still counts as an edit, so the initial value given later is ignored.
  form.getFieldProps('author').onChange('');
  form.getFieldProps('name', { initialValue: '彷徨' });
  form.getFieldProps('author', { initialValue: '鲁迅' });
  expect(form.getFieldsValue()).toEqual({ name: '彷徨', author: '' });
});

test('a field whose control has gone neither blocks the form nor comes back filled', () => {
  const form = createForm();
  const needed = { rules: [{ required: true }] };
  form.getFieldProps('captcha', needed).onChange('ab12');
  const end = form.keepField('captcha');
  form.getFieldProps('captcha').onChange('');
  // Running the cleanup marks the field as gone, which leaves it out of both validation and
  // values.
  end();
  expect(form.validateFields()).toEqual([]);
  expect(form.getFieldsValue()).toEqual({});
  // Asking for a gone name registers a fresh field, so nothing typed earlier returns.
  expect(form.getFieldProps('captcha', needed).value).toBeUndefined();
});
