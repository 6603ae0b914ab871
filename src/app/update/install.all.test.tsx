import { Linking, NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { isAndroid } from '../../platform/flags';
import { install } from './install';

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  NativeModules.QAVOAppUpdateModule = {
    gotAppUpdatePager: (_: object, address: string) => opened.push(`package ${address}`),
  };
  vi.spyOn(Linking, 'openURL').mockImplementation((async (url: string) => opened.push(url)) as never);
  vi.stubGlobal(
    'fetch',
    async () =>
      new Response('{"success":true,"data":true}', { headers: { 'content-type': 'application/json' } }),
  );
  return () => {
    delete NativeModules.QAVOAppUpdateModule;
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  };
});

const pkgUrl = 'https://dl.example/app.apk';
const storeUrl = 'https://store.example/app';
test.each([
  [{ pkgUrl, storeUrl }, storeUrl],
  [{ pkgUrl, storeUrl: 'market://details' }, isAndroid ? `package ${pkgUrl}` : pkgUrl],
  [{ pkgUrl: 'https://', storeUrl: '' }, undefined],
])('an offer of %o', async (offer, address) => {
  expect(install(offer)).toBe(!!address);
  await vi.waitFor(() => expect(opened).toEqual(address ? [address] : []));
});
