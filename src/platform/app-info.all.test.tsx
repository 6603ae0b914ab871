/*
 * Checks the app's details on each platform, first without the native shell and then with a fake
 * one that is installed after the import, so the shell's values must be read at call time.
 */
import { NativeModules } from 'react-native';
import { afterEach, expect, test } from 'vitest';
import * as info from './app-info';
import { isWeb } from './flags';

// The app type lives in module variables and the fake shell in a global object, so either would
// leak into the next test.
afterEach(() => {
  delete NativeModules.QAVOAppInfoNoPromissModule;
  info.setAppType('01', '商城app');
});

test('without the shell there are defaults, and what has none fails', async () => {
  const own = isWeb
    ? { channelValue: 'web', devId: expect.stringMatching(/^[\da-f-]{36}$/), appVersion: '1' }
    : { channelValue: 'unknow', devId: '', appVersion: '' };
  expect(info.getAppInfos()).toEqual({ ...own, channelCode: '0000', appVersionName: '', sn: '' });
  expect(await info.getDeviceId()).toBe(info.getDevId());
  await expect(info.getSerialNumber()).rejects.toThrow('getSerialNumber not found');
  await expect(info.isAccessibilityEnabled()).rejects.toThrow('isAccessibilityEnabled function not found');
});

test("the product code follows the app's type and the shell's channel", async () => {
  NativeModules.QAVOAppInfoNoPromissModule = {
    DefaultChannelCode: '0007',
    SN: 'S1',
    getSerialNumber: async () => 'S2',
    isAccessibilityEnabled: async () => true,
  };
  // The mobile site always has the default channel.
  const channel = isWeb ? '0000' : '0007';
  // The class [012] covers the platform codes 00, 01 and 02: on Android, type 01 with channel 0007
  // gives 01020007.
  expect(info.getPcode()).toMatch(new RegExp(`^010[012]${channel}$`));
  info.setAppType('02', '阅读app');
  expect(info.getPcode()).toMatch(new RegExp(`^020[012]${channel}$`));
  expect(info.getAppType()).toEqual({ key: '02', value: '阅读app' });
  expect([info.getSN(), await info.getSerialNumber(), await info.isAccessibilityEnabled()]).toEqual([
    'S1',
    'S2',
    true,
  ]);
});
