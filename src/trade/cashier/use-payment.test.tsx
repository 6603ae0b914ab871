/*
 * Drives `usePayment` through a fake native pay module whose promises the tests settle by hand.
 * With fake timers, a pay app can stay silent past the time limit and still answer later.
 */
import { act, renderHook } from '@testing-library/react';
import { NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { usePayment } from './use-payment';

/**
 * One entry for each launch of a pay app, in order, so its length tells how many taps got through.
 */
const started: { succeed(value?: unknown): void; fail(): void }[] = [];
beforeEach(() => {
  vi.useFakeTimers();
  started.length = 0;
  NativeModules.RNPayBridgeModule = {
    Pay: () => new Promise((succeed, fail) => started.push({ succeed, fail })),
  };
  // Vitest runs the returned function as cleanup after each test.
  return () => {
    delete NativeModules.RNPayBridgeModule;
    vi.useRealTimers();
  };
});

function cashier() {
  const toPayResult = vi.fn();
  const { result } = renderHook(() =>
    usePayment(async () => ({ sign: '', toPayResult, openPayPage() {} }), vi.fn()),
  );
  return { result, toPayResult, tap: () => act(async () => result.current.pay('alipay-app')) };
}

test.each([
  ['back in front', () => document.dispatchEvent(new Event('visibilitychange'))],
  ['after a while', () => vi.advanceTimersByTime(5000)],
])('the cashier works again when a pay app is silent: %s', async (_name, goOn) => {
  const { result, tap, toPayResult } = cashier();
  await tap();
  await tap();
  // The second tap is dropped while the first still waits for its app, yet `isApplying` is already
  // false because `apply` has resolved.
  expect([started.length, result.current.isApplying]).toEqual([1, false]);
  await act(async () => void goOn());
  await tap();
  await tap();
  expect(started).toHaveLength(2);
  // A late success of the first attempt still counts, although a second one has started.
  await act(async () => started[0]!.succeed());
  expect(toPayResult).toHaveBeenCalledOnce();
});

test('only the failure of the last attempt leads to the result', async () => {
  const { tap, toPayResult } = cashier();
  await tap();
  await act(() => vi.advanceTimersByTimeAsync(5000));
  await tap();
  await act(async () => started[0]!.fail());
  expect(toPayResult).not.toHaveBeenCalled();
  await act(async () => started[1]!.fail());
  expect(toPayResult).toHaveBeenCalledOnce();
});
