import { expect } from 'vitest';
import { drag } from './harness/mouse';
import type { Shopper } from './harness/shopper';
import { scan } from './harness/scanning';
import { opened } from './harness/touch';
import { journey } from './journey';

const android = { flavour: 'android' } as const;
const installed = { ...android, installed: 'now' } as const;
const dialog = '用户协议和隐私政策提示';

/** Matches the native calls to analytics, monitoring and other outside services. */
const outside =
  /SensorsAnalytics|RNUMeng|RNMonitor|RNInit|getDeviceId|initPush|Music|PLV|Udesk|UDesk|AuthRequest/;
const reports = async ({ device }: Shopper) =>
  (await device.log()).map(({ name }) => name).filter((name) => outside.test(name));

/** Turns the guide with the mouse, and waits until it rests on another picture. */
async function turnGuide({ page }: Shopper, turn: () => Promise<void>) {
  const shown = () => page.getByRole('group', { name: '轮播' }).locator('> * > :not([inert])').innerHTML();
  const before = await shown();
  await turn();
  await expect.poll(async () => (await shown()) !== before).toBe(true);
}

journey(
  'Before consent nothing is reported; the terms can be read and a few books looked at',
  async (shopper) => {
    const { page, open, see, gone, tap, back } = shopper;
    const deviceIds: (string | undefined)[] = [];
    page.on('request', (request) => {
      if (request.url().includes('/api/')) deviceIds.push(request.headers()['devid']);
    });
    await open();
    await see(dialog);
    await back();
    await tap('《隐私政策》');
    await see('我们收集的信息');
    await back();
    await tap('暂不同意');
    await gone(dialog);
    await expect.poll(() => page.getByRole('link', { name: /¥/ }).count()).toBe(18);
    await tap(/^朝花夕拾/);
    await see(dialog);
    expect(await reports(shopper)).toEqual([]);
    expect(deviceIds.filter(Boolean)).toEqual([]);

    // A refusal isn't stored: the next start asks again.
    await open();
    await see(dialog);
  },
  installed,
);

journey(
  'Before consent nothing opens but its own articles',
  async ({ open, see, tap, page }) => {
    const link = '<a href="/category">去逛逛</a>';
    let isMissing = true;
    await page.route(/\/api\/article\/detail/, (route) =>
      isMissing
        ? route.fulfill({ status: 404, json: { error: '文章不存在' } })
        : route.fulfill({ json: { title: '隐私政策', content: `<p>${link}</p>`, status: 'published' } }),
    );
    await open();
    await tap('《用户协议》');
    await tap('随便逛逛');
    await see(dialog);
    isMissing = false;
    await tap('《隐私政策》');
    await tap('去逛逛');
    await see(dialog);
    await tap('同意');
    await see(/^一本打开的书/);
  },
  installed,
);

