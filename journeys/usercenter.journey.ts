/*
 * Drives the shop as a shopper would: a journey opens a screen, as a guest or signed in, taps
 * texts, and waits for the text that proves the step worked. All helpers of a journey act on one
 * page, so the order of the taps is the path through the app. Calls can be held, failed or slowed
 * to reach states that a quick server would hide. Counts are read without waiting, so they follow
 * a wait for some text.
 */
import { expect } from 'vitest';
import { SECOND_SHOPPER } from '../server/stand-in/shoppers';
import { holdCalls } from './harness/calls';
import { agree, fillLogin, logIn, proveNumber } from './harness/login';
import { flavours, type Shopper } from './harness/shopper';
import { fingerOn } from './harness/touch';
import { journey } from './journey';

/**
 * Reads the number of visible matches at once, without waiting. A plain string also matches inside
 * longer texts. Call it after something on the screen has been awaited, since a blank screen gives
 * 0 too.
 */
const count = ({ page }: Shopper, name: string | RegExp) =>
  page.getByText(name).filter({ visible: true }).count();

/** Presses a row's hidden button by keyboard, which scrolls it into view. */
const deleteFirstRow = ({ page }: Shopper) =>
  page.getByRole('button', { name: '删除' }).first().press('Enter');

/** The touches have explicit timestamps and end at rest, so they never become a fling on a busy machine. */
async function swipeLeft({ page }: Shopper) {
  const touch = await fingerOn(page);
  let seconds = Date.now() / 1000;
  await touch('touchStart', { x: 350, y: 500 }, seconds);
  // Ten moves of 30 pixels, from 320 to 50, take 0.3 seconds by their stamps; the end is stamped
  // another 0.3 seconds after the last move.
  for (let x = 320; x >= 50; x -= 30) await touch('touchMove', { x, y: 500 }, (seconds += 0.03));
  await touch('touchEnd', undefined, seconds + 0.3);
}

for (const flavour of flavours)
  journey(
    `Every row of Me and of the settings opens its page (${flavour})`,
    async (shopper) => {
      const { tap, see, back, page, openSignedIn } = shopper;
      // Opens each row in turn and leaves it again. The heading must be gone before the next tap,
      // or that tap could meet the page that is still leaving. `first` is needed because waiting
      // on a locator with several matches throws.
      const visit = async (rows: [row: string | RegExp, sign: string | RegExp][]) => {
        for (const [row, sign] of rows) {
          await tap(row);
          const heading = page.getByRole('heading', { level: 1, name: sign }).first();
          await heading.waitFor();
          await back();
          await heading.waitFor({ state: 'hidden' });
        }
      };
      // Gives a list of one row or none, to be spread into the rows, so a flavour without the row
      // skips it while the order of the others stays.
      const only = <Row>(isShown: boolean, row: Row) => (isShown ? [row] : []);
      await openSignedIn('/buyer');
      // The count below doesn't wait, so the screen must have loaded first; otherwise the 0
      // expected outside iOS would hold on an empty page.
      await see('为您推荐');
      expect(await count(shopper, '我的钱包')).toBe(flavour === 'ios' ? 1 : 0);
      await visit([
        [/，优惠券$/, /优惠券/],
        [/，礼品卡$/, /卡/],
        [/，我的收藏$/, '我的收藏'],
        [/，浏览记录$/, '浏览记录'],
        ...only<[RegExp, RegExp]>(flavour === 'ios', [/^我的钱包/, /钱包/]),
        ['我的学习', '我的学习'],
        ['我的电子书', '我的电子书'],
      ]);
      await tap('账户设置');
      await visit([
        ['个人资料修改', '个人资料'],
        ['个人资料导出', '导出个人资料'],
        ['修改密码', /密码/],
        ['修改手机', /手机/],
        ...only<[string, string]>(flavour !== 'web', ['账号绑定', '绑定']),
        ['注销账号', /注销/],
        ['地址管理', /地址/],
        ['发票管理', /发票/],
        ...only<[string, string]>(flavour !== 'web', ['通用', '通用']),
        ['意见反馈', '意见反馈'],
      ]);
      await tap(/^关于我们/);
      await tap('证照信息');
      await see('出版物经营许可证');
    },
    { flavour, limit: 90 },
  );

