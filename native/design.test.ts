import { expect, test } from 'vitest';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)(
  'on %s the home page is drawn as the server designs it, and leads on',
  async (platform) => {
    const phone = await startPhone(platform);
    await phone.see('听名家讲');
    await phone.tap('全部分类');
    await phone.tap('现代文学');
    await phone.see('长篇小说');
    expect(phone.errors).toEqual([]);
  },
);