journey(
  'Consent leads over the guide to the shop and starts its services; the next start shows the advertisement',
  async (shopper) => {
    const { page, open, see, tap, back } = shopper;
    await open('/articlewebview?article=pointRule');
    await tap('同意');
    await see(/^一本打开的书/);
    await opened(page);
    await turnGuide(shopper, () => drag(page, [300, 400], [-60, 0]));
    await back();
    await turnGuide(shopper, () => page.mouse.wheel(0, -100));
    await turnGuide(shopper, () => page.mouse.click(200, 400));
    await turnGuide(shopper, () => page.mouse.wheel(0, 100));
    await tap('进入商城');
    // The link that started the app opens after the consent.
    await see('积分规则');
    await back();
    await see('首页');
    const started = ['RNInitModule.autoinit', 'SensorsAnalytics.init', 'RNMonitor.init'];
    await expect.poll(() => reports(shopper)).toEqual(expect.arrayContaining(started));
    const asked = page.waitForRequest(/\/api\//);
    await tap('分类');
    expect((await asked).headers()['devid']).toBeTruthy();

    await open();
    await see(/^剩余\d秒 跳过/);
    await see('首页');
    await open();
    await tap('点击查看详情>>');
    await see('世界名著');
    await back();
    await see('首页');
  },
  installed,
);

journey(
  'A new version of the app asks again, and starts its services once',
  async (shopper) => {
    await shopper.page.addInitScript(() => localStorage.removeItem('android:isEnter1.0.0'));
    await shopper.open();
    await shopper.see(dialog);
    await expect.poll(() => reports(shopper)).toContain('SensorsAnalytics.init');
    await shopper.tap('同意');
    await shopper.gone(dialog);
    const names = await reports(shopper);
    expect(names.filter((name) => name === 'SensorsAnalytics.init')).toHaveLength(1);
  },
  android,
);

journey(
  'An offered version can be put off, a forced one cannot',
  async ({ page, open, see, gone, tap, back, device }) => {
    await open();
    await device.offerUpdate('optional');
    await see('版本更新');
    await tap('取消');
    await gone('版本更新');

    await device.offerUpdate('forced');
    await see('版本更新');
    await back();
    await page.touchscreen.tap(195, 60);
    await see('版本更新');
    expect(await page.getByRole('button', { name: '取消' }).count()).toBe(0);
    await tap('现在更新');
    await see('下载安装包');
  },
  android,
);

journey(
  'A tapped notification and a link from elsewhere open their item, also over the advertisement',
  async ({ page, open, see, tap, back, device }) => {
    const shows = (path: string) =>
      page.waitForFunction(
        (wanted) =>
          window.device!.log().some(({ name, input }) => name.endsWith('onPageStart') && input === wanted),
        JSON.stringify(path),
      );
    await open();
    await see('首页');
    await device.tapPush('/items/111101');
    await shows('/items/111101');
    await back();
    await device.openLink('/items/111102');
    await shows('/items/111102');

    await open();
    await see(/^剩余/);
    await device.tapPush('/items/111103');
    await shows('/items/111103');
    await back();
    await tap('分类');
  },
  android,
);

journey(
  'A partner page scans, leads back into the shop, and a foreign address opens nothing',
  async (shopper) => {
    const { page, open, see, tap, device } = shopper;
    await open('/webpage?uri=/partner');
    await page.frameLocator('iframe').getByText('扫一扫').tap();
    await tap('允许');
    await scan(shopper, '/items/111101');
    await page.frameLocator('iframe').getByText('/items/111101').waitFor();
    await page.frameLocator('iframe').getByText('去书店看看').tap();
    await see('首页');
    await open('/webpage?uri=https%3A%2F%2Fevil.example%2F');
    await see('找不到页面');
    expect((await device.log()).filter(({ name }) => name.includes('openURL'))).toEqual([]);
  },
  android,
);

journey(
  'Who could not read the terms is not asked to accept them',
  async ({ page, open, see, tap, trouble }) => {
    await open();
    await see('首页');
    await trouble('fail', '/api/article/');
    await open('/articlewebview?article=registerNotes&target=Register');
    await see('加载失败，请检查网络后重试');
    expect(await page.getByRole('button', { name: '同意', exact: true }).count()).toBe(0);
    await tap('重新加载');
    await see('注册须知');
    await tap('同意');
    await see('注册');
  },
);

journey(
  'In a wide window the keys, and the wheel beside the column, scroll the page',
  async ({ open, page }) => {
    await page.setViewportSize({ width: 1200, height: 800 });
    await open();
    // The page renders in slices, so wait until it is tall enough.
    await page.waitForFunction(() =>
      [...document.querySelectorAll('div')].some(({ scrollHeight }) => scrollHeight > 1.5 * innerHeight),
    );
    const scrolled = () =>
      page.evaluate(() =>
        Math.max(...[...document.querySelectorAll('div')].map(({ scrollTop }) => scrollTop)),
      );
    await page.keyboard.press('PageDown');
    await expect.poll(scrolled).toBeGreaterThan(300);
    await page.mouse.move(50, 400);
    await page.mouse.wheel(0, -2000);
    await expect.poll(scrolled).toBe(0);
  },
);