for (const flavour of flavours)
  journey(
    `The order cells of Me open their own tabs (${flavour})`,
    async ({ tap, back, page, openSignedIn }) => {
      await openSignedIn('/buyer');
      for (const [cell, name] of [
        [/^待付款/, /^待付款/],
        [/^待发货/, /^待发货/],
        [/^待收货/, /^待收货/],
        [/^待评价/, /^待评价/],
        [/^售后/, /申请/],
        ['全部订单', /^全部/],
      ] as const) {
        await tap(cell);
        const tab = page.getByRole('tab', { name, selected: true });
        await tab.waitFor();
        await back();
        await tab.waitFor({ state: 'hidden' });
      }
    },
    { flavour },
  );

journey('A guest is asked to sign in before the introduction can be written over', async (shopper) => {
  const { open, tap, see, back, page } = shopper;
  await open('/updatedescription');
  await see('忘记密码');
  await back();
  await tap('去登录');
  await logIn(shopper);
  // The read waits for the field but not for its content, so the stored introduction must be in it
  // as soon as it appears.
  expect(await page.getByRole('textbox', { name: '简介' }).inputValue()).toBe('一天一章，慢慢读。');
});

journey('What is changed in the profile shows on Me and in the export', async (shopper) => {
  const { open, tap, type, see, back, page, openSignedIn, pickFile } = shopper;
  await openSignedIn('/buyer');
  await tap(/个人资料$/);
  await pickFile('头像');
  await see('更新成功');
  await tap(/^昵称/);
  // Wait for the next page: the row just tapped has the same accessible name as the field.
  await see('保存');
  await type('昵称', '12345');
  await tap('保存');
  await see('1-25字符, 勿填写邮箱、纯数字');
  // The blanks must not survive: the link on Me is later found by the name with the comma directly
  // behind it.
  await type('昵称', ' 秋天的书 ');
  await tap('保存');
  await tap('性别，女');
  await tap('保密');
  await see('性别，保密');
  await tap(/^生日/);
  await tap('确定');
  await see('1992-6-18');
  await tap(/^简介/);
  await type('简介', '读完这本再说');
  await tap('保存');
  await see('简介，读完这本再说');
  await back();
  const avatar = page.getByRole('link', { name: /秋天的书，个人资料/ }).locator('img');
  await expect.poll(() => avatar.getAttribute('src')).toMatch(/upload/);

  await open('/exportuserinfo');
  await see('秋天的书');
  await type('导出邮箱', 'lin@example.com');
  await tap('发送到邮箱');
  await see('导出成功, 请查看邮箱');
});

journey(
  'Messages that have been listed are no longer counted; a failed list is not an empty one',
  async (shopper) => {
    const { open, tap, see, back, trouble, page, openSignedIn } = shopper;
    await openSignedIn('/MessageIndex');
    const tab = page.getByRole('tab', { name: /^消息，/ });
    // Takes the first number in the tab's accessible name. A name without digits throws, so some
    // messages must stay unread for the later poll.
    const unread = async () => Number(/\d+/.exec((await tab.getAttribute('aria-label'))!)![0]);
    const before = await unread();
    await tap(/^优惠促销.*2条未读$/);
    await see('民国书房专题上线');
    await trouble('fail', '/api/web/misc/message/messageList');
    await tap(/^互动消息/);
    await tap('重新加载');
    await see('管理员');
    await back();
    await see(/^优惠促销.*别错过。$/);
    // Two come from the promotions and at least one from the interactive list: with 9 before, 6 or
    // fewer must remain.
    await expect.poll(unread).toBeLessThanOrEqual(before - 3);

    await open('/messagelist');
    await see('订单支付成功');
    await swipeLeft(shopper);
    await see('退款已原路退回');
    await page.reload();
    await see('退款已原路退回');
    await tap('交易物流');
    await tap(/^您的包裹已发出/);
    await page.waitForURL(/buyer\/order/);
  },
);

