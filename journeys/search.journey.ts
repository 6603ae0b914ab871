import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { allItems, itemNamed } from '../server/catalogue';
import { itemsOfActivity } from '../server/coupons/goods';
import { holdCalls, sentTo } from './harness/calls';
import { fillCart, openCart } from './harness/cart';
import { flavours, type Shopper } from './harness/shopper';
import { opened } from './harness/touch';
import { journey } from './journey';

const SEARCH = '/api/item/mall/search';
const NO_HITS = '没有找到相关商品，请换个搜索词试试~';
const longTimeout = { timeout: 15_000 };

const cards = (page: Page) => page.getByRole('link', { name: /，(¥|免费)/ });
const namesOf = (page: Page) =>
  cards(page).evaluateAll((all) => all.map((card) => card.getAttribute('aria-label')!));
const pricesOf = async (page: Page) =>
  (await namesOf(page)).map((name) => Number(/¥([\d.]+)/.exec(name)?.[1] ?? 0));
const isFalling = (prices: number[]) =>
  prices.length > 1 &&
  prices[0]! > prices.at(-1)! &&
  prices.every((price, at) => !at || price <= prices[at - 1]!);
const focusedName = (page: Page) => page.evaluate(() => document.activeElement?.getAttribute('aria-label'));

async function searchFor({ type, page }: Shopper, words: string) {
  await type('搜索词', words);
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
}

for (const flavour of ['web', 'android'] as const)
  journey(
    `${flavour}: suggestion, results, sort, filter, book, and Back to the same rows at the same place`,
    async ({ open, tap, type, see, back, page }) => {
      await open('/');
      await tap(/^搜索/);
      await type('搜索词', '鲁');
      await page
        .getByRole('group', { name: '搜索建议' })
        .getByRole('button', { name: '鲁迅', exact: true })
        .tap();
      await see('仅看有货');
      await tap('价格');
      await tap('价格顺序');
      await tap('作者');
      await tap('鲁迅');
      await tap('确定');
      await see('作者，鲁迅');
      await expect.poll(async () => isFalling(await pricesOf(page)), longTimeout).toBe(true);
      expect((await namesOf(page)).filter((name) => !name.includes('，鲁迅'))).toEqual([]);

      await opened(page);
      const name = (await namesOf(page))[4]!;
      const card = page.getByRole('link', { name, exact: true });
      await card.evaluate((element) => element.scrollIntoView({ block: 'center' }));
      const place = await card.boundingBox();
      await tap(name);
      await see('更多作品');
      let searches = 0;
      page.on('request', (request) => void (request.url().includes(`${SEARCH}?`) && searches++));
      await back();
      await see('作者，鲁迅');
      await see('价格逆序');
      await expect.poll(() => card.boundingBox(), longTimeout).toEqual(place);
      expect(searches).toBe(0);

      await tap('搜索，鲁迅');
      await tap('清空搜索词');
      await page.getByRole('group', { name: '最近搜索' }).getByRole('button', { name: '鲁迅' }).waitFor();
      await tap('清除最近搜索');
      await see('清除成功');
    },
    { flavour },
  );

journey(
  'Two result screens keep their own hits, and a reload shows the search that was opened',
  async (shopper) => {
    const { open, tap, see, back, trouble, page } = shopper;
    await open('/Search?keyword=茶');
    await tap('搜索，茶');
    await searchFor(shopper, '小王子');
    await see(/^(抢购中，)?小王子，/);
    const hits = await namesOf(page);
    const book = hits.find((name) => !name.includes('电子书'))!;
    await trouble('slow=2500', '/api/quiran/item/wapItemDetail');
    await tap(book);
    // The discounted price of the list, also while the book's page loads.
    await see(/¥[\d.]+/.exec(book)![0]);
    expect(await page.getByText('更多作品').count()).toBe(0);
    await tap(/^译者/);
    await see(`译者，${itemNamed('小王子', 2).translator}`);
    await back();
    await see('更多作品');
    await back();
    await see('搜索，小王子');
    expect(await namesOf(page)).toEqual(hits);
    await page.reload();
    await see('搜索，茶');
    await see(/^茶经/);
  },
);

journey(
  'Quick changes on a slow line end on the last one, and a failure is never "no hits"',
  async (shopper) => {
    const { open, tap, see, trouble, page } = shopper;
    await open('/Search?sort=30');
    await see('新品');
    await cards(page).first().waitFor();
    await trouble('slow=2500', SEARCH);
    const late = page.waitForResponse(/sort=10/);
    await tap('销量');
    await tap('价格');
    await tap('价格顺序');
    await (await late).finished();
    await expect.poll(async () => isFalling(await pricesOf(page)), longTimeout).toBe(true);

    await trouble('fail', SEARCH);
    await tap('搜索');
    await searchFor(shopper, '没有这本书');
    await see('重新加载');
    expect([await cards(page).count(), await page.getByText(NO_HITS).count()]).toEqual([0, 0]);
    await tap('重新加载');
    await see(NO_HITS);
    await see('为您推荐');
  },
);

