/*
 * Drives the countdown with fake timers, moving clock and timers apart to imitate sleep.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { useResendTimer } from './use-resend-timer';

test('counts a minute by the clock, tells of its end once, and not after a reset', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const onEnd = vi.fn<() => void>();
  const { result } = renderHook(() => useResendTimer(onEnd));
  const wait = (seconds: number) => act(() => void vi.advanceTimersByTime(seconds * 1000));

  act(() => result.current.start());
  // The phone sleeps: the clock goes on, the timers don't.
  vi.setSystemTime(Date.now() + 49_500);
  // Now 50.5 of the 60 seconds are over; the 9.5 left are rounded up to 10.
  wait(1);
  expect(result.current.secondsLeft).toBe(10);
  // Runs past the deadline, where further ticks would call `onEnd` again if the interval weren't
  // cleared.
  wait(20);
  expect(result.current).toMatchObject({ secondsLeft: 0, wasSent: true });

  act(() => result.current.start());
  act(() => result.current.reset());
  wait(61);
  expect(result.current).toMatchObject({ secondsLeft: 0, wasSent: false });
  // The one call stems from the first countdown.
  expect(onEnd).toHaveBeenCalledOnce();
});
