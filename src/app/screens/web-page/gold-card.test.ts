import { afterEach, expect, test, vi } from 'vitest';
import { pollingRequest } from './gold-card';

afterEach(() => void vi.useRealTimers());

const fail = () => {
  throw new Error('broken');
};

test.each<[string, () => unknown, (stop: () => void) => void, number[], number]>([
  ['after five calls', () => 1, () => {}, [2, 4, 6, 8, 10], 0],
  ['after five calls, answered or not', () => new Promise(() => {}), () => {}, [2, 4, 6, 8, 10], 0],
  ['when it is stopped', () => 1, (stop) => stop(), [2], 0],
  ['when a call fails', fail, () => {}, [2], 1],
  ['when the handler of a result fails', () => 1, fail, [2], 1],
])('polling ends %s', async (_name, answer, onResult, seconds, errors) => {
  vi.useFakeTimers({ now: 0 });
  const calls: number[] = [];
  const request = async (unit: number) => {
    calls.push(Date.now() / unit);
    return answer();
  };
  const onError = vi.fn();
  pollingRequest(request, 1000, undefined, undefined, (_, stop) => onResult(stop), onError);
  await vi.advanceTimersByTimeAsync(12_000);
  expect([calls, onError.mock.calls.length, vi.getTimerCount()]).toEqual([seconds, errors, 0]);
});
