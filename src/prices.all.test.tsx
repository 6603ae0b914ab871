/*
 * Runs loaders of item lists against a stubbed `fetch` and checks the price in what they return.
 * Each row pairs a loader with a payload in the shape that it expects: a bare array, or items
 * nested under `data`, `entities` or `itemRecommendDetailVOS`. The result is searched as JSON
 * text, so one assertion fits every shape. One row calls `cardOf` directly, so its payload is
 * `null`.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { getCollectionsItemList, getViewHistoryInfo } from './accounts/user-data/services';
import { getFindRecommend } from './app/common/services';
import { getLiveRoomItems } from './course/live/services';
import { searchShop } from './design/services';
import { cardOf } from './item';
import { getItemRelations, quiranGetItemSearch } from './item/services';
import { getScanResult, getSearchResult, shopSearch } from './search/services';

/**
 * The prices differ so that the assertion can tell them apart: `lowPrice` must come out as 3500 on
 * iOS and as 3000 elsewhere.
 */
const item = { id: 1, lowPrice: 3000, iosPrice: 3500 };
const page = { pageNo: 1, pageSize: 10 };

// A list must not contradict the item's own page.
test.each<[string, () => Promise<unknown>, unknown]>([
  ['search results', () => getSearchResult({}), { entities: { data: [item] } }],
  ["a publisher's goods", () => shopSearch({}), { entities: { data: [item] } }],
  ["a designed page's goods", () => searchShop({ ...page, shopId: 1 }), { entities: { data: [item] } }],
  ['a barcode', () => getScanResult({ barcode: '1' }), [item]],
  ["the author's works", () => quiranGetItemSearch({ author: '鲁迅', itemId: 1 }), { data: [item] }],
  ['related books', () => getItemRelations(1), [item]],
  ['recommendations', () => getFindRecommend({ type: 'targetType' }), { itemRecommendDetailVOS: [item] }],
  ['a live room', () => getLiveRoomItems(1), [item]],
  ["a designed page's recommendations", async () => ({ lowPrice: cardOf(item).price }), null],
  ['favourites', () => getCollectionsItemList(page), { data: [item] }],
  ['the history', () => getViewHistoryInfo(page), { data: [item] }],
])('%s: on iOS an item costs its iOS price', async (_, load, data) => {
  // Without this header a `Response` made from a string is labelled as plain text.
  const headers = { 'content-type': 'application/json' };
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ success: true, data }), { headers }));
  onTestFinished(() => void vi.unstubAllGlobals());
  const price = __PLATFORM__ === 'ios' ? 3500 : 3000;
  expect(JSON.stringify(await load())).toContain(`"lowPrice":${price}`);
});
