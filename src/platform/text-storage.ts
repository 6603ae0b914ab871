/**
 * Asynchronous text storage for phones and browsers alike; `null` means no entry.
 */
export interface TextStorage {
  getItem(key: string): Promise<string | null>;
  getItems(keys: string[]): Promise<Record<string, string | null>>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}