journey('Collections and the history lose what is deleted, and Me counts anew', async (shopper) => {
  const { tap, see, gone, back, page, openSignedIn } = shopper;
  await openSignedIn('/buyer');
  await tap('12，我的收藏');
  await see('老残游记');
  await deleteFirstRow(shopper);
  await tap('确定');
  await gone('红楼梦（全二册）');
  await tap('图书馆收藏');
  await see('朝阳区图书馆');
  await tap('清空');
  await see('确定要删除所有图书馆收藏?');
  await tap('确定');
  await see('暂无图书馆收藏');
  await tap('活动收藏');
  await see('夏夜诗歌朗读会');
  // Deleting twice on a slow network must not toggle the favourite back on.
  const deletions = await holdCalls(page, '**/favorites/quiran');
  // While the call is held the row stays, so both rounds confirm the same row. The question has to
  // close before the next press, and just one call may have gone out.
  for (const _ of ['once', 'again']) {
    await deleteFirstRow(shopper);
    await tap('确定');
    await gone('确定取消收藏?');
  }
  deletions.release();
  await gone('周末共读');
  expect(deletions.count).toBe(1);
  await back();
  // 12 has become 11: the book counts here, while the cleared libraries and the removed activity
  // leave this number alone.
  await see('11，我的收藏');

  await tap('24，浏览记录');
  await see('今天');
  // Answers one call with a success whose data is false, which must count as a failure. The route
  // then expires, and the second attempt reaches the server.
  await page.route('**/footprint/empty', (route) => route.fulfill({ json: { success: true, data: false } }), {
    times: 1,
  });
  await tap('清空');
  await tap('确定');
  await see('删除失败');
  await tap('清空');
  await tap('确定');
  await see('暂无浏览记录');
});

journey('Collected posts open their page, and can be given up', async (shopper) => {
  const { tap, see, gone, back, page, openSignedIn } = shopper;
  await openSignedIn('/collections?defaultActiveKey=3');
  await tap(/张岱的雪/);
  await page.waitForURL(/post-detail/);
  await back();
  await see('图书馆收藏');
  await deleteFirstRow(shopper);
  await tap('确定');
  await gone('张岱的雪');
  await tap('清空');
  await see('确定要删除所有帖子收藏?');
  await tap('确定');
  await see('暂无帖子收藏');
});

journey(
  "A post's review arrives as a message that leads to the post",
  async ({ tap, see, openSignedIn, shopSide }) => {
    await openSignedIn('/messageindex');
    await tap(/^互动消息/);
    await see('灯下客');
    await shopSide('pass-post');
    // A press on the open tab loads what has come since.
    await tap('互动消息');
    await tap(/^管理员，审核了你的帖子/);
    await see('标准只有两条');
  },
);

journey(
  'Feedback names what is missing, and goes out with its picture',
  async ({ open, tap, type, see, page, pickFile }) => {
    await open('/setting');
    await tap('意见反馈');
    await tap('订单与物流');
    await tap('提交');
    await see('请填写反馈描述');
    await type('反馈描述', '包裹三天没有动了');
    await type('联系方式', 'x'.repeat(31));
    await tap('提交');
    await see('联系方式不超过30字符');
    await type('联系方式', '13800138000');
    await pickFile(/^(添加|上传)图片$/);
    await see(/^删除/);
    // Start listening before the tap, as a request sent in between would be missed. Awaiting here
    // would block, because nothing has been sent yet.
    const sent = page.waitForRequest('**/feedback/create');
    await tap('提交');
    expect((await sent).postDataJSON()).toEqual({
      feedbackGroup: '订单与物流',
      feedbackDesc: '包裹三天没有动了',
      contact: '13800138000',
      imageUrl: [expect.any(String)],
    });
    await see('已提交反馈');
    await see('地址管理');
  },
);

journey(
  "A phone's own settings: notifications, recommendations, version and cache",
  async (shopper) => {
    const { tap, see, gone, back, device, openSignedIn } = shopper;
    await openSignedIn('/buyer');
    await see('为您推荐');
    // Switched off before the settings open, so that the page finds notifications disabled. They
    // are switched on while the shopper is away from the page, which must notice on return.
    await device.notifications('off');
    await tap('账户设置');
    await tap('通用');
    await tap(/^版本更新/);
    await see('已是最新版本');
    await tap(/^清除缓存/);
    await tap('确认');
    await see('清除缓存成功');
    await tap('消息设置');
    await tap(/未开启/);
    await device.notifications('on');
    await tap('返回 Norvel书店');
    await see('已开启');
    await back();
    await tap('推荐设置');
    await tap('个性化推荐');
    for (const next of ['版本更新', '地址管理', '我的学习']) {
      await back();
      await see(next);
    }
    // It was seen at the start, so its absence comes from the switch, without a reload.
    await gone('为您推荐');
  },
  { flavour: 'android' },
);

