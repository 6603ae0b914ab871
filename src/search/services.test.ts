/*
 * Tests the search services from both ends, using the back end that `startBackEnd` starts. The
 * table captures the address of each request and compares its path and parameters with what
 * `getSearchResult` should have built from the query. The later tests run whole searches and judge
 * the answers, mostly against items looked up in the catalogue, so few expected values are written
 * down here.
 */
import { describe, expect, it } from 'vitest';
import { allItems, authorsOf, itemNamed } from '../../server/catalogue';
import { startBackEnd } from '../../test/back-end';
import type { SearchQuery } from './records';
import { getScanResult, getSearchResult, shopSearch } from './services';

const backEnd = startBackEnd();
/**
 * The page of 100 makes it unlikely that a wanted item falls outside the default page of 20.
 * `query` is spread after it and can override it. `data!` holds because the service puts an empty
 * array in place of missing data.
 */
const idsOf = async (query: SearchQuery) =>
  (await getSearchResult({ pageSize: 100, ...query })).entities.data!.map((item) => item!.id);

// An expected `undefined` means that the parameter must be absent from the address. '19.99'
// becomes 1999 fen, '贵' becomes NaN and is left out, while 0 and '' are both sent.
it.each<[SearchQuery, Record<string, string | undefined>]>([
  [
    {},
    { path: '/api/item/mall/search', pageNo: '1', pageSize: '20', includeEbook: 'true', inStock: undefined },
  ],
  [{ searchType: 'ebookChannel' }, { path: '/api/quiran/item/search-ebook', searchType: undefined }],
  [{ searchType: 'course' }, { filterBackCategoryIds: '10', searchType: undefined }],
  [{ showInStock: false }, { inStock: '0', showInStock: undefined }],
  [
    { lowPrice: '19.99', highPrice: '贵' },
    { lowPrice: '1999', highPrice: undefined },
  ],
  [
    { lowPrice: 0, highPrice: '' },
    { lowPrice: '0', highPrice: '' },
  ],
  [
    { publisherId: 7, filters: 'a:b' },
    { filters: 'a:b,publisherId:7', publisherId: undefined },
  ],
])('%j is sent as %j', async (query, expected) => {
  let url!: URL;
  // The base only lets a relative address be parsed; its host isn't checked.
  backEnd.beforeResponse = (address) => void (url = new URL(address, 'http://shop'));
  await getSearchResult(query);
  // `fromEntries` keeps the last value if a parameter is repeated.
  const sent: Record<string, string> = { path: url.pathname, ...Object.fromEntries(url.searchParams) };
  for (const [name, value] of Object.entries(expected)) expect(sent[name], name).toBe(value);
});

describe('the stand-in', () => {
  it('finds more works of a translator, and of joint authors', async () => {
    const translated = allItems.find(({ translator }) => translator)!;
    expect(await idsOf({ attributes: `译者:${translated.translator}` })).toContain(translated.id);
    const joint = allItems.find((item) => authorsOf(item).length > 1)!;
    expect(await idsOf({ attributes: `作者:${authorsOf(joint).join(' ')}` })).toContain(joint.id);
  });

  it('goes on offering the other values of a group that has been chosen from', async () => {
    const { attributes, entities } = await getSearchResult({ attributes: '作者:鲁迅' });
    expect(entities.data!.every((item) => item!.author!.includes('鲁迅'))).toBe(true);
    // The goods are all by one author here, so a second value shows that the group isn't narrowed
    // by its own choice.
    expect(attributes![0]!.nameAndCounts!.length).toBeGreaterThan(1);
  });

  it('takes any words, and marks them', async () => {
    // A lone '(' is an invalid regular expression, so a search that used the keyword as a raw
    // pattern would throw.
    expect(await idsOf({ keyword: '(' })).toEqual([]);
    const { entities } = await getSearchResult({ keyword: '王子' });
    expect(entities.data!.map((item) => item!.name)).toContain('小<em>王子</em>');
  });

  it("lists a publisher's goods by tens, in the order of a shop's code", async () => {
    const { data } = await shopSearch({ publisherId: 2, sort: '2_0_0_0' });
    // The price compared is the first activity's discount price, or `lowPrice` if there is none.
    const prices = data!.map((item) => item!.activities?.[0]?.discountPrice ?? item!.lowPrice!);
    expect(prices).toHaveLength(10);
    expect(prices).toEqual([...prices].sort((a, b) => b - a));
  });

  it('knows a printed book by its barcode', async () => {
    const { id, code } = itemNamed('小王子', 2);
    expect(await getScanResult({ barcode: code })).toMatchObject([{ id }]);
    expect(await getScanResult({ barcode: '0' })).toEqual([]);
  });
});
