/*
 * Checks the browsers' storage against a stubbed `localStorage` whose writes start to throw midway
 * through the test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { storage } from './storage';

afterEach(() => void vi.unstubAllGlobals());

test('when the browser has no room left, the newest value still counts', async () => {
  const entries = new Map<string, string>();
  let isFull = false;
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => entries.get(key) ?? null,
    removeItem: (key: string) => entries.delete(key),
    setItem(key: string, text: string) {
      if (isFull) throw new Error('QuotaExceededError');
      entries.set(key, text);
    },
  });
  await storage.setItem('region', 'old');
  isFull = true;
  await storage.setItem('region', 'new');
  expect(await storage.getItem('region')).toBe('new');
  // The Map still holds `old` here, so the removal must clear both the newer value and the stored
  // one.
  await storage.removeItem('region');
  expect(await storage.getItem('region')).toBeNull();
});
