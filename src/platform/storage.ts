import AsyncStorage from '@react-native-async-storage/async-storage';
import type { TextStorage } from './text-storage';

/** Older Android versions look up at most 999 keys at once. */
const MAX_KEYS = 500;

/** Android can write an entry above 2 MB, but not read it. Such an entry counts as missing. */
async function readAlone(key: string) {
  const text = await AsyncStorage.getItem(key).catch((failure: unknown) => {
    if (!String(failure).includes('CursorWindow')) throw failure;
    console.warn(key, failure);
    return null;
  });
  return [key, text] as const;
}

async function getItems(keys: string[]): Promise<Record<string, string | null>> {
  const first = keys.slice(0, MAX_KEYS);
  const found = await AsyncStorage.getMany(first).catch(async () =>
    Object.fromEntries(await Promise.all(first.map(readAlone))),
  );
  return keys.length > MAX_KEYS ? { ...found, ...(await getItems(keys.slice(MAX_KEYS))) } : found;
}

/** The device's key-value storage, as raw strings. `base/storage` adds JSON, expiry and defaults. */
export const storage: TextStorage = {
  getItem: (key) => AsyncStorage.getItem(key),
  getItems,
  setItem: (key, text) => AsyncStorage.setItem(key, text),
  removeItem: (key) => AsyncStorage.removeItem(key),
};
