import { withFallback } from './text-storage';

// Prefixes the previews' keys: they share an origin, and so the storage, with the mobile site.
const storageKey = (key: string) => (__PLATFORM__ === 'web' ? key : `${__PLATFORM__}:${key}`);

function read(key: string): string | null {
  try {
    return localStorage.getItem(storageKey(key));
  } catch {
    // The browser blocks its storage, so nothing has been stored.
    return null;
  }
}

export const storage = withFallback({
  getItem: async (key) => read(key),
  getItems: async (keys) => Object.fromEntries(keys.map((key) => [key, read(key)])),
  setItem: async (key, text) => localStorage.setItem(storageKey(key), text),
  removeItem: async (key) => localStorage.removeItem(storageKey(key)),
});
