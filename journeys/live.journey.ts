/*
 * Follows live rooms through a real browser page: one journey takes a room from booking through
 * chat and shopping to its replay, once for each entry of `phones`, and the other takes a guest
 * through login, report and ban. The test plays both sides, as the shopper on the page and as the
 * room's host through `device.liveHost`. The steps build on each other, since each finds the room
 * in the state that the earlier ones left.
 */
import { expect } from 'vitest';
import { agree, fillLogin } from './harness/login';
import { phones } from './harness/shopper';
import { journey } from './journey';

for (const flavour of phones)
  journey(
    `A room goes from reserved to live to its replay, and its books' orders name it (${flavour})`,
    async ({ open, see, gone, tap, type, back, device, page, openSignedIn }) => {
      await openSignedIn('/activity/live');
      await tap(/^预告.*周末读书会/);
      await see(/^01天\d\d时\d\d分\d\d秒$/);
      await tap('立即预约');
      await see('取消预约');

      await device.liveHost('start');
      await type('说点什么…', '加微信有优惠');
      await tap('发送');
      await see('您发送的内容涉及违规或敏感词，请重新发送');
      await type('说点什么…', '哪个版本好？');
      await tap('发送');
      await see('夏天的书：哪个版本好？');
      await gone('加微信');
      await tap('点赞');
      await see(/ 1赞/);
      await page.setViewportSize({ width: 844, height: 390 });
      // Polled because the layout follows the resize with a delay; the video has to fill the
      // turned screen exactly.
      await expect.poll(() => page.locator('video').boundingBox()).toMatchObject({ width: 844, height: 390 });
      await device.network('none');
      const retry = (await (await see('刷新试试')).boundingBox())!;
      // The button's lower edge must lie within the 390 px of height, so that it can be reached
      // without scrolling.
      expect(retry.y + retry.height).toBeLessThan(390);
      await device.network('wifi');
      await page.setViewportSize({ width: 390, height: 844 });
      await tap('推荐商品');
      await see('推荐商品（3）');
      await tap(/^西游记/);
      await see('立即购买');

      // The room ends while the item's page covers it; that page must stay open.
      const stopped = page.waitForResponse(
        async (answer) => answer.url().endsWith('/rooms/3001') && (await answer.json()).data.hasStopped,
      );
      // The wait above is set up before this call; set up afterwards, it could miss the one answer
      // that reports the stop.
      await device.liveHost('end');
      await stopped;
      await tap('立即购买');
      await tap('关闭');
      await back();
      await see('当前暂无直播');
      await see('全部直播');

      await open('/activity/live');
      await tap(/^回放.*周末读书会/);
      await see('暂停');
      await gone('领券');
      await tap('推荐商品');
      await tap(/^西游记/);
      await tap('立即购买');
      await page
        .getByRole('dialog')
        .getByRole('button', { name: /^(立即购买|确定)$/ })
        .tap();
      // Listening starts before the tap, or the request could be gone by the time anyone waits for
      // it.
      const order = page.waitForRequest('**/create-order');
      await tap('提交订单');
      expect((await order).postData()).toContain('"LIVE_ROOM_ID":"3001"');
      await see('选择支付方式');
    },
    { flavour },
  );

journey(
  'A guest signs in from a whole-page room, reports it, and is banned',
  async (shopper) => {
    const { open, see, tap, type, device, page, pickFile, ask } = shopper;
    await open('/LiveDetail/3003');
    await tap('右滑查看介绍，左滑清屏');
    await shopper.offline();
    await see('无法连接到网络');
    await page.getByRole('button', { name: '返回' }).waitFor();
    await shopper.offline(false);
    await type('说点什么…', '晚上好');
    await tap('发送');
    await see(/^游客[A-Z0-9]{6}：晚上好$/);
    await tap('更多');
    await tap('举报');
    await fillLogin(shopper);
    await agree(shopper);
    await tap('登录');
    await type('说点什么…', '我回来了');
    await tap('发送');
    await see('夏天的书：我回来了');

    await tap('更多');
    await tap('举报');
    await tap('虚假宣传');
    await tap('提交举报');
    await expect.poll(() => page.getByText('请上传截图凭证', { exact: true }).count()).toBe(1);
    await tap('添加截图');
    await pickFile(/相册/);
    await see('1/3');
    await tap('提交举报');
    await see('举报成功，我们将尽快核实处理');
    const reports = await ask('GET /api/_stand-in/live-reports');
    // An array has to match in length too, so a report that was sent twice would fail here.
    expect(reports).toMatchObject([{ liveId: 3003, liveType: 0, anchorName: '沈知秋', reportType: 3 }]);

    await device.liveHost('ban');
    await see(/已被踢出直播间/);
    await see('听名家讲');
  },
  { flavour: 'android' },
);
