/*
 * Checks the expiring store through its own functions and, for a broken entry, through the
 * platform storage beneath it. The second test covers the synchronous snapshot, which has to be
 * preloaded before it can be read.
 */
import { expect, test, vi } from 'vitest';
import { storage } from '../platform/storage';
import { clearStore, getStore, getStoreSync, preloadStore, setStore } from './storage';

test('a value is kept until it is removed or has expired; a broken entry is none', async () => {
  await setStore('flag', true);
  await setStore('list', [{ id: 1 }]);
  expect([await getStore('flag'), await getStore('list'), await getStore('other')]).toEqual([
    true,
    [{ id: 1 }],
    undefined,
  ]);
  await clearStore('flag');
  // Bypasses `setStore` to leave invalid JSON, which must read as undefined instead of throwing.
  await storage.setItem('list', '{');
  expect([await getStore('flag'), await getStore('list')]).toEqual([undefined, undefined]);

  vi.useFakeTimers();
  await setStore('short', 1, 1000);
  vi.advanceTimersByTime(999);
  expect(await getStore('short')).toBe(1);
  // The clock now stands exactly at the expiry time, which already counts as expired.
  vi.advanceTimersByTime(1);
  expect(await getStore('short')).toBeUndefined();
  vi.useRealTimers();
});

test('a preloaded value is read at once and stays as it was', async () => {
  await setStore('draft', 'a');
  // Being stored is not enough: the synchronous read sees only what was preloaded.
  expect(getStoreSync('draft')).toBeUndefined();
  await preloadStore(['draft', 'never written']);
  await setStore('draft', 'b');
  expect([getStoreSync('draft'), getStoreSync('never written')]).toEqual(['a', undefined]);
});
