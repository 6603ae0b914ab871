import { NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { agent } from '../http/agent';
import { monitor } from './monitor';

const sent: Record<string, string>[] = [];

beforeEach(() => {
  sent.length = 0;
  vi.useFakeTimers();
  NativeModules.RNMonitor = { sendRequest: (timing: Record<string, string>) => sent.push(timing) };
  const leave = agent.watch(monitor);
  return () => {
    delete NativeModules.RNMonitor;
    leave();
    vi.unstubAllGlobals();
    vi.useRealTimers();
  };
});

test('each request is reported with its own time, also beside another one to the same address', async () => {
  const answers: ((answer: Response) => void)[] = [];
  vi.stubGlobal('fetch', () => new Promise((answer) => answers.push(answer)));
  const first = agent.get('/api/item?id=1').then(() => {});
  vi.advanceTimersByTime(100);
  const second = agent.get('/api/item?id=2').catch(() => {});
  vi.advanceTimersByTime(50);
  answers[1]!(new Response('{"a":"书店"}', { status: 500 }));
  await second;
  vi.advanceTimersByTime(50);
  answers[0]!(new Response('1'));
  await first;
  expect(sent).toMatchObject([
    { tt: '50', url: '/api/item', me: 'GET', st: '500', res: '14' },
    { tt: '200', url: '/api/item', st: '200', res: '1' },
  ]);
});
