/*
 * Checks that a rejected `setWechatConfig` ends in exactly one toast, with fake timers to run
 * through the debounce in `wxScan`.
 */
import { expect, test, vi } from 'vitest';
import { Toast } from '../../kit';
import wxScan from './wx-scan';

vi.mock('../../app/wechat-sdk', () => ({ setWechatConfig: () => Promise.reject(new Error('no signature')) }));

test('a scanner that WeChat does not open says so', async () => {
  const toast = vi.spyOn(Toast, 'info').mockImplementation(() => {});
  vi.useFakeTimers();
  wxScan(() => {});
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  expect(toast.mock.calls).toEqual([['扫一扫打开失败，请稍后重试']]);
});
