/*
 * Checks how the pressable control answers keys, nested clicks, modifier clicks and touches, by
 * firing DOM events and counting calls to mock handlers. The events are synthetic, so a key press
 * doesn't bring the click that a browser might add. Only the control's own handlers are counted.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Pressable } from './Pressable';
import type { PressableProps } from './pressable-props';

/**
 * The cast is needed because a partial of the props loses the pairing of `role` with `checked`.
 */
const draw = (props: Partial<PressableProps>) =>
  render(<Pressable {...({ role: 'link', name: '史记', ...props } as PressableProps)} />);

test.each([
  { role: 'link', checked: undefined, keys: ['Enter'] },
  { role: 'checkbox', checked: true, keys: ['Enter', ' '] },
  { role: 'tab', checked: undefined, keys: ['Enter', ' '] },
] as const)('the keys of a $role', ({ keys, ...props }) => {
  const onPress = vi.fn();
  draw({ ...props, onPress } as Partial<PressableProps>);
  // The mock is cleared before each key, so a key counts as heard only if it alone caused exactly
  // one call.
  const heard = [' ', 'Enter', 'a'].filter((key) => {
    onPress.mockClear();
    fireEvent.keyDown(screen.getByRole(props.role), { key });
    return onPress.mock.calls.length === 1;
  });
  expect(heard.toSorted()).toEqual([...keys].toSorted());
});

test('a press on the inner one is not one on the outer, even when the inner is off', () => {
  const [outer, inner] = [vi.fn(), vi.fn()];
  const card = (disabled: boolean) => (
    <Pressable role="link" name="史记" onPress={outer}>
      <Pressable role="button" name="加入购物车" disabled={disabled} onPress={inner} />
    </Pressable>
  );
  // The first click reaches the enabled inner button. After the rerender the second must reach
  // neither handler, so the inner count stays at 1.
  const { rerender } = render(card(false));
  fireEvent.click(screen.getByRole('button'));
  rerender(card(true));
  fireEvent.click(screen.getByRole('button'));
  expect(inner).toHaveBeenCalledTimes(1);
  expect(outer).not.toHaveBeenCalled();
});

test("a button in a link doesn't let the browser follow the link, even with a modifier key", () => {
  const open = vi.fn();
  render(
    <Pressable name="史记" link={{ href: '/items/1', open }}>
      <Pressable role="button" name="加入购物车" />
    </Pressable>,
  );
  // `fireEvent` returns false when a handler called `preventDefault`, which is what keeps a
  // browser from following the link.
  const isFollowed = fireEvent.click(screen.getByRole('button'), { ctrlKey: true });
  expect(isFollowed).toBe(false);
  expect(open).not.toHaveBeenCalled();
});

test('a long press is no press', () => {
  vi.useFakeTimers();
  const [onPress, onLongPress] = [vi.fn(), vi.fn()];
  draw({ onPress, onLongPress });
  const link = screen.getByRole('link');
  // Plays one touch. A finger that slipped gets no click, as when a browser takes the movement for
  // scrolling.
  const touch = (ms: number, slip = 0) => {
    fireEvent.touchStart(link, { touches: [{ clientX: 0, clientY: 0 }] });
    fireEvent.touchMove(link, { touches: [{ clientX: 0, clientY: slip }] });
    vi.advanceTimersByTime(ms);
    fireEvent.touchEnd(link);
    if (!slip) fireEvent.click(link);
  };
  // Only the first touch is a press. The second is held past the 500 ms limit, so its click is
  // swallowed, and the third moves 30 px, beyond the slop of 10, which cancels the hold.
  touch(100);
  touch(600);
  touch(600, 30);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(onLongPress).toHaveBeenCalledTimes(1);
  // A short touch counts again, so the earlier long press leaves nothing behind that would swallow
  // it.
  touch(100);
  expect(onPress).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
