import { storage } from '../platform/storage';

interface Entry {
  data: unknown;
  /** Milliseconds since the epoch; without it the entry stays. */
  expires?: number;
}

function read(text: string | null | undefined): unknown {
  if (!text) return undefined;
  try {
    const entry: Entry = JSON.parse(text);
    return entry.expires !== undefined && entry.expires <= Date.now() ? undefined : entry.data;
  } catch {
    return undefined;
  }
}

/** Keeps a value on the device, for `expires` milliseconds or for good. */
export const setStore = (key: string, data: unknown = '', expires?: number) =>
  storage.setItem(
    key,
    JSON.stringify({ data, ...(expires ? { expires: Date.now() + expires } : {}) } satisfies Entry),
  );

/** The kept value; nothing when there is none or it can't be read. */
export async function getStore<T = unknown>(key: string): Promise<T | undefined> {
  try {
    return read(await storage.getItem(key)) as T | undefined;
  } catch {
    return undefined;
  }
}

export const clearStore = (key: string) => storage.removeItem(key);

const preloaded = new Map<string, unknown>();

/** Makes values ready for `getStoreSync`, which then keeps them whatever is stored later. */
export async function preloadStore(keys: string[]): Promise<void> {
  const entries = await storage.getItems(keys);
  for (const key of keys) preloaded.set(key, read(entries[key]));
}

export const getStoreSync = <T = unknown>(key: string) => preloaded.get(key) as T | undefined;
