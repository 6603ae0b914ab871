/*
 * Drives `PackForm` as a user would, by typing into labelled fields and clicking the submit
 * button, and checks what reaches `onSubmit`, which error is shown and where the focus goes. The
 * cases cover the order of errors, password visibility, locking during a pending submit, a
 * disabled form and the cleaning of pasted codes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { shownToasts } from '../dialogs/Toast';
import { PackForm } from './PackForm';

const type = (label: string, value: string) =>
  fireEvent.input(screen.getByLabelText(label), { target: { value } });
const send = () => fireEvent.click(screen.getByRole('button', { name: '登录' }));

const account = {
  name: 'loginBy',
  text: '手机号',
  rules: [{ required: true, message: '账号不能为空' }],
} as const;
const password = {
  name: 'password',
  text: '密码',
  secureTextEntry: true,
  rules: [{ required: true }],
  errorTip: '密码不能为空',
} as const;
/**
 * Has neither a rule message nor an `errorTip`, so its failure shows the form's default text.
 */
const untold = { name: 'code', text: '验证码', rules: [{ pattern: /^\d+$/ }] } as const;

test('a submit tells only of the first wrong field of the list and goes there', () => {
  const onSubmit = vi.fn();
  // A row without a field, which the search for the first wrong field has to skip.
  const free = { type: 'component', component: null } as const;
  const props = { submitText: '登录', onSubmit };
  const { rerender } = render(<PackForm {...props} packInputArray={[password, untold]} />);
  // The account field mounts last, but is first in the list.
  rerender(<PackForm {...props} packInputArray={[account, free, password, untold]} />);
  // Each round submits, expects the error of the first field still wrong, then fills that field so
  // that the next round gets one further. The last round types "abc" again, which leaves the code
  // wrong until "12" replaces it.
  for (const [label, value, told] of [
    ['手机号', '', '账号不能为空'],
    ['密码', '', '密码不能为空'],
    ['验证码', 'abc', '请输入正确格式'],
  ] as const) {
    type('验证码', 'abc');
    send();
    expect(shownToasts().plain).toBe(told);
    expect(document.activeElement).toBe(screen.getByLabelText(label));
    type(label, value || '13800138000');
  }
  type('验证码', '12');
  expect(onSubmit).not.toHaveBeenCalled();
  send();
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({
    loginBy: '13800138000',
    password: '13800138000',
    code: '12',
  });
});

test('a password is hidden from the first character and shown on demand', () => {
  render(<PackForm packInputArray={[password]} onSubmit={() => {}} />);
  type('密码', 'secret');
  const field = screen.getByLabelText<HTMLInputElement>('密码');
  expect(field.type).toBe('password');
  fireEvent.click(screen.getByRole('button', { name: '显示密码' }));
  expect(field.type).toBe('text');
});

test('while an answer is awaited nothing is sent twice and the fields keep what was sent, until it fails', async () => {
  // Replaced by the promise's `reject` once `onSubmit` runs, so the test decides when the answer
  // fails.
  let fail = (_reason: Error) => {};
  const onSubmit = vi.fn(() => new Promise((_done, reject) => (fail = reject)));
  render(<PackForm submitText="登录" packInputArray={[{ name: 'a', text: '甲' }]} onSubmit={onSubmit} />);
  send();
  // The first click has already made the form busy, so this one returns early.
  send();
  expect(onSubmit).toHaveBeenCalledTimes(1);
  const isLocked = () => !!screen.getByLabelText('甲').closest('[inert]');
  // The lock is set in a microtask after the submit, and this lets it run.
  await act(async () => {});
  expect(isLocked()).toBe(true);
  // A rejection unlocks the form just as a success would, so the values can be sent again.
  await act(async () => fail(new Error('refused')));
  expect(isLocked()).toBe(false);
  send();
  expect(onSubmit).toHaveBeenCalledTimes(2);
});

test('a form marked as empty is sent neither by its button nor by Enter', () => {
  const onSubmit = vi.fn();
  render(
    <PackForm
      isEmptyType
      submitText="登录"
      packInputArray={[{ name: 'a', text: '甲' }]}
      onSubmit={onSubmit}
    />,
  );
  send();
  // Enter in the last field leads to the same submit handler as the button, which stops at
  // `isEmptyType`.
  fireEvent.keyDown(screen.getByLabelText('甲'), { key: 'Enter' });
  expect(onSubmit).not.toHaveBeenCalled();
});

test('a code counts without the spaces that it was pasted with', () => {
  const onSubmit = vi.fn();
  const account = {
    name: 'account',
    text: '银行账号',
    content: 'characters',
    rules: [{ pattern: /^\d{12}$/ }],
  } as const;
  render(<PackForm submitText="登录" onSubmit={onSubmit} packInputArray={[account]} />);
  // Invisible direction marks enclose the pasted number. They and the spaces must be gone before
  // the pattern is checked, or the 12 digits wouldn't match.
  type('银行账号', '\u202D6222 0212 3456\u202C');
  send();
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({ account: '622202123456' });
});
