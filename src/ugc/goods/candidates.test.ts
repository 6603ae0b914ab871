/*
 * Checks that each search hit gets the details at its own position, even with a null among the
 * hits.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { searchGoods } from './candidates';

afterEach(() => void vi.unstubAllGlobals());

test('an item without details does not take the prices of the next one', async () => {
  const hits = { data: [{ id: 1, highPrice: 10 }, null, { id: 2, highPrice: 20 }], total: 3 };
  // Item 1 has no details and keeps its `highPrice` of 10; item 2 gets 25 instead of 20.
  const details = [null, { selectedSkuId: 5, skus: [{ id: 5, extraPrice: { originalPrice: 25 } }] }];
  vi.stubGlobal('fetch', async (url: string) =>
    Response.json({ success: true, data: url.includes('itemDetails') ? details : hits }),
  );
  const { data } = await searchGoods({ name: '书', pageSize: 10 });
  expect(data?.map((row) => row?.goods.price)).toEqual([10, 25]);
});
