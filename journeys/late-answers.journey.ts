import type { Page, Route } from 'playwright-core';
import { expect } from 'vitest';
import { fittingParams, rooms, visitsOf } from '../test/addresses';
import { controlNamed } from './harness/selectors';
import { journey } from './journey';

/** Claims that only a successful response can back. */
const CLAIMS = /暂无\S*|\S*没有(?!更多|打开)\S*|还没\S*|空空\S*|未绑定|¥0\.00|\S*不存在/;

/** This page never has any content. */
const withoutData = ['/evaluationdetail'];

/** What the top screen and the sheets above it say. Runs in the page. */
const look = () =>
  [
    [...document.querySelectorAll('main')].findLast(
      (main) => main.getBoundingClientRect().width > 0 && !main.closest('[inert]'),
    ),
    ...document.querySelectorAll<HTMLElement>('[role=dialog], [role=alertdialog], [role=status]'),
  ]
    .map((area) => area?.innerText ?? '')
    .join('\n');

/** Opens each address while all responses are late, and then lets them all fail. */
async function claimsWithoutAnswers(page: Page, shop: string, addresses: readonly string[]) {
  const wrong: string[] = [];
  let fail = () => {};
  let failed = Promise.resolve();
  const hold = async (route: Route) => {
    await failed;
    await route.abort().catch(() => {});
  };
  await page.route(/\/api\/(?!user$|_stand-in)/, hold);
  for (const address of addresses) {
    failed = new Promise((resolve) => (fail = resolve));
    await page.goto(shop + address);
    await page.locator('main').last().waitFor();
    await page.waitForTimeout(300);
    const late = CLAIMS.exec(await page.evaluate(look));
    if (late) wrong.push(`${address}: says "${late[0]}" while it loads`);
    fail();
    await page.waitForTimeout(300);
    const lost = CLAIMS.exec(await page.evaluate(look));
    if (lost) wrong.push(`${address}: says "${lost[0]}" after a failed load`);
  }
  return wrong;
}

for (const [room, routeNames] of rooms)
  journey(
    `No address of ${room} claims that there is nothing, unless the server said so`,
    async (shopper) => {
      const { page, signIn, shop } = shopper;
      await signIn();
      const fitting = await fittingParams(async (path, data) =>
        (await page.request.fetch(shop + path, data && { method: 'POST', data })).text(),
      );
      const visits = routeNames.flatMap((routeName) => visitsOf(routeName, fitting));
      const addresses = visits
        .filter(({ wanted, address }) => wanted === 'content' && !withoutData.includes(address))
        .map(({ address }) => address);
      // Mostly waiting, so two pages take their turns.
      const pages = [page, await page.context().newPage()];
      const claims = pages.map((one, half) =>
        claimsWithoutAnswers(
          one,
          shop,
          addresses.filter((_, at) => at % 2 === half),
        ),
      );
      expect((await Promise.all(claims)).flat()).toEqual([]);
    },
    { limit: 200 },
  );

/** Notes what moves by more than a line of text while the page fills. Runs in the page from its start. */
function noteMoves() {
  const moves: string[] = [];
  Object.assign(window, { moves });
  type Shift = { sources: { node: Node | null; previousRect: DOMRect; currentRect: DOMRect }[] };
  new PerformanceObserver((list) => {
    for (const { sources } of list.getEntries() as unknown as Shift[])
      for (const { node, previousRect, currentRect } of sources)
        // What was below the window has no former place.
        if (previousRect.height && Math.abs(currentRect.top - previousRect.top) > 20)
          moves.push(node?.textContent || 'something without a text');
  }).observe({ type: 'layout-shift', buffered: true });
}

/** Pages that load an upper part by itself: `late` stands in it or below it, and `soon` is what the others bring. */
const upperParts: { address: string; call: RegExp; soon: string | RegExp; late: string | RegExp }[] = [
  { address: '/buyer/order', call: /orderMsg/, soon: /实付款/, late: /谨防诈骗/ },
  { address: '/messagecenter', call: /message\/queryList/, soon: '消息中心', late: '交易物流' },
  { address: '/feedback', call: /feedback\/group/, soon: '意见反馈', late: '功能异常' },
  { address: '/buyer', call: /app\/config/, soon: '我的学习', late: '我的门票' },
  { address: '/ebook-reading-end/621101', call: /wapItemDetail/, soon: '阅读完成', late: '同作者作品' },
  { address: '/shops/2', call: /get-design-data/, soon: '综合', late: '本社畅销' },
  { address: '/items/611305', call: /purify/, soon: '返回', late: /神魔大战/ },
  { address: '/items/241102', call: /CourseDirectory/, soon: '红楼梦人物课', late: /全40章节/ },
  { address: '/evaluationslist', call: /item-more/, soon: '已评价', late: /安徒生童话/ },
];

journey('A part that comes late doesn’t push down what can already be read or tapped', async (shopper) => {
  const { page, signIn, open, see } = shopper;
  await signIn();
  await page.addInitScript(noteMoves);
  const moved: string[] = [];
  for (const { address, call, soon, late } of upperParts) {
    let release = () => {};
    const released = new Promise<void>((resolve) => (release = resolve));
    await page.route(call, async (route) => {
      await released;
      await route.continue();
    });
    await open(address);
    await see(soon);
    await page.waitForTimeout(300);
    release();
    await see(late);
    const moves = await page.evaluate(() => (window as unknown as { moves: string[] }).moves);
    moved.push(...moves.map((text) => `${address}: ${text.slice(0, 40)}`));
    await page.unroute(call);
  }
  expect(moved).toEqual([]);
});

const lostWrites: {
  what: string;
  address: string;
  taps: (string | RegExp)[];
  call: RegExp;
  isKept?: true;
}[] = [
  {
    what: 'an unpaid order is cancelled',
    address: '/buyer/order?activeTabIndex=1',
    taps: ['取消订单', '确定'],
    call: /buyer\/close/,
  },
  { what: 'an address is deleted', address: '/address', taps: [/^删除，/, '删除'], call: /shipping-address/ },
  { what: 'an invoice title is deleted', address: '/invoices', taps: [/^删除/], call: /api\/user\/invoice/ },
  {
    what: 'a post is deleted',
    address: '/ugc/my-post',
    taps: ['删除', /确认|确定|删除/],
    call: /post\/delete/,
  },
  {
    what: 'a book goes into the cart',
    address: '/items/111204',
    taps: ['加入购物车', '加入购物车'],
    call: /cart\/add/,
    isKept: true,
  },
  {
    what: 'a book becomes a favourite',
    address: '/items/132201',
    taps: ['收藏'],
    call: /item\/favorite/,
    isKept: true,
  },
];

for (const { what, address, taps, call, isKept } of lostWrites)
  journey(
    `When ${what} and the answer is lost, it isn't told as a failure, and the page shows it`,
    async (shopper) => {
      const { page, openSignedIn, tap, see } = shopper;
      // The server carries it out.
      await page.route(call, async (route) => {
        if (route.request().method() === 'GET') return route.continue();
        await route.fetch();
        return route.abort();
      });
      await openSignedIn(address);
      await see(taps[0]!);
      const rows = () => page.locator(controlNamed(taps[0]!)).count();
      const before = await rows();
      for (const name of taps) await tap(name);
      await see(/可能/);
      if (!isKept) await expect.poll(rows).toBeLessThan(before);
    },
  );
