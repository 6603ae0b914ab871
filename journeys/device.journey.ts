import { expect } from 'vitest';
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
  async ({ page, open }) => {
    await page.setViewportSize({ width: 1280, height: 900 });
    await open();
    const phone = page.frameLocator('iframe');
    await phone.getByRole('tab', { name: '首页' }).waitFor();
    await page.getByRole('button', { name: '无网络' }).click();
    await page.getByText('networkStateDidChange').first().click();
    await page.getByText('"type":"none"').waitFor();
    await page.getByRole('button', { name: '切到后台' }).click();
    await phone.getByText('主屏幕').waitFor();
  },
  { flavour: 'ios' },
);
