/*
 * Checks where the shopper ends up when history, logins, other tabs, releases or the network get
 * in the way. The journeys drive the page through the harness and use Playwright's routes to break
 * or delay chosen requests, then look at the address, the text and the history behind the page. A
 * route or listener affects just the requests that come after it, so its place among the steps is
 * part of each test.
 */
import { expect } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { logIn } from './harness/login';
import { Shopper } from './harness/shopper';
import { journey } from './journey';

const book = `/items/${itemNamed('囚绿记').id}`;

journey(
  'A page opened by its address has the shop behind it, also after a reload',
  async ({ open, see, tap, back, page }) => {
    await open(book);
    await see('加入购物车');
    // Path and query are compared together, so an address that was rewritten on the way in would
    // fail.
    expect(new URL(page.url()).pathname + new URL(page.url()).search).toBe(book);
    await tap('购物车');
    await see('随便逛逛');
    await page.reload();
    await see('随便逛逛');
    await back();
    await see('加入购物车');
    await back();
    // The first step back led from the cart to the book, this one to the shop's front page, which
    // the test itself never opened.
    await page.waitForURL(/\/index#1$/);
    await see('限时特惠');
    await page.goForward();
    await see('加入购物车');
  },
);

journey('Two quick taps open one page, whose picture stays closed', async ({ open, see, back, page }) => {
  await open('/Search?keyword=鲁迅');
  await see('野草');
  const { x, y } = (await page.getByRole('link', { name: /^野草/ }).first().boundingBox())!;
  // Tap from inside the page: sent from the test, the last tap could be too late for a double tap.
  await page.evaluate(
    async ([left, top]) => {
      // The element is looked up anew for each press, so a press hits whatever lies at that point
      // by then: first the link, later perhaps the picture of the page it opened.
      const press = () => (document.elementFromPoint(left, top) as HTMLElement).click();
      const start = performance.now();
      press();
      press();
      // Until here, no tap opens another page.
      await new Promise((done) => setTimeout(done, 250));
      // On a slow machine the third press would come too late to count as quick, so it is left out
      // after 380 ms.
      if (performance.now() - start < 380) press();
    },
    [x + 90, y + 90] as const,
  );
  await see('加入购物车');
  await back();
  await page.waitForURL(/\/search/);
});

journey('A guest who backs out of the login stays on the list, which offers it again', async (shopper) => {
  const { open, see, tap } = shopper;
  await open('/aftersalelist');
  await see('忘记密码');
  await tap('返回');
  await see('请先登录');
  await tap('去登录');
  await logIn(shopper);
  await see('申请售后');
});

journey('Whoever turns back at the login is not sent there again', async ({ open, see, tap, page }) => {
  await open('/associatedthirdaccounts');
  await see('请登录');
  await see('忘记密码');
  await tap('返回');
  await page.waitForURL(/associatedthirdaccounts/);
  // Gives an unwanted second redirect a second to happen; without the pause, the check could pass
  // before it.
  await page.waitForTimeout(1000);
  expect(page.url()).toContain('associatedthirdaccounts');
  await tap('返回');
  await see('限时特惠');
});

journey(
  'A page that was open during a new release is loaded anew, where it was',
  async ({ open, see, tap, page }) => {
    await open();
    await see('限时特惠');
    // Stands for the age of the loaded page. The first navigation request after this point clears
    // it, and from then on the screen's script is served normally.
    let isOld = true;
    page.on('request', (request) => {
      if (request.isNavigationRequest()) isOld = false;
    });
    await page.route(/\/assets\/CategoryScreen/, (route) =>
      isOld ? route.fulfill({ status: 404 }) : route.continue(),
    );
    const newer = '<script type="module" src="/assets/newer.js"></script>';
    // Registered after `open()`, so the first load still got the real page; from now on a request
    // for `/` sees a different entry script.
    await page.route(
      ({ pathname }) => pathname === '/',
      (route) => route.fulfill({ body: newer }),
    );
    await tap('分类');
    await see('外国文学');
  },
  { expected: /404/ },
);

journey(
  'A screen whose code did not come opens once the network is back',
  async ({ open, see, tap, page }) => {
    // Shared by the two handlers below: while it is true, scripts are cut off, and a navigation
    // sets it back to false.
    let isDown = false;
    await page.route(/\/assets\/.*\.js$/, (route) => (isDown ? route.abort() : route.continue()));
    // Simulates browsers that never refetch a failed script: only a page load gets it.
    page.on('request', (request) => request.isNavigationRequest() && (isDown = false));
    // The `!` is sound because a promise runs its executor at once, so the function is assigned
    // before it is called.
    let restoreNetwork!: () => void;
    const isRestored = new Promise<void>((done) => (restoreNetwork = done));
    // Keeps requests for `/` waiting until `restoreNetwork` is called. The `catch` covers a
    // request that the page has dropped by then, which can no longer be continued.
    await page.route(
      ({ pathname }) => pathname === '/',
      (route) => isRestored.then(() => route.continue()).catch(() => {}),
    );
    await open('/index');
    await see('限时特惠');
    isDown = true;
    await tap('发现');
    await see('页面加载失败，请重试');
    await tap('重试');
    // Released after the tap, so the retry begins while the network is still out and has to wait
    // for it.
    restoreNetwork();
    await see('发帖');
  },
  { expected: /ERR_FAILED/ },
);

// Each row holds a page, the part of the address whose calls are cut off at first, and a text that
// shows once they succeed.
for (const [path, missing, text] of [
  ['/ugc/post-detail/5006', 'comment/list', '南窗旧客'],
  ['/memberpoint', 'quiran/member', /^购物奖励/],
] as const)
  journey(
    `${path} asks once for what it lacks when the network is back`,
    async ({ openSignedIn, see, offline, page }) => {
      const calls: string[] = [];
      await page.route(`**/${missing}**`, (route) => route.abort());
      await openSignedIn(path);
      await see(/加载失败/);
      await page.unrouteAll();
      // Attached after the first load, so the calls that failed there aren't counted.
      page.on('request', (request) => calls.push(request.url()));
      await offline();
      await offline(false);
      await see(text);
      // The set drops repeats, so the lists differ as soon as one address was asked for twice: [a,
      // b, a] against [a, b].
      expect(calls).toEqual([...new Set(calls)]);
    },
  );

journey('After a login in another tab, open pages are filled for the new user', async (shopper) => {
  const { open, see, tap, back, signIn } = shopper;
  await signIn('13800138010');
  await open('/buyer');
  await see('闻舟');
  // A new login ends the old one, which would fail the requests still in flight.
  await shopper.page.waitForLoadState('networkidle');
  // Signs in as the default shopper without touching the open page, which still shows 闻舟.
  await signIn();
  // The settings page fetches the user but shows no name, so wait for the response.
  const userChecked = shopper.page.waitForResponse('**/api/user');
  await tap('账户设置');
  // Waits for the whole body, so that going back doesn't cut the answer off.
  await (await userChecked).finished();
  await see('退出登录');
  await back();
  await see('夏天的书');
  await see('12，我的收藏');
});

journey('Other tabs follow a logout and a login, and leave the new cookie alone', async (shopper) => {
  const { open, tap, page, shop, openSignedIn } = shopper;
  // The tab is made in the same browser context and therefore shares cookies and `localStorage`
  // with the first one.
  const newTab = async (path: string, text: string) => {
    const tab = new Shopper(await page.context().newPage(), page.context(), shop, 'web');
    await tab.open(path);
    await tab.see(text);
    return tab;
  };
  await openSignedIn('/setting');
  const orders = await newTab('/buyer/order', '我的订单');
  const feed = await newTab('/discover', '书店编辑部');
  await tap('退出登录');
  await tap('确定');
  // The personal page has to give way to the front page, while the public feed may stay as it is.
  await orders.see('限时特惠');
  await feed.see('书店编辑部');
  await orders.tap('我');
  await orders.see('忘记密码');
  await open('/login');
  await logIn(shopper, '13800138010');
  // Nobody touches this tab: its login screen has to go by itself after the login in the first
  // one.
  await orders.gone('忘记密码');
  await orders.tap('我');
  await orders.see('闻舟');
  await feed.see('书店编辑部');
  // Read last, when both other tabs have reacted; a tab still clearing up after the old logout
  // would have emptied it by now.
  expect(await page.evaluate(() => localStorage.getItem('u_c'))).toBeTruthy();
});

journey('Back closes an open sheet and leaves its page alone', async ({ open, see, tap, back, page }) => {
  await open(book);
  // Both ways to close run on a newly opened sheet. If either left an entry in the history, the
  // single `back()` below wouldn't reach the front page.
  for (const close of [back, () => page.keyboard.press('Escape')]) {
    await tap('加入购物车');
    await page.getByRole('dialog').waitFor();
    await close();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  }
  await see('加入购物车');
  await back();
  await page.waitForURL(/\/index#1$/);
});

journey(
  'A reloaded guarded page knows its user, and without one comes back after the login',
  async (shopper) => {
    const { see, trouble, page, openSignedIn } = shopper;
    await openSignedIn('/changepwd');
    await see('请输入原密码');
    // Delays the answer about the user, so the reloaded page has to wait for it instead of taking
    // the shopper for a guest.
    await trouble('slow=800', '/api/user');
    await page.reload();
    await see('请输入原密码');

    // Login state may sit in cookies or in storage, so both are emptied before the reload.
    await page.context().clearCookies();
    await page.evaluate(() => localStorage.clear());
    await page.reload();
    await logIn(shopper);
    await see('请输入原密码');
    // One step back has to skip the login, which must leave no entry of its own.
    await page.goBack();
    await see('限时特惠');
  },
);

journey('An address without a required parameter finds no page', async ({ open, see }) => {
  await open('/articledetail');
  await see('找不到页面');
});

journey('A reload of the upgrade page tries the shop again', async ({ open, see, page }) => {
  await page.route(/\/api\/trade\/cart/, (route) =>
    route.fulfill({ status: 503, body: '当前系统正在升级中，请稍后重试' }),
  );
  await open('/buyer/cart');
  await see('升级中');
  // Has to come before the reload, which would otherwise get the 503 again.
  await page.unrouteAll();
  await page.reload();
  await see('随便逛逛');
});

journey(
  'A link that arrives during the consent opens after the guide, with its channel token',
  async ({ open, see, tap, device, page }) => {
    // Picks the entries of the device's log whose input carries the link's token; the list is
    // empty before the consent and has one entry after the guide.
    const tokens = async () => (await device.log()).filter(({ input }) => input?.includes('chtk=abc;'));
    await open();
    await see('用户协议和隐私政策提示');
    await device.openLink('/articlewebview?article=pointRule&chtk=abc');
    expect(await tokens()).toEqual([]);
    await tap('同意');
    await see(/^一本打开的书/);
    // A tap within 200 ms of the last one doesn't navigate.
    await page.waitForTimeout(200);
    // `dispatchEvent` fires the click directly, without the checks and waits of a normal tap.
    await page.getByRole('button', { name: '进入商城' }).dispatchEvent('click');
    await see('积分规则');
    expect(await tokens()).toHaveLength(1);
  },
  { flavour: 'android', installed: 'now' },
);

journey(
  'A personal page whose login check fails keeps its address, and opens with the retry or the network',
  async ({ see, gone, tap, back, signIn, open, offline, page }) => {
    await signIn();
    for (const retry of [() => tap('重试'), () => offline().then(() => offline(false))]) {
      // Set anew in each round, because `unrouteAll` below removes it before the retry.
      await page.route(/\/api\/user$/, (route) => route.abort());
      await open('/buyer/order');
      await see('页面加载失败，请重试');
      expect(new URL(page.url()).pathname).toBe('/buyer/order');
      await page.unrouteAll();
      await retry();
      await see('我的订单');
      await gone('页面加载失败，请重试');
    }
    await back();
    await see('限时特惠');
  },
);

journey(
  'Me, tapped without a network, loads by itself when it is back',
  async ({ see, tap, openSignedIn, offline, page }) => {
    // The clock has to be in place before the page loads, so that the page's own timers and dates
    // follow it.
    await page.clock.install();
    await openSignedIn('/');
    await see('限时特惠');
    // By then, the login has to be confirmed again.
    await page.clock.fastForward('06:00');
    await offline();
    await tap('我');
    await see(/页面加载失败|无法连接到网络/);
    await offline(false);
    await see('2，优惠券');
  },
);
