import { NativeModules, Platform } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { networkDomain, schemes } from '../../base/environment';
import { agent } from './agent';
import { cookie } from './cookie';
import { initAgent, setAuthRequestHeader, setDeviceId } from './init';

afterEach(() => void vi.unstubAllGlobals());

test('requests go to the site itself, or from a phone to its environment, and say who asks', async () => {
  const fetched = vi.fn<(url: string, options: object) => Promise<Response>>(async () => new Response(''));
  vi.stubGlobal('fetch', fetched);
  initAgent('test');
  setDeviceId('d7');
  await agent.get('/api/user');
  await agent.get('/api/check').query('target=http://elsewhere.example');
  await agent.get('https://service.example/x');
  const shop = `${schemes.test}://${networkDomain.test}`;
  const { origin, platform, channel } = {
    web: { origin: '', platform: '00', channel: 'H5' },
    android: { origin: shop, platform: '02', channel: 'ANDROID' },
    ios: { origin: shop, platform: '01', channel: 'IOS' },
  }[Platform.OS as 'web' | 'android' | 'ios'];
  expect(fetched.mock.calls.map(([url]) => url)).toEqual([
    `${origin}/api/user`,
    `${origin}/api/check?target=http://elsewhere.example`,
    'https://service.example/x',
  ]);
  expect(fetched.mock.calls[0]![1]).toMatchObject({
    headers: {
      devid: 'd7',
      pcode: `01${platform}0000`,
      'device-type': channel,
      appname: 'MALL',
      isapp: 'true',
    },
  });
});

test("a cookie is read from the device's jar for the back end", async () => {
  const jars = { [`${schemes.production}://${networkDomain.production}`]: { chtk: 'c1' } };
  NativeModules.CookieStore = { get: async (origin: string) => jars[origin] };
  expect([await cookie.getItem('chtk'), await cookie.getItem('other')]).toEqual(['c1', undefined]);
  delete NativeModules.CookieStore;
});

// Only the site needs no consent first.
test.runIf(Platform.OS === 'web')(
  'the lesson players are told where and how to ask for an authorisation',
  () => {
    const player = { setAuthRequestUrl: vi.fn(), setAuthRequestHeader: vi.fn() };
    NativeModules.AuthRequestConfigureModule = player;
    initAgent('test');
    setAuthRequestHeader({ devid: 'd7' });
    delete NativeModules.AuthRequestConfigureModule;
    expect(player.setAuthRequestUrl).toHaveBeenCalledWith(expect.stringContaining(networkDomain.test));
    expect(player.setAuthRequestHeader).toHaveBeenCalledWith({ devid: 'd7' });
  },
);
