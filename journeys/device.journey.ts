import { expect } from 'vitest';
import { drag } from './harness/mouse';
import { journey } from './journey';

journey(
  'The environment chosen in the switch is still chosen after a restart',
  async ({ open, see, device }) => {
    const told = async () => {
      const events = (await device.log()).filter(({ name }) => name === 'envswitch');
      return events.map(({ input }) => JSON.parse(input).id);
    };
    await open();
    await see('首页');
    await device.environment('test');
    expect(await told()).toEqual(['local', 'test']);
    await open();
    await expect.poll(told).toEqual(['test']);
  },
  { flavour: 'android' },
);

journey(
  'The Android key leaves the app from its first screen, and a tap comes back',
  async ({ open, see, tap, back, gone }) => {
    await open();
    await see('首页');
    await back();
    await tap('返回 Norvel书店');
    await gone('主屏幕');
  },
  { flavour: 'android' },
);

journey(
  'In a wide window the panel drives the phone beside it',
  async ({ page, openSignedIn }) => {
    await page.setViewportSize({ width: 1280, height: 900 });
    await openSignedIn('/');
    const phone = page.frameLocator('iframe');
    await phone.getByRole('tab', { name: '首页' }).waitFor();
    const rows = page.locator('.controls');
    expect(await rows.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0);
    await rows.getByRole('button', { name: '发货', exact: true }).click();
    await rows.getByText(/^发货：订单 \d+/).waitFor();
    await rows.getByRole('button', { name: '查看最新短信' }).click();
    await rows.getByText('没有短信').waitFor();
    await page.getByRole('button', { name: '无网络' }).click();
    await page.getByText('networkStateDidChange').first().click();
    await page.getByText('"type":"none"').waitFor();
    await page.getByRole('button', { name: '切到后台' }).click();
    await phone.getByText('主屏幕').waitFor();
  },
  { flavour: 'ios' },
);

journey(
  'A mouse drag opens a swipe row and scrolls the list, and is no tap',
  async ({ page, openSignedIn, see }) => {
    await openSignedIn('/collections');
    const book = await see(/^红楼梦/);
    const place = async () => (await book.boundingBox())!;
    const before = await place();
    await drag(page, [300, before.y + 10], [-40, 0]);
    // After release, the row slides on to the full width of its button.
    await expect.poll(async () => before.x - (await place()).x).toBeGreaterThan(70);
    await drag(page, [200, 500], [0, -40]);
    await expect.poll(async () => before.y - (await place()).y).toBeGreaterThanOrEqual(40);
    await see('我的收藏');
  },
  { flavour: 'android' },
);
