import AsyncStorage from '@react-native-async-storage/async-storage';
import type { TextStorage } from './text-storage';

/** Older Android versions look up at most 999 keys at once. */
const MAX_KEYS = 500;

/** Android can write an entry above 2 MB, but not read it. Such an entry counts as missing. */
const readAlone = (key: string) =>
  AsyncStorage.getItem(key).catch((failure: unknown) => {
    if (!String(failure).includes('CursorWindow')) throw failure;
    console.warn(key, failure);
    return null;
  });

async function getItems(keys: string[]): Promise<Record<string, string | null>> {
  const first = keys.slice(0, MAX_KEYS);
  const found = await AsyncStorage.getMany(first).catch(async () =>
    Object.fromEntries(await Promise.all(first.map(async (key) => [key, await readAlone(key)] as const))),
  );
  return keys.length > MAX_KEYS ? { ...found, ...(await getItems(keys.slice(MAX_KEYS))) } : found;
}

/** The device's storage itself: a write to a full device fails. */
export const deviceStorage: TextStorage = {
  getItem: readAlone,
  getItems,
  setItem: (key, text) => AsyncStorage.setItem(key, text),
  removeItem: (key) => AsyncStorage.removeItem(key),
};

/** What a full device has refused, with null for a removed entry. It counts until the app ends. */
const refused = new Map<string, string | null>();

const keepIfRefused = (key: string, text: string | null, write: Promise<void>) =>
  write.then(
    () => void refused.delete(key),
    (failure: unknown) => {
      console.warn(key, failure);
      refused.set(key, text);
    },
  );

/** The device's key-value storage, as raw strings. `base/storage` adds JSON, expiry and defaults. */
export const storage: TextStorage = {
  getItem: async (key) => (refused.has(key) ? refused.get(key)! : readAlone(key)),
  async getItems(keys) {
    const found = await getItems(keys);
    for (const key of keys) if (refused.has(key)) found[key] = refused.get(key)!;
    return found;
  },
  setItem: (key, text) => keepIfRefused(key, text, deviceStorage.setItem(key, text)),
  removeItem: (key) => keepIfRefused(key, null, deviceStorage.removeItem(key)),
};
