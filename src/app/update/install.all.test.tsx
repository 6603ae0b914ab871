/*
 * Checks which address an update offer leads to, and by which route. The fake native module and
 * the fake `Linking.openURL` both append to `opened`, where the prefix `package` marks the native
 * download. Expectations branch on `isAndroid`, so the same cases hold on each platform.
 */
import { Linking, NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { eventually } from '../../../test/eventually';
import { isAndroid } from '../../platform/flags';
import { getVersionCode, getVersionName, gotAppUpdatePagerDefault, install } from './install';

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
  // `install` doesn't wait for the system to open the URL, so the list is polled.
  await eventually(() => expect(opened).toEqual(address ? [address] : []));
});

// The second row passes a notification text too, but it must be dropped when the progress shows in
// the app.
test.each([
  [true, { showDownloading: false, showNotification: true }, '新版本'],
  [false, { showDownloading: true, showNotification: false }, undefined],
])('a download in a notification: %s', async (isUpdateInNotify, shown, notification) => {
  const gotAppUpdatePager = vi.fn();
  NativeModules.QAVOAppUpdateModule = { gotAppUpdatePager, versionCode: 7 };
  gotAppUpdatePagerDefault(isUpdateInNotify, pkgUrl, '新版本');
  if (isAndroid)
    expect(gotAppUpdatePager).toHaveBeenCalledWith(expect.objectContaining(shown), pkgUrl, notification);
  else await eventually(() => expect(opened).toEqual([pkgUrl]));
  // The module above has no `versionName`, so that getter falls back to 0.
  expect([getVersionCode(), getVersionName()]).toEqual([7, 0]);
});
