import { NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { agent } from '../http/agent';
import { Monitor, MonitorType } from './monitor';

const sent: Record<string, string>[] = [];

beforeEach(() => {
  sent.length = 0;
  vi.useFakeTimers();
  NativeModules.RNMonitor = { sendRequest: (timing: Record<string, string>) => sent.push(timing) };
  const leave = agent.watch(Monitor);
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
  // The second request starts at 100 ms and ends at 150, so its time is 50, while the first runs
  // from 0 to 200. The size counts UTF-8 bytes: 8 ASCII characters and two Chinese ones of 3 bytes
  // each make 14.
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

const custom = { eventId: 'e', eventName: 'n', other: 'not sent' };
// Each row gives the native operation, the calls to make and the argument lists that should
// arrive. Where an empty value comes first, only the second call gets through.
test.each<[string, () => void, unknown[][]]>([
  ['init', () => Monitor.init('k', MonitorType.REAL_TIME_WIFI), [['k', 1, '']]],
  [
    'onPageStart',
    () => ['', 'Item'].forEach((page) => Monitor.onPageStart(page, { a: 1 })),
    [['Item', { a: 1 }]],
  ],
  ['onPageEnd', () => ['', 'Item'].forEach(Monitor.onPageEnd), [['Item']]],
  ['event', () => [undefined, { a: 1 }].forEach(Monitor.onEvent), [[{ a: 1 }]]],
  ['onError', () => [undefined, { a: 1 }].forEach(Monitor.onError), [[{ a: 1 }]]],
  ['onSignIn', () => Monitor.onSignIn('1001'), [['1001']]],
  ['setErrorLog', () => Monitor.setErrorLog('only on iOS'), []],
  [
    'onCusEvent',
    () => Monitor.onCusEvent(custom),
    [[{ eventId: 'e', eventName: 'n', createTime: '2021/03/05 9:5:7' }]],
  ],
])('%s gets what is not empty', (operation, report, calls) => {
  // Months count from 0, so 2 is March. The time isn't padded: 9:5:7.
  vi.setSystemTime(new Date(2021, 2, 5, 9, 5, 7));
  const heard = vi.fn();
  NativeModules.RNMonitor = { REAL_TIME_WIFI: 1, [operation]: heard };
  // Runs after the module has been replaced, so the getter in the `init` row reads the constant 1
  // set above.
  report();
  expect(heard.mock.calls).toEqual(calls);
});

test('a custom event needs its id', () => {
  expect(() => Monitor.onCusEvent()).toThrow('event info should not be null');
  expect(() => Monitor.onCusEvent({ eventId: '' })).toThrow('eventId should not be null');
});