journey(
  'From "去凑单", goods are added until the promotion is reached, and the cart agrees',
  async (shopper) => {
    const { tap, see, gone, back, trouble, offline, page } = shopper;
    await openCart(shopper, [{ name: '藏书票 空白版' }]);
    await tap('去凑单');
    await see('还差77.00元，即可领取赠品');
    await tap('搜索');
    await searchFor(shopper, '本');

    await tap('加入购物车，布面精装手账本');
    await tap('关闭');
    await gone('数量');
    await see('还差77.00元，即可领取赠品');
    await tap('加入购物车，布面精装手账本');
    await tap('雾蓝');
    await tap('横线');
    await page
      .getByRole('dialog')
      .getByRole('button', { name: /^(确定|加入购物车)$/ })
      .tap();
    await see('加入购物车成功');
    await gone('还差77.00元');

    await tap('搜索，本');
    await searchFor(shopper, '阅读架');
    await tap('加入购物车，榉木阅读架');
    await see('满足条件，可选赠品');
    await see('总价：¥174.00');
    const book = allItems.find(({ shopId, type }) => shopId === 4 && type === 2)!;
    await fillCart(shopper, [{ name: book.name }]);
    await back();
    await see('活动商品已购满¥99.00元，可领取赠品1件');
    for (const name of ['榉木阅读架', '雾蓝/横线']) await see(name);

    // Another promotion's page doesn't begin with these figures.
    await trouble('fail', '/api/trade/cart/query/partial-render');
    await tap('去凑单');
    await see('加载失败，点击重试');
    expect(await (await see(/^总价/)).innerText()).not.toContain('174');
    await offline();
    await offline(false);
    await see('还差1件，即可享受满件折优惠');
  },
);

journey("An add that is answered late leaves another promotion's bar alone", async (shopper) => {
  const { tap, see, back, page } = shopper;
  const book = allItems.find(({ shopId, type }) => shopId === 4 && type === 2)!;
  await openCart(shopper, [{ name: '藏书票 空白版' }]);
  await tap('去凑单');
  await fillCart(shopper, [{ name: book.name }]);
  await tap('搜索');
  await searchFor(shopper, '阅读架');
  const add = await holdCalls(page, '**/cart/add*');
  await tap('加入购物车，榉木阅读架');
  await expect.poll(() => add.count).toBe(1);
  await back();
  await see(book.name);
  await tap('去凑单');
  await see('还差1件，即可享受满件折优惠');
  const asked = page.waitForResponse(/partial-render/);
  add.release();
  await asked;
  await see('加入购物车成功');
  await see('还差1件，即可享受满件折优惠');
});

journey(
  'A course goes into the cart without a sheet and only once, and never one that was bought',
  async ({ tap, see, page, openSignedIn }) => {
    // No promotion of the stand-in covers a course.
    await page.route(`**${SEARCH}?*`, (route) =>
      route.continue({ url: route.request().url().replace('activityId=7201', '') }),
    );
    const added = sentTo(page, '/cart/add');
    await openSignedIn('/Search?type=activity&searchType=course&query[activityId]=7201');
    await tap('加入购物车，古琴入门');
    await see('加入购物车成功');
    await tap('加入购物车，古琴入门');
    await see('该商品已经在购物车中，去付款');
    await tap('加入购物车，红楼梦人物课');
    await see('已购买此商品，马上开始学习吧');
    expect(added).toMatchObject([{ lines: [{ price: 26_800, quantity: 1, activityId: '7201' }] }]);
  },
);

journey(
  "An iPhone shows an item's own price there, also where that is nothing",
  async ({ open, see, page }) => {
    const data = [
      { id: 1, name: '甲', lowPrice: 990, iosPrice: 1200 },
      null,
      { id: 2, name: '乙', lowPrice: 990, iosPrice: 0 },
      { id: 3, name: '丙', lowPrice: 990, iosPrice: null, activities: [null] },
    ];
    const json = { entities: { data, total: 3 }, brands: null, attributes: [null] };
    await page.route('**/api/**/search?*', (route) => route.fulfill({ json }));
    for (const path of ['/Search', '/ShopSearch?shopId=2']) {
      await open(path);
      await see('甲');
      expect(await namesOf(page)).toEqual(['甲，¥12.00', '乙，免费', '丙，¥9.90']);
    }
  },
  { flavour: 'ios' },
);

journey(
  "A coupon's page lists its goods alone, with no way to add them on the spot",
  async ({ open, see, page }) => {
    await open('/Search?type=activity-coupon&query[activityId]=604&extra[label]=满减&extra[desc]=本店可用');
    await see('满减 本店可用');
    await cards(page).first().waitFor();
    const links = await cards(page).evaluateAll((all) => all.map((card) => card.getAttribute('href')));
    expect(itemsOfActivity(604).map(({ id }) => `/items/${id}`)).toEqual(expect.arrayContaining(links));
    expect(await page.getByLabel(/购物车/).count()).toBe(0);
  },
);

