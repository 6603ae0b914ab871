import { PermissionsAndroid } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { Toast } from '../kit';
import { isAndroid, isIOS } from '../platform/flags';
import { hasCameraAuth } from './camera-auth';

afterEach(() => void vi.restoreAllMocks());

test.each([
  ['granted', async () => 'granted', true],
  ['refused', async () => 'denied', false],
  ['not asked', () => Promise.reject(new Error('no activity')), undefined],
])('the camera on Android: %s', async (_name, answer, onAndroid) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(PermissionsAndroid, 'request').mockImplementation(answer as never);
  const toast = vi.spyOn(Toast, 'info').mockReturnValue();
  const expected = isAndroid ? onAndroid : isIOS || undefined;
  expect(await hasCameraAuth()).toBe(expected);
  expect(toast.mock.calls).toEqual(expected === false ? [['请在设置中开启相机权限']] : []);
});
