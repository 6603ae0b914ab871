export interface TextStorage {
  getItem(key: string): Promise<string | null>;
  getItems(keys: string[]): Promise<Record<string, string | null>>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

/**
 * The device's storage, made so that no write fails: a login or a consent must not need room on the device. What can't be
 * stored lasts until the app ends. A read may fail, because what can't be read must not be taken for missing.
 */
export function withFallback(device: TextStorage): TextStorage {
  /** The writes that haven't been stored, by key; null is a removal. */
  const unstored = new Map<string, string | null>();
  async function write(key: string, text: string | null) {
    unstored.set(key, text);
    try {
      await (text === null ? device.removeItem(key) : device.setItem(key, text));
      if (unstored.get(key) === text) unstored.delete(key);
    } catch {
      // Stays in `unstored`.
    }
  }
  return {
    async getItem(key) {
      const text = unstored.get(key);
      return text === undefined ? device.getItem(key) : text;
    },
    async getItems(keys) {
      const newest = Object.fromEntries([...unstored].filter(([key]) => keys.includes(key)));
      return { ...(await device.getItems(keys)), ...newest };
    },
    setItem: write,
    removeItem: (key) => write(key, null),
  };
}