for (const flavour of ['web', 'android'] as const)
  journey(
    `The chat knows who is here, and the next user finds nothing of the last (${flavour})`,
    async (shopper) => {
      const { tap, see, back, openSignedIn } = shopper;
      // On the site, the service greets by name only for a valid signature that it hasn't seen before.
      const chat = async (button: string | RegExp, name: string) => {
        await tap(button);
        await see(`${name}，您好！`);
        await tap('结束对话');
      };
      const visit = async (row: RegExp, sign: string) => {
        await tap(row);
        await see(sign);
        await back();
      };
      await openSignedIn('/MessageIndex');
      await chat(/^客服消息/, '夏天的书');
      await visit(/^交易物流/, '订单支付成功');
      await tap('我');
      await chat('客服', '夏天的书');
      await visit(/，我的收藏$/, '老残游记');
      await visit(/，浏览记录$/, '老残游记');
      await tap('账户设置');
      await tap('退出登录');
      await tap('确定');
      await see('您已退出登录');

      await tap('我');
      await fillLogin(shopper, SECOND_SHOPPER.mobile);
      if (flavour !== 'web') await agree(shopper);
      await tap('登录');
      await see('闻舟');
      await chat('客服', '闻舟');
      await visit(/^0，我的收藏$/, '去添加点什么吧');
      await visit(/^0，浏览记录$/, '暂无浏览记录');
      await tap(/^消息/);
      await tap(/^交易物流/);
      // Proves that the message list has loaded for the second user; without it the count of 0
      // could be that of a screen still empty.
      await see('查看所有订单');
      expect(await count(shopper, /订单支付成功|夏天的书|林知夏/)).toBe(0);
    },
    { flavour, limit: 90 },
  );

journey('A removed account is signed out, and its password opens nothing', async (shopper) => {
  const { tap, see, page, openSignedIn } = shopper;
  await openSignedIn('/setting');
  await tap('注销账号');
  await tap('同意');
  await see('账号注销后，以下信息将被清空并无法找回');
  // A slow user response must not make the account look like one without a phone.
  await shopper.trouble('slow', '/api/user');
  await page.reload();
  await tap('下一步');
  await see('请先勾选协议');
  await tap('确定');
  await tap(/^申请注销/);
  await tap('下一步');
  // The first attempt is made without proving the number and must fail; the same button works once
  // the number is proven.
  await tap('完成注销');
  await see('注销失败');
  await tap('确定');
  await proveNumber(shopper, false);
  await tap('完成注销');
  await see('注销成功');
  await tap('确定');
  await tap('我');
  await logIn(shopper);
  await see('该手机号尚未注册');
});

journey(
  'An account without a phone is removed at once, even if the follow-up call fails',
  async (shopper) => {
    const { open, tap, see, gone, trouble, page } = shopper;
    await open('/login');
    await tap('游客登录');
    await gone('游客登录');
    await tap('我');
    await see(/^游客/);
    await tap('账户设置');
    const removals: string[] = [];
    // Records calls such as `no-phone-destroy`. The check, `/destroy-check`, has a slash instead
    // of the hyphen before the word and is left out.
    page.on('request', (request) => request.url().includes('-destroy') && removals.push(request.url()));
    const check = await holdCalls(page, '**/destroy-check');
    await open('/removeaccount');
    await tap(/^申请注销/);
    await tap('下一步');
    await expect.poll(() => check.count).toBe(1);
    // Leaves while the check is still unanswered. When the answer arrives afterwards, it must not
    // go on to remove the account.
    await tap('返回');
    await gone('注销账号');
    const checked = page.waitForResponse('**/destroy-check');
    check.release();
    await checked;

    await open('/removeaccount');
    await tap(/^申请注销/);
    // Read only after the page has been opened and used again, which gives a removal started by
    // the late answer time to show.
    expect(removals.filter((url) => url.includes('no-phone'))).toEqual([]);
    // From here the follow-up call fails, yet the account is already removed by then, so success
    // has to be reported.
    await trouble('fail', '/api/user/afterDestroyAccount');
    const removal = page.waitForRequest('**/no-phone-destroy');
    await tap('下一步');
    await removal;
    await see('注销成功');
    await tap('确定');
    await tap('我');
    await see('忘记密码');
  },
  { flavour: 'ios' },
);
