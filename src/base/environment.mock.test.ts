/*
 * Checks the ebook origin in three environments, with the settings stubbed before the dynamic
 * import because the module reads them while it loads.
 */
import { expect, test, vi } from 'vitest';

vi.stubGlobal('SHOP_SETTINGS', {
  SHOP_ENVIRONMENT: 'production',
  SHOP_EBOOK_HOSTS: 'test=read.test.example,production=read.example',
});
const { getEbookUrl, setEnv } = await import('./environment');

test.each([
  ['production', 'https://read.example'],
  ['test', 'http://read.test.example'],
  ['local', 'https://read.example'],
] as const)('the ebook site of %s is %s', (id, origin) => {
  setEnv(id);
  expect(getEbookUrl()).toBe(origin);
});
