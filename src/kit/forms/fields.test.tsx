/*
 * Renders form fields into a DOM, finds their controls by role or visible text, works them with
 * events and checks what they show and hand on. The tables spread a row's props over a field, so
 * every row is a test with a render of its own. Date fields are rendered inside `KitHost`, the
 * other fields stand alone. Fields drawn by their owner get a mock as renderer, whose recorded
 * calls reveal the props it was given.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { KitHost } from '../host/KitHost';
import { ControlledBtnGroup } from './ControlledBtnGroup';
import { ControlledDatePicker } from './ControlledDatePicker';
import { ControlledImagePicker } from './ControlledImagePicker';
import { ControlledTextInput } from './ControlledTextInput';
import type { Content } from './content';

/**
 * `getByRole` throws unless exactly one button has this accessible name, so a press also checks
 * how the button is called.
 */
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

// The limit counts kept characters, not pasted ones. The third row has 17 without its spaces and
// loses only the final 9; the phone row drops 86 and keeps all 11 digits after it.
test.each<[Content, number | undefined, string, string]>([
  ['phone', 11, '\u202D+86 138 0013 8000\u202C', '13800138000'],
  ['messageCode', 6, '123 456', '123456'],
  ['characters', 16, 'ABCD EFGH 1234 5678 9', 'ABCDEFGH12345678'],
  ['isbn', undefined, 'ISBN：978-7-02-000220-7', '9787020002207'],
  ['isbn', 13, '7 02 000220 X', '702000220X'],
  ['digits', undefined, '978‑7‑02‑000220‑7', '9787020002207'],
  // The unfinished word of a Chinese keyboard.
  ['characters', 16, 'ni hao', 'ni hao'],
  ['text', undefined, '天 地', '天 地'],
])('a field for %s of at most %s characters turns "%s" into "%s"', (content, maxLength, pasted, kept) => {
  const onChange = vi.fn();
  render(<ControlledTextInput name="号码" {...{ content, maxLength, onChange }} />);
  // An input without the attribute reports a `maxLength` of -1, which the check below accepts as
  // no limit.
  const input = screen.getByRole<HTMLInputElement>('textbox');
  // Whatever exceeds it is lost before the app sees it.
  expect(input.maxLength === -1 || input.maxLength >= pasted.length).toBe(true);
  // Setting the value from a script bypasses the browser's own cut at `maxLength`, so this line
  // alone wouldn't notice an attribute that is too small.
  fireEvent.change(input, { target: { value: pasted } });
  expect(onChange).toHaveBeenLastCalledWith(kept);
});

// Months count from 0 in `Date`, so `new Date(2024, 2, 5, 12)` is noon on 5 March, local time.
test.each([
  [undefined, '2024-3-5', '2024-03-05'],
  [undefined, new Date(2024, 2, 5, 12).getTime(), '2024-03-05'],
  ['YYYY年MM月DD日', '2024-03-05 10:00:00', '2024年03月05日'],
  ['YYYY年MM月DD日', '2024年03月05日', '2024年03月05日'],
  ['YYYYMMDD', '20240305', '20240305'],
  ['YYYY.MM', '2024.03', '2024.03'],
])('a date field in the format %s shows %s as %s, and hands that on', (format, value, written) => {
  const onChange = vi.fn();
  render(<ControlledDatePicker name="日期" {...{ format, value, onChange }} />, { wrapper: KitHost });
  // The button's name contains the formatted date, so finding it proves what the field shows.
  press(`日期：${written}`);
  press('确定');
  // Comparing all calls proves that confirming reports once, with the text as the only argument.
  expect(onChange.mock.calls).toEqual([[written]]);
});

// The rows differ in whether the `value` key exists: spreading `{ value: undefined }` still passes
// the prop, spreading `{}` doesn't.
test.each([
  ['keeps its own choice without a value', {}, true],
  ['stays empty while its form says so', { value: undefined }, false],
])('a button group %s', (_case, given, isChosen) => {
  render(<ControlledBtnGroup name="类型" data={[{ id: 1, text: '物流' }]} {...given} />);
  fireEvent.click(screen.getByRole('radio'));
  expect(screen.getByRole('radio', { checked: isChosen })).toBeTruthy();
});

// The names are compared in order. The last row shows that an explicit `showTrash` keeps the
// delete button even when `readOnly` is set.
test.each([
  [{}, ['更换图片', '删除图片']],
  [{ showTrash: false }, ['更换图片']],
  [{ readOnly: true }, []],
  [{ readOnly: true, showTrash: true }, ['删除图片']],
])('a picture field with %o offers %o', (given, offered) => {
  render(<ControlledImagePicker value="https://a.cn/1.jpg" {...given} />);
  expect(screen.queryAllByRole('button').map((button) => button.getAttribute('aria-label'))).toEqual(offered);
});

test('a picture field drawn by its owner keeps what was uploaded', () => {
  const draw = vi.fn(({ value }: { value?: string | null; handleAfterUpload(url: string): void }) => value);
  const { container } = render(<ControlledImagePicker render={draw} />);
  // The upload is reported outside of any DOM event, so `act` is needed to have the new state
  // rendered before the text is read.
  act(() => draw.mock.lastCall![0].handleAfterUpload('/cover.jpg'));
  expect(container.textContent).toBe('/cover.jpg');
});

test('a date field drawn by its owner is told its text and whether the wheels are open', () => {
  const redender = vi.fn(({ showText }: { showText: string }) => showText);
  render(<ControlledDatePicker name="日期" value="2024-3-5" onChange={() => {}} redender={redender} />, {
    wrapper: KitHost,
  });
  fireEvent.click(screen.getByText('2024-03-05'));
  // The renderer gets both forms of the date: `showText` is padded to 2024-03-05, `value` stays as
  // the owner passed it.
  expect(redender).toHaveBeenLastCalledWith({ visible: true, showText: '2024-03-05', value: '2024-3-5' });
});

// A shown size of 300 by 200 is expected to be requested at twice each side, 600 by 400.
test.each([
  [{ imageShowSize: [300, 200] }, 'w_600,h_400'],
  [{ imageProps: { extraOptions: { resizeM: 'fill' } } }, 'm_fill'],
] as const)('a picture field with %j requests %s', (given, part) => {
  const { container } = render(
    <ControlledImagePicker.Multi value={['https://a.cn/1.jpg']} onChange={() => {}} {...given} />,
  );
  expect(container.querySelector('img')!.src).toContain(part);
});
