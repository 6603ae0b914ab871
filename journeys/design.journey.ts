import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { fingerOn } from './harness/touch';
import { journey } from './journey';

const designCalls = (page: Page) => {
  const calls: string[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('/get-design-data')) calls.push(searchParams.get('path')!);
  });
  return calls;
};

/** A swipe upwards, as a thumb does it. */
async function swipe(page: Page, distance: number) {
  const touch = await fingerOn(page);
  const from = distance > 0 ? 700 : 200;
  await touch('touchStart', { x: 195, y: from });
  for (let step = 1; step <= 10; step++)
    await touch('touchMove', { x: 195, y: from - (distance * step) / 10 });
  await touch('touchEnd');
}

/** The visible page's scroll position, once scrolling has stopped. */
async function placeOf(page: Page) {
  let place = -1;
  for (;;) {
    const next = await page.evaluate(() =>
      Math.max(
        0,
        ...[...document.querySelectorAll('[role=list]')]
          .filter((list) => list.checkVisibility())
          .map((list) => list.parentElement!.parentElement!.scrollTop),
      ),
    );
    if (next === place) return place;
    place = next;
    await page.waitForTimeout(150);
  }
}

/**
 * The y of a link at `x` near the middle of the window, since a swipe ends at a different place each time.
 * Runs in the page.
 */
function heightOfLink(x: number): number {
  for (let y = 300; y < 650; y += 10)
    if (document.elementFromPoint(x, y)?.closest('[role=link], a')) return y;
  throw new Error('no link in sight');
}

journey('The home page stands still while it fills, and Back returns to the same place', async (shopper) => {
  const { open, see, tap, back, page } = shopper;
  const calls = designCalls(page);
  await page.addInitScript(() => {
    const shifts: number[] = [];
    Object.assign(window, { shifts });
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) shifts.push((entry as unknown as { value: number }).value);
    }).observe({ type: 'layout-shift', buffered: true });
  });
  await open();
  await see('听名家讲');
  await see('限时特惠');
  // index.html has already requested it; a second request would waste time on a slow network.
  expect(calls).toEqual(['/index']);

  for (let turn = 0; turn < 3; turn++) await swipe(page, 600);
  await see('随身的电子书');
  const shifts = await page.evaluate(() => (window as unknown as { shifts: number[] }).shifts);
  expect(shifts.reduce((sum, shift) => sum + shift, 0)).toBeLessThan(0.05);

  const place = await placeOf(page);
  expect(place).toBeGreaterThan(500);
  await page.touchscreen.tap(100, await page.evaluate(heightOfLink, 100));
  await page.waitForURL(({ pathname }) => pathname !== '/' && pathname !== '/index');
  await back();
  await see('随身的电子书');
  expect(await placeOf(page)).toBe(place);
  await tap('分类');
  await tap('首页');
  expect(await placeOf(page)).toBe(place);
});

journey(
  'Without a network the shop opens as it was last seen',
  async ({ open, see, gone, tap, page, trouble }) => {
    await open();
    await see('听名家讲');
    await page.waitForFunction(() => localStorage.getItem('/index'));
    await page.route('**/api/**', (route) => route.abort());
    await open();
    await see('听名家讲');

    await page.evaluate(() => localStorage.clear());
    await open();
    await see('无法连接到网络');
    await page.unroute('**/api/**');
    await tap('刷新试试');
    await see('听名家讲');
    await gone('无法连接到网络');

    await trouble('fail', '/api/design');
    await open('/activity/children');
    await see('服务器开小差了，请稍后重试');
    await tap('重新加载');
    await see('亲子共读');
  },
  { expected: /ERR_FAILED/ },
);

journey(
  'Categories, a ranking and the announcements are browsed',
  async ({ open, see, tap, type, back, page }) => {
    await open('/category');
    await tap('现代文学');
    await see('散文');
    await tap('短篇小说');
    await page.waitForURL(/frontCategoryId/);

    await open('/activity/ranking');
    await page.getByRole('link', { name: /^1 / }).waitFor();
    await tap('电子书榜');
    await page.getByRole('link', { name: /^10 / }).waitFor();

    await open('/articles');
    await tap('书店公告');
    await tap('节日期间配送时间调整');
    await see(/^发布时间: \d{4}\.\d\d\.\d\d/);
    await back();
    await tap('搜索公告');
    await type('文章关键字', '红楼梦');
    await tap('搜索');
    await see('一百位读者共读《红楼梦》');
  },
);

journey('Lists among other blocks scroll with their page, and nothing is out of reach', async (shopper) => {
  const { open, see, tap, page } = shopper;
  const ranked = (place: number) => page.getByRole('link', { name: new RegExp(`^${place} `) });
  await open('/activity/reading-day');
  await ranked(10).first().waitFor();
  // More blocks follow, so the ranking grows only on request.
  await tap('查看更多');
  await ranked(11).waitFor();
  await tap('全部好书');
  await see('综合');
  await tap('看榜单');
  await ranked(2).last().waitFor();
  await page.mouse.move(195, 400);
  // The announcements come last, and load their next page by themselves.
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 2000);
      return page.getByText('没有更多啦').count();
    })
    .toBe(1);
  await see('谨防冒充客服的电话');

  await open('/shops/2');
  await see('本社畅销');
  await ranked(3).waitFor();
});

journey('Another tab leaves the page where it is, whatever comes of it', async (shopper) => {
  const { open, see, tap, trouble, page } = shopper;
  await open('/activity/world-classics');
  await see('傲慢与偏见');
  await page.mouse.move(195, 400);
  await page.mouse.wheel(0, 400);
  const place = await placeOf(page);
  expect(place).toBeGreaterThan(300);
  await trouble('fail', '/api/design');
  await tap('法国');
  await see('载入出错');
  expect(await placeOf(page)).toBe(place);
  await tap('重新加载');
  await see('羊脂球');
  expect(await placeOf(page)).toBe(place);
});

journey(
  'A page that is gone leads home; on days of mourning home is grey',
  async ({ open, see, page, ask }) => {
    await open('/activity/never-was');
    await see('找不到页面');
    await see('听名家讲');
    const isGrey = () =>
      [...document.querySelectorAll('div')].some((box) => getComputedStyle(box).filter.includes('grayscale'));
    expect(await page.evaluate(isGrey)).toBe(false);
    const data = { enableHomeFillGray: true };
    await ask('POST /api/_stand-in/config', data);
    await open();
    await page.waitForFunction(isGrey);
  },
);
