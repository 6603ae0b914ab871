import { Linking } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { eventually } from '../../../test/eventually';
import { getApiDomain } from '../../base/environment';
import { delay } from '../../base/text';
import { Toast } from '../../kit';
import { replaceToNextORTop } from './after-login';
import { openLink, openUrlSafely } from './links';

const shop = getApiDomain();
const opened = vi.fn<(url: string) => Promise<boolean>>(async () => true);

const answerChecks = (isSafe: boolean) =>
  vi.stubGlobal(
    'fetch',
    async () =>
      new Response(`{"success":true,"data":${isSafe}}`, { headers: { 'content-type': 'application/json' } }),
  );

beforeEach(() => {
  opened.mockClear();
  vi.spyOn(Linking, 'openURL').mockImplementation(opened as never);
  vi.spyOn(location, 'assign').mockImplementation(opened as never);
  answerChecks(false);
  return () => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  };
});

test.each([
  'javascript:alert(1)',
  'data:text/html,x',
  'intent://scan',
  'https://evil.example/',
  '//evil.example/items/1',
  `https://${shop.split(':')[0]}.evil.example/items/1`,
  `https://evil.example/?${shop}/items/1`,
  `https://${shop}@evil.example/items/1`,
  'https://evil.example/app.apk',
])('%s opens nothing that the server has not called safe', async (link) => {
  const dispatch = vi.fn<(action: object) => void>();
  await openLink(link, dispatch);
  await openLink(link, dispatch, { webPageOption: true });
  await delay(0);
  expect(dispatch).not.toHaveBeenCalled();
  expect(opened).not.toHaveBeenCalled();
});

test.each(['//Evil.example/x', '//xn--evil.example/x', 'HTTPS://evil.example/x', 'javascript:alert(1)'])(
  '%s cannot pass for an address of the shop',
  async (link) => {
    await openUrlSafely(link);
    for (const [url] of opened.mock.calls) expect(new URL(url).host).toBe(shop);
  },
);

test('no link opens a call of the back end, though the server calls it safe; a file that it has issued opens', async () => {
  answerChecks(true);
  const call = `http://${shop}/api/misc/privacy/send?email=a@evil.zip`;
  const dispatch = vi.fn<(action: object) => void>();
  await openLink(call, dispatch, { webPageOption: true });
  await openUrlSafely('/api/misc/privacy/send');
  expect(dispatch).not.toHaveBeenCalled();
  await replaceToNextORTop({ dispatch, route: { key: 'k', routeName: 'Login', params: { target: call } } });
  expect(opened).not.toHaveBeenCalled();
  await openUrlSafely(`http://${shop}/api/files/app.apk`, { isIssued: true });
  expect(opened).toHaveBeenCalledOnce();
});

test.each([
  ['a link', (url: string) => openLink(url, () => {})],
  ['a link for the in-app page', (url: string) => openLink(url, () => {}, { webPageOption: true })],
  ['a file', (url: string) => openUrlSafely(url, { isIssued: true })],
])('%s whose check fails opens nothing, and the shopper is told', async (_, open) => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  const toast = vi.spyOn(Toast, 'info').mockImplementation(() => {});
  await open('https://partner.example/');
  await eventually(() => expect(toast.mock.calls).toEqual([['链接打开失败，请稍后重试']]));
  expect(opened).not.toHaveBeenCalled();
});
