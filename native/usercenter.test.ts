/*
 * Walks through the user's own pages: from Me to the store's rating link, from the message centre
 * to a list, and twice through clearing the cache.
 */
import { expect, test, vi } from 'vitest';
import { startPhone, startThroughLogin } from './phone';

test('an iPhone shows Me, and leads from there to the rating in its store', async () => {
  const phone = await startThroughLogin('ios', '/buyer');
  await phone.see('12，我的收藏');
  await phone.tap('账户设置');
  await phone.see('退出登录');
  await phone.tap('关于我们');
  await phone.tap('给我评分');
  const { input } = await phone.until('opened link', () =>
    phone.device.log.find(({ name }) => name.endsWith('openURL')),
  );
  // The log holds the input with quotes around it, so the pattern includes them.
  expect(input).toMatch(/^"itms-apps:\/\/[\w.]+\/cn\/app\/id\d+\?mt=8&action=write-review"$/);
  expect(phone.errors).toEqual([]);
});

test('a phone opens a list of messages from their centre', async () => {
  const phone = await startThroughLogin('android', '/messagecenter');
  await phone.tap('交易物流');
  await phone.see('订单支付成功');
  expect(phone.errors).toEqual([]);
});

test('a cache that fails to be cleared says so, and can be cleared later', async () => {
  const phone = await startPhone('android', { openedBy: 'daverezoda:///appsetting' });
  const cache = phone.device.modules.CacheManager as { clearCache(): Promise<void> };
  // Just the first call is rejected. The next one reaches the module's own method again, so the
  // loop meets the failure first and the success second, without a restart between them.
  vi.spyOn(cache, 'clearCache').mockRejectedValueOnce(new Error('busy'));
  for (const outcome of ['清除缓存失败，请重试', '清除缓存成功']) {
    await phone.tap('清除缓存');
    await phone.tap('确认');
    await phone.see(outcome);
  }
  expect(phone.errors).toEqual([]);
});
