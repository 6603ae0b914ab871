/*
 * Reads the page's host and scheme once, as the module loads.
 */
import type { Page } from './page-type';

const at = (globalThis as { location?: Location }).location;
/**
 * Without a location both stay empty; any protocol but "https:" counts as 'http'.
 */
export const page: Page = {
  host: at?.host ?? '',
  scheme: at?.protocol === 'https:' ? 'https' : at ? 'http' : '',
};
