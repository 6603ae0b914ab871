/*
 * Checks the countdown's text and the mounted `Timer` with fake timers, which also replace `Date`,
 * so that ticks and clock move together unless a test moves the clock alone.
 */
import { act, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Timer, countdownText } from './Timer';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());
const wait = (seconds: number) => act(async () => vi.advanceTimersByTime(seconds * 1000));
/**
 * Null when there is no timer on the page, and an empty string before the first tick, when it
 * holds only a blank.
 */
const text = () => screen.queryByRole('timer')?.textContent?.trim() ?? null;

it.each([
  [2 * 86400 + 3 * 3600 + 4 * 60 + 5, '02天03时04分05秒'],
  [12 * 86400, '12天00时00分00秒'],
  [3598, '00时59分58秒'],
  [1.5, '00时00分01秒'],
])('%d seconds read %s', (seconds, expected) => expect(countdownText(seconds)).toBe(expected));

// At 3 seconds the text is gone, but `onCancel` comes with the next tick, when the count falls
// below 0. A new distance after that doesn't start it again.
it('counts to its end, tells it once and stays away', async () => {
  const onCancel = vi.fn();
  const { rerender } = render(<Timer distance={3} preText="将于" backText="后关闭" onCancel={onCancel} />);
  expect(text()).toBe('');
  await wait(1);
  expect(text()).toBe('将于00时00分02秒后关闭');
  await wait(2);
  expect([text(), onCancel.mock.calls.length]).toEqual([null, 0]);
  await wait(3);
  rerender(<Timer distance={9} onCancel={onCancel} />);
  await wait(2);
  expect([text(), onCancel.mock.calls.length]).toEqual([null, 1]);
});

// The clock jumps without a tick: 1 + 50 + 1 = 52 seconds have passed, so 48 are left.
it('counts by the clock, also when the ticks stay out', async () => {
  render(<Timer distance={100} />);
  await wait(1);
  vi.setSystemTime(Date.now() + 50_000);
  await wait(1);
  expect(text()).toBe('00时00分48秒');
});

it('starts again from a new time', async () => {
  const { rerender } = render(<Timer distance={5} />);
  await wait(2);
  rerender(<Timer distance={60} />);
  await wait(1);
  expect(text()).toBe('00时00分59秒');
});
