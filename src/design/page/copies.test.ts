/*
 * Checks which page copies survive when more are kept than the limit allows.
 */
import { expect, test } from 'vitest';
import type { DesignPageData } from '../records';
import { keepCopy, readCopy } from './copies';

test('old activities make room for new ones; the home page stays', async () => {
  const record = { pageHash: 'a' } as DesignPageData;
  const paths = Array.from({ length: 25 }, (_, at) => `/activity/${at}`);
  // The writes queue in this order, so the newest 20 of 25 activities remain: 5 to 24.
  await Promise.all(['/index', ...paths].map((path) => keepCopy(path, record)));
  const kept = await Promise.all(paths.map(readCopy));
  expect(kept.map((copy) => !!copy)).toEqual(paths.map((_, at) => at >= 5));
  expect(await readCopy('/index')).toEqual(record);
});
