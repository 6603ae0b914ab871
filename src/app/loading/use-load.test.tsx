/*
 * Drives `useLoad` with promises that the tests settle by hand, so that late answers and failed
 * reloads can be staged in a chosen order; `requests` holds them in the order in which the hook
 * started them.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useLoad } from './use-load';

function open() {
  const requests: { resolve(record: string): void; reject(failure: Error): void }[] = [];
  const fetch = () => new Promise<string>((resolve, reject) => requests.push({ resolve, reject }));
  return { requests, ...renderHook((key: string) => useLoad(fetch, { key }), { initialProps: 'a' }) };
}

it('never shows the record of a former key, not even a late one', async () => {
  const { requests, result, rerender } = open();
  await act(async () => requests[0]!.resolve('a'));
  rerender('b');
  expect(result.current).toMatchObject({ data: undefined, loading: true });
  rerender('c');
  await act(async () => requests[2]!.resolve('c'));
  // Request 1 was made for 'b'. The change to 'c' has already cleaned up its effect, so its answer
  // is dropped although it arrives last.
  await act(async () => requests[1]!.resolve('b'));
  expect(result.current).toMatchObject({ data: 'c', loading: false });
});

it('keeps the record when a reload fails', async () => {
  const { requests, result } = open();
  await act(async () => requests[0]!.resolve('a'));
  act(() => result.current.retry());
  const failure = new Error('no answer');
  await act(async () => requests[1]!.reject(failure));
  expect(result.current).toMatchObject({ data: 'a', failure, loading: false });
});
