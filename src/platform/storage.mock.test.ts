/*
 * Runs the phones' storage against a mocked AsyncStorage that keeps its entries in a Map. The test
 * saves two entries, makes later writes and removals reject, and then expects reads to show the
 * newest state all the same, while `deviceStorage` passes the failure on.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { expect, test, vi } from 'vitest';
// With its ending, since the tests would take the browsers' storage.
import { deviceStorage, storage } from './storage.ts';

vi.mock('@react-native-async-storage/async-storage', () => {
  const entries = new Map<string, string>();
  // One unreadable key fails the whole call, so a batch with `huge` gives nothing for `region` and
  // `user` either.
  const read = (keys: string[]) => {
    if (keys.includes('huge')) throw new Error('Row too big to fit into CursorWindow');
    return Object.fromEntries(keys.map((key) => [key, entries.get(key) ?? null]));
  };
  return {
    default: {
      getItem: async (key: string) => read([key])[key],
      getMany: async (keys: string[]) => read(keys),
      setItem: vi.fn(async (key: string, text: string) => void entries.set(key, text)),
      removeItem: vi.fn(async (key: string) => void entries.delete(key)),
    },
  };
});

test('on a full phone the newest value still counts, and an entry too large to read costs no other', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  await storage.setItem('region', 'old');
  await storage.setItem('user', 'Li');
  // The rejection holds for later calls too. The Map keeps `old` and `Li`, so `new` and `null`
  // below can't come from it.
  vi.mocked(AsyncStorage.setItem).mockRejectedValue(new Error('disk is full'));
  vi.mocked(AsyncStorage.removeItem).mockRejectedValue(new Error('disk is full'));
  await storage.setItem('region', 'new');
  await storage.removeItem('user');
  expect(await storage.getItems(['region', 'user', 'huge'])).toEqual({
    region: 'new',
    user: null,
    huge: null,
  });
  expect([await storage.getItem('region'), await storage.getItem('user')]).toEqual(['new', null]);
  await expect(deviceStorage.setItem('region', 'new')).rejects.toThrow('full');
});
