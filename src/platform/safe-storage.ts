import { storage } from './storage';
import type { TextStorage } from './text-storage';

/** The writes that the device has refused or not yet confirmed, by key; null is a removal. */
const unstored = new Map<string, string | null>();

async function write(key: string, text: string | null) {
  unstored.set(key, text);
  try {
    await (text === null ? storage.removeItem(key) : storage.setItem(key, text));
    if (unstored.get(key) === text) unstored.delete(key);
  } catch {
    // Stays in `unstored`.
  }
}

/**
 * The device's storage, made so that no write fails: a login or a consent must not need room on the device. What can't be
 * stored lasts until the app ends. `storage` itself is for those who try again.
 */
export const safeStorage: TextStorage = {
  async getItem(key) {
    const text = unstored.get(key);
    return text === undefined ? storage.getItem(key) : text;
  },
  async getItems(keys) {
    const newest = [...unstored].filter(([key]) => keys.includes(key));
    return { ...(await storage.getItems(keys)), ...Object.fromEntries(newest) };
  },
  setItem: write,
  removeItem: (key) => write(key, null),
};
