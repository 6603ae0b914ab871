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
