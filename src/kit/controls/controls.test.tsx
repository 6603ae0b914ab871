/*
 * Checks small controls and a few helpers through what a user would see or press and through what
 * the handlers are told. Most tests render a component, fire events and compare the recorded
 * calls; those for dialog buttons, carousel pages and badges call a plain function instead. The
 * tables give one row per combination of props.
 */
import { useState } from 'react';
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { buttonLooks } from '../dialogs/ModalButtons';
import { badgeText } from '../marks/Badge';
import { DvaActivityIndicator } from '../marks/DvaActivityIndicator';
import { ShellContext, fallbackShell } from '../shell';
import { Accordion } from '../rows/Accordion';
import { carouselPages } from '../tabs/Carousel';
import { Checkbox } from './Checkbox';
import { ChoiceBox } from './ChoiceBox';
import { Rate } from './Rate';
import { Stepper } from './Stepper';
import { Tag } from './Tag';

// `told` records each report in order, so the test sees both the values and when nothing was
// reported.
test('a stepper keeps its amount in range while it is typed, pressed and left', () => {
  const told: number[] = [];
  // A parent that passes each reported value back, so the stepper is tested as a controlled one.
  function Cart() {
    const [amount, setAmount] = useState(2);
    const change = (value: number) => {
      told.push(value);
      setAmount(value);
    };
    return <Stepper min={2} max={30} value={amount} onChange={change} />;
  }
  render(<Cart />);
  const field = screen.getByRole<HTMLInputElement>('textbox');
  const type = (value: string) => fireEvent.input(field, { target: { value } });
  const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
  // At 2 the minus button is disabled, so only the plus press is reported, as 3.
  press('减少数量');
  press('增加数量');
  expect(told).toEqual([3]);
  // An emptied field stays empty and is not reported as 0.
  type('');
  expect([field.value, told.length]).toEqual(['', 1]);
  type('1');
  expect([field.value, told.length]).toEqual(['1', 1]);
  // 12 is in range and reported as it is; 120 is cut to 30 in both the field and the report.
  type('12');
  type('120');
  expect([field.value, told]).toEqual(['30', [3, 12, 30]]);
  // 1 is below the `min` of 2, so it is held back until the blur raises it to 2.
  type('1');
  fireEvent.blur(field);
  expect([field.value, told.at(-1)]).toEqual(['2', 2]);
  // Leaving an empty field brings back the last count.
  type('');
  fireEvent.blur(field);
  expect([field.value, told.at(-1)]).toEqual(['2', 2]);
});

// The score leaves a fraction of 0.456, which is rounded to 0.46; with the default star size of 20
// the overlay is 9.2 wide.
test('a score with a fraction fills part of the next star', () => {
  const { container } = render(<Rate activedStars={3.456} disabled />);
  const overlay = [...container.querySelectorAll<HTMLElement>('[style*="width"]')];
  expect(overlay.map(({ style }) => style.width)).toEqual(['9.2px']);
  // Five stars of the row plus the one inside the overlay.
  expect(container.querySelectorAll('svg')).toHaveLength(6);
});

// Stars count from 1, so the last of ten reports 10. The score of 0 also shows that a press does
// not need a star to be checked first.
test('a rating has as many stars as it is given', () => {
  const selectedStar = vi.fn();
  render(<Rate maxStars={10} activedStars={0} selectedStar={selectedStar} />);
  fireEvent.click(screen.getAllByRole('radio').at(-1)!);
  expect(selectedStar.mock.calls).toEqual([[10]]);
});

// `atFirst` lists the reports after mounting and `pressed` those of one tap. The box stays as
// given, so an unchecked box with `select` reports true both times.
test.each([
  { given: { checked: false }, atFirst: [], pressed: [true] },
  { given: { checked: true }, atFirst: [], pressed: [] },
  { given: { checked: true, cancel: true }, atFirst: [], pressed: [false] },
  { given: { checked: false, select: true }, atFirst: [true], pressed: [true] },
  { given: { checked: false, select: true, disabled: true }, atFirst: [], pressed: [] },
])('a choice box with $given', ({ given, atFirst, pressed }) => {
  const told: boolean[] = [];
  const box = () => (
    <ChoiceBox name="精装" {...given} onChoose={(checked) => told.push(checked)}>
      精装
    </ChoiceBox>
  );
  // The second render shows that `select` presses once per mount and not once per render.
  render(box()).rerender(box());
  // `splice(0)` also empties the list, so the last check sees only the tap.
  expect(told.splice(0)).toEqual(atFirst);
  fireEvent.click(screen.getByText('精装'));
  expect(told).toEqual(pressed);
});

