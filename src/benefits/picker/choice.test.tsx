/*
 * Checks when `usePendingChoice` keeps a tick and when it returns to the applied choice.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { usePendingChoice } from './choice';

test('an unconfirmed tick outlives a redraw, but not a new choice of the owner nor a new opening', () => {
  const { result, rerender } = renderHook(({ id, isOpen }) => usePendingChoice([id, -1], isOpen), {
    initialProps: { id: 1, isOpen: true },
  });
  // Ticks the id 10 above the current one, then redraws: from 1 it ticks 11.
  const after = (...draws: { id: number; isOpen: boolean }[]) => {
    act(() => result.current[1]({ id: result.current[0][0] + 10 }));
    for (const props of draws) rerender(props);
    return result.current[0][0];
  };
  expect(after({ id: 1, isOpen: true })).toBe(11);
  expect(after({ id: 2, isOpen: true })).toBe(2);
  // Closing keeps 12, and opening again brings back 2.
  expect(after({ id: 2, isOpen: false }, { id: 2, isOpen: true })).toBe(2);
});
