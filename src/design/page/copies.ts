import { storage } from '../../platform/storage';
import type { DesignPageData } from '../records';

const LIST = 'designPages';
/** Browser storage is small, and the shop's other records need some of it too. */
const MAX_COPIES = 20;
const tabs = new Set(['/index', '/category']);
/** The home tabs' pages always exist: their copies are never dropped, so they open offline. */
export const isTabPage = (key: string) => tabs.has(key);

async function readText<T>(key: string): Promise<T | null> {
  try {
    return JSON.parse((await storage.getItem(key)) ?? 'null') as T | null;
  } catch {
    // An unreadable copy counts as missing.
    return null;
  }
}

/** Reads a cached page. The device caches the home tabs' pages and the most recently opened ones. */
export const readCopy = (key: string) => readText<DesignPageData>(key);

export const dropCopy = (key: string) => storage.removeItem(key);

async function write(key: string, record: DesignPageData) {
  const known = (await readText<string[]>(LIST)) ?? [];
  const keys = [key, ...known.filter((other) => other !== key)];
  const gone = keys.filter((other) => !isTabPage(other)).slice(MAX_COPIES);
  await Promise.all(gone.map(dropCopy));
  await storage.setItem(LIST, JSON.stringify(keys.filter((other) => !gone.includes(other))));
  await storage.setItem(key, JSON.stringify(record));
}

let writing: Promise<unknown> = Promise.resolve();
/** Writes are queued, since they share one list. When storage is full the copy is skipped. */
export const keepCopy = (key: string, record: DesignPageData) => {
  writing = writing
    .then(() => write(key, record))
    .catch((error: unknown) => console.log('[design] no copy kept', error));
  return writing;
};
