import { Platform } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { networkDomain, schemes } from '../../base/environment';
import { agent } from './agent';
import { initAgent, setDeviceId } from './init';

afterEach(() => void vi.unstubAllGlobals());

test('requests go to the site itself, or from a phone to its environment, and say who asks', async () => {
  const fetched = vi.fn<(url: string, options: object) => Promise<Response>>(async () => new Response(''));
  vi.stubGlobal('fetch', fetched);
  initAgent('test');
  setDeviceId('d7');
  await agent.get('/api/user');
  const [url, options] = fetched.mock.calls[0]!;
  const { address, platform, channel } = {
    web: { address: '/api/user', platform: '00', channel: 'H5' },
    android: {
      address: `${schemes.test}://${networkDomain.test}/api/user`,
      platform: '02',
      channel: 'ANDROID',
    },
    ios: { address: `${schemes.test}://${networkDomain.test}/api/user`, platform: '01', channel: 'IOS' },
  }[Platform.OS as 'web' | 'android' | 'ios'];
  expect(url).toBe(address);
  expect(options).toMatchObject({
    headers: {
      devid: 'd7',
      pcode: `01${platform}0000`,
      'device-type': channel,
      appname: 'MALL',
      isapp: 'true',
    },
  });
});
