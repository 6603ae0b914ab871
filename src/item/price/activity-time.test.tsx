import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { usePriceActivity } from './activity';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a price turns when its moment comes by the clock of the server, and not with every second', () => {
  const ahead = 5000;
  const store = createStore(() => ({ item: { clockLead: ahead } }));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const startAt = Date.now() + 60_000;
  const offer = {
    activity: { id: 1, code: 'simple', startAt, expiredAt: startAt + 60_000 },
    activityPrice: 1,
  };
  let draws = 0;
  const { result } = renderHook(
    () => {
      draws++;
      return usePriceActivity(offer)?.phase;
    },
    { wrapper },
  );
  const phases = [54_000, 2000, 59_000].map((time) => {
    const before = result.current;
    act(() => void vi.advanceTimersByTime(time));
    return [before, result.current];
  });
  expect(phases).toEqual([
    ['before', 'before'],
    ['before', 'on'],
    ['on', undefined],
  ]);
  expect(draws).toBe(3);
});
