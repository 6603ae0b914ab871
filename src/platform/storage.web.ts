import type { TextStorage } from './text-storage';

// All flavours are served from one origin and would otherwise read each other's entries.
const own = (key: string) => (__PLATFORM__ === 'web' ? key : `${__PLATFORM__}:${key}`);

/** Stands in where the browser forbids storage or has no room: entries then live as long as the page. */
const kept = new Map<string, string>();

function read(key: string): string | null {
  const text = kept.get(key);
  if (text !== undefined) return text;
  try {
    return localStorage.getItem(own(key));
  } catch {
    return null;
  }
}

export const storage: TextStorage = {
  getItem: async (key) => read(key),
  getItems: async (keys) => Object.fromEntries(keys.map((key) => [key, read(key)])),
  async setItem(key, text) {
    try {
      localStorage.setItem(own(key), text);
      kept.delete(key);
    } catch {
      kept.set(key, text);
    }
  },
  async removeItem(key) {
    kept.delete(key);
    try {
      localStorage.removeItem(own(key));
    } catch {
      // Nothing was stored there either.
    }
  },
};
