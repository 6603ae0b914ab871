import { expect } from 'vitest';
import { ebookPath, fileOnServer, filesOnPhone, shownText, startReading } from './harness/reading';
import { journey } from './journey';

journey(
  'A download pauses when Wi-Fi is left, and after a restart goes on to the very file',
  async (shopper) => {
    const { open, tap, see, back, signIn, device, page } = shopper;
    await signIn();
    await open(ebookPath('菜根谭'));
    await device.stallDownloadsAt(0.4);
    await tap('免费阅读');
    await see(/加载中[1-4]\d%/);
    // The transfer outlives its page.
    await back();
    await device.network('cellular');
    await see('当前为非WIFI环境，将暂停加载');

    await open(ebookPath('菜根谭'));
    await tap(/已加载[1-4]\d% 继续/);
    await see(/消耗手机流量，是否继续？/);
    const resumed = page.waitForResponse('**/whole.epub');
    await tap('确定');
    expect((await resumed).status()).toBe(206);
    await startReading(shopper);
    expect(await filesOnPhone(shopper, 'android')).toEqual([await fileOnServer(shopper, '菜根谭', 'whole')]);
  },
  { flavour: 'android' },
);

journey(
  'A broken book says so and is fetched again; an updated one asks first',
  async (shopper) => {
    const { open, tap, see, back, signIn, page } = shopper;
    await signIn();
    await open(ebookPath('沉沦'));
    await tap('免费试读');
    await see('资源解析失败，请重新获取');
    await tap('确认');
    await tap('免费试读');
    await startReading(shopper);
    expect(await shownText(shopper)).toMatch(/^第一章/);

    await open(ebookPath('野草'));
    const reported = page.waitForResponse('**/user-behavior/report');
    await tap('免费试读');
    await startReading(shopper, false);
    await reported;
    await back();
    await tap('免费试读');
    await see('资源已更新，需重新加载');
    await tap('确定');
    await startReading(shopper, false);
    expect(await shownText(shopper)).toContain('本书已修订');
  },
  { flavour: 'android' },
);

journey('The site shows and sells an ebook, and leaves the reading to the app', async (shopper) => {
  const { open, tap, see, back, page } = shopper;
  await open(ebookPath('猎人笔记'));
  await see('距直降开始：');
  await tap('直降规则');
  await see(/活动开始之前下单/);
  await tap('知道了');
  await tap('查看目录');
  await see('第八章 朝西的窗');
  await back();
  await tap('查看更多');
  await see('书页试读');
  await back();
  await tap('加入购物车');
  await see('已加购物车');
  await tap('立即购买');
  await see('你需要以¥11.20购买');
  await tap('取消');
  await tap('免费试读');
  await page.waitForURL(/app-ebook/);
});
