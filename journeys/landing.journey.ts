import { expect } from 'vitest';
import { journey } from './journey';

for (const [path, call] of [
  ['/', 'get-design-data'],
  ['/items/111101', 'wapItemDetail'],
] as const)
  journey(
    `${path} shows its first picture before the app is there, and asks only once`,
    async ({ open, page }) => {
      const calls: string[] = [];
      page.on('request', (request) => request.url().includes(call) && calls.push(request.url()));
      let letAppIn!: () => void;
      const isLetIn = new Promise<void>((done) => (letAppIn = done));
      await page.route('**/assets/index-*.js', (route) => isLetIn.then(() => route.continue()));
      const opened = open(path);

      const poster = page.locator('body > img');
      const place = (await poster.boundingBox())!;
      const address = (await poster.getAttribute('src'))!;
      letAppIn();
      await opened;
      await poster.waitFor({ state: 'detached' });

      const places = await page
        .locator(`#root img[src="${address}"]`)
        .evaluateAll((pictures) =>
          pictures.map((picture) => picture.getBoundingClientRect().toJSON() as DOMRect),
        );
      // The banners may have moved on by now.
      expect(places[0]?.y).toBeCloseTo(place.y, 0);
      expect(places[0]?.width).toBeCloseTo(place.width, 0);
      expect(places[0]?.height).toBeCloseTo(place.height, 0);
      expect(calls).toHaveLength(1);
    },
  );

for (const [path, call, text] of [
  ['/items/621101', 'wapItemDetail', '铁屋子里的第一声呼喊'],
  ['/category', 'get-design-data', '欧洲小说'],
  ['/activity/coupons?from=friend', 'get-design-data', '领券中心'],
  ['/search?keyword=红楼梦', 'mall/search', '曹雪芹'],
  ['/search?query={"keyword":"红楼梦"}', 'mall/search', '曹雪芹'],
] as const)
  journey(`${path} takes over the answer that its page has asked for`, async ({ open, see, page }) => {
    const calls: string[] = [];
    page.on('request', (request) => request.url().includes(call) && calls.push(request.url()));
    await open(path);
    await see(text);
    expect(calls).toHaveLength(1);
  });

journey('Back before the app is there takes the first picture away', async ({ open, see, page }) => {
  await open('/items/111101');
  await see('加入购物车');
  await page.route('**/assets/index-*.js', () => {});
  await page.reload({ waitUntil: 'commit' });
  const poster = page.locator('body > img');
  await poster.waitFor();
  await page.evaluate(() => history.back());
  await poster.waitFor({ state: 'detached' });
});
