import type { TextStorage } from './text-storage';

// Prefixes the previews' keys: they share an origin, and so the storage, with the mobile site.
const storageKey = (key: string) => (__PLATFORM__ === 'web' ? key : `${__PLATFORM__}:${key}`);

/** In-memory fallback for when storage is blocked or full. These entries last until the page is reloaded. */
const fallback = new Map<string, string>();

function read(key: string): string | null {
  const text = fallback.get(key);
  if (text !== undefined) return text;
  try {
    return localStorage.getItem(storageKey(key));
  } catch {
    return null;
  }
}

export const storage: TextStorage = {
  getItem: async (key) => read(key),
  getItems: async (keys) => Object.fromEntries(keys.map((key) => [key, read(key)])),
  async setItem(key, text) {
    try {
      localStorage.setItem(storageKey(key), text);
      fallback.delete(key);
    } catch {
      fallback.set(key, text);
    }
  },
  async removeItem(key) {
    fallback.delete(key);
    try {
      localStorage.removeItem(storageKey(key));
    } catch {
      // Storage is blocked, so there is nothing to remove.
    }
  },
};