journey(
  'The key that confirms a composition does not search, and the panel works by keys alone',
  async (shopper) => {
    const { open, see, page } = shopper;
    await open('/SearchPop');
    await see('热门搜索');
    const input = await page.context().newCDPSession(page);
    await input.send('Input.imeSetComposition', { text: 'shi', selectionStart: 3, selectionEnd: 3 });
    await input.send('Input.dispatchKeyEvent', {
      type: 'rawKeyDown',
      key: 'Enter',
      windowsVirtualKeyCode: 229,
    });
    await input.send('Input.insertText', { text: '诗' });
    await see('搜索建议');
    await page.keyboard.press('Enter');
    await see('搜索，诗');
    expect(await page.evaluate(() => localStorage.getItem('searchHistoryObjs'))).not.toContain('shi');
    await cards(page).first().waitFor();

    const tabTo = async (name: string) => {
      for (let presses = 0; (await focusedName(page)) !== name; presses++) {
        if (presses > 60) throw new Error(`the Tab key never reaches ${name}`);
        await page.keyboard.press('Tab');
      }
    };
    await tabTo('筛选');
    await page.keyboard.press('Enter');
    await tabTo('最低价');
    await page.keyboard.type('40');
    await page.keyboard.press('Tab');
    await page.keyboard.type('19.99');
    await tabTo('古典文学');
    await page.keyboard.press('Space');
    await tabTo('确定');
    const [asked] = await Promise.all([page.waitForRequest(/lowPrice=1999/), page.keyboard.press('Enter')]);
    expect(asked.url()).toMatch(/(?=.*highPrice=4000)(?=.*backCategoryIds=11)/);
    await expect.poll(() => focusedName(page), longTimeout).toBe('筛选');

    await page.getByRole('dialog').waitFor({ state: 'hidden' });
    await page.keyboard.press('Enter');
    await tabTo('重置');
    await page.keyboard.press('Enter');
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'hidden' });
    await page.keyboard.press('Enter');
    expect(await (await see('最低价')).inputValue()).toBe('19.99');
  },
);

for (const flavour of flavours)
  journey(
    `${flavour}: a hot word's link opens its page and keeps its channel`,
    async ({ open, tap, see, page }) => {
      const hotWordsObjs = [{ key: '看茶', linkUrl: '/Search?keyword=茶&chtk=abc' }];
      await page.route('**/findWords*', (route) =>
        route.fulfill({ json: { hotWords: ['看茶'], hotWordsObjs } }),
      );
      await open('/');
      await tap('搜索');
      await tap('看茶');
      await see('搜索，茶');
      const token = async () => (await page.context().cookies()).find(({ name }) => name === 'chtk')?.value;
      await expect.poll(token, longTimeout).toBe('abc');
    },
    { flavour },
  );

journey(
  "A publisher's page: its design above its books, a failed page, a search within them, and new words in the whole shop",
  async (shopper) => {
    const { open, tap, see, trouble, back, page } = shopper;
    await open('/Search?keyword=松烟书局');
    // The designed page loads after the books, and must not be inserted above the viewport.
    await page.route('**/get-design-data*owner=2*', async (route) => {
      await cards(page).nth(3).waitFor();
      await route.continue();
    });
    await tap(/^松烟书局，/);
    const phone = await see('010-00001001');
    const bar = (await (await see('排序')).boundingBox())!;
    expect((await phone.boundingBox())!.y).toBeGreaterThan(bar.y + bar.height);
    await tap('价格');
    await tap('价格顺序');
    await expect.poll(async () => isFalling(await pricesOf(page)), longTimeout).toBe(true);

    await trouble('fail', '/api/quiran/item/search');
    const failure = page.getByRole('button', { name: '加载失败，点击重试' });
    await expect
      .poll(async () => {
        await cards(page)
          .last()
          .evaluate((card) => card.scrollIntoView());
        return failure.count();
      }, longTimeout)
      .toBe(1);
    expect(await cards(page).count()).toBeGreaterThan(0);

    await tap('搜索，在出版社内搜索');
    const asked = page.waitForRequest(/filters=publisherId%3A2/);
    await searchFor(shopper, '史记');
    await asked;
    await see(/史记（全四册）/);
    await tap('搜索，史记');
    await searchFor(shopper, '小王子');
    await see(/小王子，/);
    await back();
    await see('价格逆序');
    expect(await page.getByRole('dialog').count()).toBe(0);

    await open('/ShopSearch?shopId=2');
    await tap('价格');
    await tap('价格顺序');
    await expect.poll(async () => isFalling(await pricesOf(page)), longTimeout).toBe(true);
  },
  { flavour: 'ios' },
);
