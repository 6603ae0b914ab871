import { expect, test, vi } from 'vitest';
import { awakeApp, setAppDownloadRef, useAppDownloadRef } from './app-download';

test('the app is opened through the handle that was set last, if that can', () => {
  const handle = { awakeApp: vi.fn() };
  setAppDownloadRef(handle);
  expect(useAppDownloadRef()).toBe(handle);
  awakeApp();
  setAppDownloadRef({});
  awakeApp();
  expect(handle.awakeApp).toHaveBeenCalledOnce();
});
