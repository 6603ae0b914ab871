/*
 * Checks how a query is cut into a page, with bad numbers, fractions and oversized pages.
 */
import { expect, test } from 'vitest';
import { pageAfter, pageOf } from './page';

const rows = [1, 2, 3, 4, 5];

// In the last row the offset 3 leaves only 4 and 5, so a page may be shorter than its size.
test.each([
  [{ pageNo: '2', pageSize: '2' }, [3, 4], pageOf],
  [{ pageNo: 'x', size: '2' }, [1, 2], pageOf],
  [{ afterId: '3', pageSize: '3' }, [4, 5], pageAfter],
])('%j gives %j', (query, data, cut) => expect(cut(rows, query)).toEqual({ data, total: 5, empty: false }));

test('only whole pages are served', () => {
  expect(() => pageOf(rows, { pageNo: '1.9' })).toThrow('分页参数有误');
  expect(() => pageAfter(rows, { afterId: '1.5' })).toThrow('分页参数有误');
});

test('a page has at most 100 rows', () => {
  expect(pageOf(Array.from({ length: 150 }), { pageSize: 999 }).data).toHaveLength(100);
});
