import { storage } from '../platform/storage';

interface Entry {
  data: unknown;
  /** Milliseconds since the epoch. Without it the entry never expires. */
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

/** Stores a value on the device, for `expires` milliseconds or permanently. */
export const setStore = (key: string, data: unknown = '', expires?: number) =>
  storage.setItem(
    key,
    JSON.stringify({ data, ...(expires ? { expires: Date.now() + expires } : {}) } satisfies Entry),
  );

/** The stored value, or undefined if it is missing or unreadable. */
export async function getStore<T = unknown>(key: string): Promise<T | undefined> {
  try {
    return read(await storage.getItem(key)) as T | undefined;
  } catch {
    return undefined;
  }
}

export const clearStore = (key: string) => storage.removeItem(key);

const preloaded = new Map<string, unknown>();

/** Loads values for `getStoreSync`. They are a snapshot: later writes don't update them. */
export async function preloadStore(keys: string[]): Promise<void> {
  const entries = await storage.getItems(keys);
  for (const key of keys) preloaded.set(key, read(entries[key]));
}

export const getStoreSync = <T = unknown>(key: string) => preloaded.get(key) as T | undefined;
