import { expect, test } from 'vitest';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)(
  'the %s bundle starts and shows its first screen',
  async (platform) => {
    const phone = await startPhone(platform);
    await phone.see('Norvel书店');
    expect(phone.errors).toEqual([]);
  },
);
