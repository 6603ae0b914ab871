/*
 * Follows a gift card from its link into the cart. The same button is tapped twice, before 500元 is
 * chosen and after it, and the cart must then count one piece.
 */
import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)(
  'on %s a link opens an item, and what is chosen of it goes into the cart',
  async (platform) => {
    const link = `daverezoda:///items/${itemNamed('书香礼品卡 梅').id}`;
    const phone = await startPhone(platform, { openedBy: link });
    await phone.see('书香礼品卡 梅');
    await phone.tap('加入卡清单');
    await phone.tap('500元');
    await phone.see('已选\u00A0\u00A0500元');
    await phone.tap('加入卡清单');
    await phone.see('加入清单成功');
    await phone.see('卡清单，1件');
    expect(phone.errors).toEqual([]);
  },
);