// No `selected` is passed, so the tag has to keep the state itself. The second lookup finds
// nothing unless the first tap has checked the tag.
test('a tag is switched by each tap', () => {
  const onChange = vi.fn();
  render(<Tag onChange={onChange}>科幻</Tag>);
  fireEvent.click(screen.getByRole('checkbox', { checked: false }));
  fireEvent.click(screen.getByRole('checkbox', { checked: true }));
  expect(onChange.mock.calls).toEqual([[true], [false]]);
});

test('a box without a change handler is only drawn', () => {
  const onChange = vi.fn();
  render(
    <>
      <Checkbox checked />
      <Checkbox onChange={onChange}>同意</Checkbox>
      <Checkbox disabled onChange={onChange}>
        不可选
      </Checkbox>
    </>,
  );
  // Three boxes are rendered, but the one without `onChange` has no checkbox role.
  expect(screen.getAllByRole('checkbox')).toHaveLength(2);
  // The disabled box is clicked first; the single call expected below can then only come from the
  // other box.
  fireEvent.click(screen.getByRole('checkbox', { name: '不可选' }));
  fireEvent.click(screen.getByRole('checkbox', { name: '同意' }));
  expect(onChange.mock.calls).toEqual([[true]]);
  // The box has no `checked` prop, so the tick it shows now is its own state.
  expect(screen.getByRole('checkbox', { name: '同意', checked: true })).toBeTruthy();
});

// `keys` lists the open panels after each click, starting with "a" open. Without `accordion`, "b"
// joins "a" and then "a" closes. With it, opening one panel closes the other.
test.each([
  { accordion: false, keys: [['a', 'b'], ['b']] },
  { accordion: true, keys: [['b'], ['a']] },
])('panels, accordion $accordion', ({ accordion, keys }) => {
  const onChange = vi.fn();
  render(
    <Accordion defaultActiveKey="a" accordion={accordion} onChange={onChange}>
      <Accordion.Panel key="a" header="配送" />
      <Accordion.Panel key="b" header="退换" />
    </Accordion>,
  );
  fireEvent.click(screen.getByRole('button', { name: '退换' }));
  fireEvent.click(screen.getByRole('button', { name: '配送' }));
  // Each call is recorded as a list of arguments, hence the extra brackets around each list of
  // keys.
  expect(onChange.mock.calls).toEqual(keys.map((open) => [open]));
});

// A single button is primary, and in a pair the last one stands out. An explicit 'default' type on
// the first button changes the looks of both, while three buttons are all plain.
test.each([
  [[{ text: '好' }], ['primary']],
  [
    [{ text: '取消', type: 'default' }, { text: '好' }],
    ['secondary', 'confirm'],
  ],
  [
    [{ text: '取消' }, { text: '好' }],
    ['plain', 'primary'],
  ],
  [
    [{ text: '甲' }, { text: '乙' }, { text: '丙' }],
    ['plain', 'plain', 'plain'],
  ],
] as const)('dialog buttons %#', (buttons, looks) => expect(buttonLooks(buttons)).toEqual(looks));

// Going round puts a copy of the last page in front and of the first page behind, so three pages
// become five. A single page gets no copies.
test('pages of a carousel that goes round', () => {
  expect(carouselPages(3, true)).toEqual([2, 0, 1, 2, 0]);
  expect(carouselPages(3, false)).toEqual([0, 1, 2]);
  expect(carouselPages(1, true)).toEqual([0]);
});

// The cap itself is still shown in full. A number given as a string is capped like a number, while
// other text passes through.
test('counts are capped, words are not', () => {
  expect([badgeText(99, 99), badgeText('100', 99), badgeText('新品', 99)]).toEqual(['99', '99+', '新品']);
});

// The stepper uses the focus event for its own look, so this checks that the caller's handler is
// called too.
test('a stepper reports that its field has the focus', () => {
  const onFocus = vi.fn();
  render(<Stepper onFocus={onFocus} />);
  fireEvent.focus(screen.getByRole('textbox'));
  expect(onFocus).toHaveBeenCalledOnce();
});

/**
 * Reports `cart/load` as the one effect that is running. `includes` exists on strings and on
 * arrays, so a single name and a list need no separate branches.
 */
const useEffectState = (names: string | readonly string[]) => ({
  loading: names.includes('cart/load'),
  failure: undefined,
});

// The second row shows that a false `loadingCond` hides the indicator although the effect runs.
// The third shows that `effectNames` takes the place of `effectName` when both are given.
test.each([
  [{ effectName: 'cart/load' }, true],
  [{ effectName: 'cart/load', loadingCond: false }, false],
  [{ effectName: 'cart/load', effectNames: ['cart/add'] }, false],
  [{ effectNames: ['cart/add', 'cart/load'] }, true],
])('while cart/load runs, an indicator with %j shows: %s', (given, shows) => {
  render(
    <ShellContext value={{ ...fallbackShell, useEffectState }}>
      <DvaActivityIndicator toast={false} text="加载中" {...given} />
    </ShellContext>,
  );
  expect(!!screen.queryByText('加载中')).toBe(shows);
});
