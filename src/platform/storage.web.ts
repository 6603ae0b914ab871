import type { TextStorage } from './text-storage';

// All flavours are served from one origin and would otherwise read each other's entries.
const own = (key: string) => (__PLATFORM__ === 'web' ? key : `${__PLATFORM__}:${key}`);

/** Stands in where the browser forbids storage: entries then live as long as the page. */
const kept = new Map<string, string>();

function read(key: string): string | null {
  try {
    return localStorage.getItem(own(key)) ?? kept.get(key) ?? null;
  } catch {
    return kept.get(key) ?? null;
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
