import type { Route } from 'playwright-core';
import { expect } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { SECOND_SHOPPER } from '../server/stand-in/shoppers';
import { sentTo } from './harness/calls';
import { buyNow, fillCart, openCart } from './harness/cart';
import { agree, lastCode, logIn, logInByCode } from './harness/login';
import type { Shopper } from './harness/shopper';
import { journey } from './journey';

/** A ticket, a coupon's card or a gift card. */
const group = ({ page }: Shopper, name: string | RegExp) =>
  page.getByRole('group', { name }).filter({ visible: true });

/** The total on the confirm page, in fen. */
async function dueOn({ see }: Shopper) {
  // The match is only the label, so the amount is read from the text of its parent.
  const text = await (await see(/件，合计：/)).locator('..').innerText();
  // Rounding is needed because 19.99 * 100 gives 1998.9999999999998 in floating point, which must
  // become 1999. The pattern takes digits and points only, so it relies on a total written without
  // thousands separators.
  return Math.round(Number(/¥([\d.]+)/.exec(text)![1]) * 100);
}

/**
 * Must be called on the payment page, whose address carries the order's id. Waiting for the
 * heading first makes sure that this address is in place before it is read.
 */
async function cancelOrder({ page, see, ask }: Shopper) {
  await see('选择支付方式');
  const { searchParams } = new URL(page.url());
  await ask(`PUT /api/trade/order/management/buyer/close/${searchParams.get('purchaseOrderId')}`);
}

/**
 * Needs a screen that shows the form for a card's secret. It returns only after the success
 * message, so callers can go on to use the new card at once.
 */
async function bind({ type, tap, see }: Shopper, secret: string) {
  await type('礼品卡卡密', secret);
  await tap('绑定');
  await tap('确定');
  await see('绑定成功！礼品卡已发放到您的账户中');
}

journey(
  'A coupon is collected once, lowers an order by its worth, and comes back when that is cancelled',
  async (shopper) => {
    const { open, see, tap, type, page, openSignedIn } = shopper;
    await openSignedIn('/');
    await tap('领券中心');
    // Both clicks run in one go inside the page, before an answer to the first can arrive. Two
    // separate taps would leave time for the button to change in between.
    await group(shopper, '开卷有益')
      .getByRole('button')
      .evaluate((button: HTMLElement) => [button.click(), button.click()]);
    await see('领取成功：请到个人中心-我的优惠券查看优惠券');
    await tap('本店商品满60减5');
    await see('领取优惠券成功');
    await tap(/^今日好券/);
    await see('已领取(4)');
    await see('开卷有益满49减5');

    await buyNow(shopper, '史记（全四册）');
    // Taken before a coupon is chosen, as the base for the check below: 5.00 off means exactly 500
    // fen less.
    const before = await dueOn(shopper);
    await tap(/^优惠券/);
    await type('优惠券兑换码', '1234567890122026');
    await tap('兑换');
    await see('兑换券满60减12');
    // The code just redeemed gave another coupon, so the one whose worth is checked is picked by
    // name.
    await tap(/^开卷有益满49减5/);
    await tap('未满足要求');
    await see('满2件可用');
    await tap('完成');
    await see(/-¥5\.00/);
    expect(await dueOn(shopper)).toBe(before - 500);
    await tap('提交订单');
    await see('选择支付方式');
    // Kept because the journey leaves for the coupon list, and cancelOrder later needs the order's
    // id from this address.
    const cashier = page.url();
    await open('/user/coupons?activeTabIndex=2');
    await see('开卷有益满49减5');
    // Two coupons are used while the order stands. After the cancellation the count falls to one,
    // and this coupon can be used again.
    expect(await page.getByRole('tab', { selected: true }).innerText()).toBe('已使用(2)');

    await page.goto(cashier);
    await cancelOrder(shopper);
    await open('/user/coupons');
    await see('已使用(1)');
    await group(shopper, '开卷有益满49减5').getByRole('link', { name: '立即使用' }).tap();
    await page.waitForURL(/activity-coupon/);
  },
);

journey(
  'An item’s page hands out coupons, lists promotions and tells the stock of another region',
  async (shopper) => {
    const { open, see, gone, tap, back, trouble, page, openSignedIn } = shopper;
    await openSignedIn(`/items/${itemNamed('史记（全四册）').id}`);
    await tap(/^促销，/);
    await tap(/^满减，满100元减15元/);
    await page.waitForURL(/activityId/);
    await back();
    await tap(/^领券，/);
    await tap('立即领取');
    await see('立即使用');
    await tap('立即使用');
    await page.waitForURL(/activity-coupon/);

    await open(`/items/${itemNamed('白瓷盖碗 青花缠枝').id}`);
    await tap('送至，北京 北京市 朝阳区，有货');
    // Both calls are set to fail before the region is confirmed. The same choice works a few lines
    // later without undoing anything, so the faults are spent by then.
    await trouble('fail', '/api/item/inventory');
    await trouble('fail', '/api/quiran/item/wapItemDetail');
    await tap('确定');
    await see('库存查询失败');
    // The earlier answer must go when the new one fails, or the page would promise stock that
    // nobody has confirmed.
    await gone('有货');
    await tap(/^送至，/);
    await tap('确定');
    await see('有货');

    await open(`/items/${itemNamed('山海经（手绘彩图本）', 2).id}`);
    await trouble('fail', '/api/article/detail');
    await tap(/规则/);
    await see('规则加载失败');
    await tap('知道了');
    await gone('知道了');
    // The failed text must not be kept: opening the rules a second time has to load them anew.
    await tap(/规则/);
    await see('定金不予退还');
  },
);

journey('An item’s stock follows a region that is chosen in the cart', async (shopper) => {
  const { open, see, gone, tap, back, page } = shopper;
  // The item is opened before the cart so that going back later returns to a page that already
  // showed the stock of the old region.
  await open(`/items/${itemNamed('白瓷盖碗 青花缠枝').id}`);
  await fillCart(shopper, [{ name: '我是猫' }]);
  await see('送至，北京 北京市 朝阳区，有货');
  await tap(/^购物车/);
  await tap(/配送至/);
  await page.getByRole('spinbutton', { name: '省份' }).getByText('西藏').click();
  // The list of cities follows the province, so the confirmation waits until the new province's
  // city is there.
  await page.getByRole('spinbutton', { name: '城市' }).getByText('拉萨市').waitFor();
  await tap('确定');
  await see(/配送至）拉萨市/);
  // The promise resolves with the route itself and leaves the request unanswered, which freezes
  // the page between the old stock and the new. It has to be set before going back, since that is
  // what triggers the request.
  const asked = new Promise<Route>((hold) => void page.route(/wapItemDetail/, hold));
  await back();
  // The pattern allows no second comma, so it matches a label with the region alone and rejects
  // one that already ends in a stock state.
  await see(/^送至，西藏[^，]*$/);
  await gone('有货');
  await (await asked).continue();
  await see(/^送至，西藏.*，无货/);
});

journey('A line of the cart changes its promotion', async (shopper) => {
  const { see, tap } = shopper;
  const switches = sentTo(shopper.page, '/activity-switch');
  await openCart(shopper, [{ name: '史记（全四册）' }]);
  await tap('换促销');
  await tap('满折，满3件享9折');
  await tap('关闭');
  await tap('换促销');
  // Closing the panel drops the choice made in it. Nothing may be sent until the choice is made
  // again and confirmed with the button for finishing.
  expect(switches).toEqual([]);
  await tap('满折，满3件享9折');
  await tap('完成');
  await see(/满3件享9/);
  await shopper.gone('修改促销');
  await see('满折');
});

journey('Coupons grabbed by a phone number wait for whoever signs in with it', async (shopper) => {
  const { open, see, tap, type, page, ask } = shopper;
  await open('/activity/coupons');
  await tap('书友礼包');
  // This number has 10 digits, one short of a mobile number, and must be refused before the
  // picture code is asked for.
  await type('请输入手机号', '1390013900');
  await tap('立即领取');
  await see('请输入正确手机号!');
  await type('请输入手机号', '13900139000');
  await tap('立即领取');
  await type('图片验证码', '0000');
  // The wait is set up before the tap, or a quick response could be missed. A wrong code makes the
  // page fetch a new picture, and the right code may be asked for only after that, since the old
  // one no longer counts.
  const renewed = page.waitForResponse(/getCaptcha/);
  await tap('获取验证码');
  await see('图形验证码错误');
  await renewed;
  await shopper.gone('Loading...');
  await type('图片验证码', await ask<string>('GET /api/_stand-in/captcha'));
  // With times set to 1 the route answers a single request, so the second tap reaches the server
  // and a message is really sent.
  await page.route(/sendVerifyCode/, (route) => route.fulfill({ json: { success: false } }), { times: 1 });
  await tap('获取验证码');
  await see('短信发送失败');
  await tap('获取验证码');
  await see('短信验证码已发送139****9000, 注意查收');
  await type(/^短信验证码$/, await lastCode(shopper));
  await tap('确认');
  await see('恭喜您获得Norvel书店的优惠券');
  await see('¥15');
  await tap('立即使用');
  // Signing in with the number used above must reveal the coupons that were collected without an
  // account.
  await logInByCode(shopper, '13900139000');
  await see('已领取(2)');
  await see('书友礼包满39减5');
});

journey(
  'Inside WeChat the signed-in user grabs with one tap, and once',
  async ({ open, see, tap, signIn, page }) => {
    // An init script runs before the page's own scripts on each load, so the app finds the changed
    // user agent from its first look. It must therefore be added before signing in opens a page.
    await page.addInitScript(() =>
      Object.defineProperty(navigator, 'userAgent', { value: 'Android MicroMessenger/8.0' }),
    );
    await signIn();
    // The first visit collects the coupon and the second finds it already taken. Both must name
    // the account it lies in.
    for (const greeting of ['恭喜您获得Norvel书店的优惠券', '该优惠券您已领过啦～']) {
      await open('/activity/coupon-grab');
      await see('活动说明');
      // Waits until the field is absent from the page, since a signed-in user is not asked for a
      // number here.
      await page.getByPlaceholder('请输入手机号').waitFor({ state: 'detached' });
      await tap('立即领取');
      await see(greeting);
      await see('优惠券已放入您的13800138000账户');
    }
    await tap('分享给朋友');
    await see('请点击右上角');
  },
);

journey('Gift cards pay an order partly and wholly, and tell what they have paid', async (shopper) => {
  const { open, see, tap, page, openSignedIn } = shopper;
  await openSignedIn('/shoppingCard/index');
  await see('可使用(1)');
  await bind(shopper, '8800000000000050');
  await see('可使用(2)');
  await tap('不可使用(3)');
  await see('已过期');

  await buyNow(shopper, '史记（全四册）');
  const whole = await dueOn(shopper);
  await tap(/^礼品卡，已选 0 张/);
  await tap(/余额¥10\.00/);
  await see('本次使用：¥10.00');
  await tap('完成');
  await see('抵用10.00元');
  // A card worth 10.00 takes 1000 fen off the total.
  expect(await dueOn(shopper)).toBe(whole - 1000);

  await tap(/^礼品卡，已选 1 张/);
  // Reopening the panel must show the earlier choice still ticked, because the second card is
  // added to it and does not replace it.
  await page.getByRole('checkbox', { checked: true, name: /余额¥10\.00/ }).waitFor();
  await tap('不可使用(1)');
  await tap('查看使用详情');
  await see('暂无使用记录');
  await tap('返回');
  await tap('可使用(1)');
  await bind(shopper, '8800000000001000');
  await tap(/余额¥1000\.00/);
  // What the first card leaves, turned from fen into the page's notation: a total of 9800 fen
  // would leave 8800, shown as 88.00. The second card holds 1000.00 but is charged only this rest.
  const rest = ((whole - 1000) / 100).toFixed(2);
  await see(`本次使用：¥${rest}`);
  await tap('完成');
  await tap('提交订单');
  // The cards cover the whole sum, so submitting leads straight to success with no payment step
  // between.
  await see('支付成功');

  await open('/shoppingCard/index');
  await group(shopper, /0006$/).getByRole('link').tap();
  await see(`- ¥${rest}`);
});

journey(
  'Bought electronic cards show their secrets after the check by text message, are bound, and leave no trace',
  async (shopper) => {
    const { open, see, gone, tap, type, back, signIn, trouble, page } = shopper;
    await signIn();
    const logged: string[] = [];
    // Collected from before the purchase on, so that a secret written to the console at any later
    // step is found by the check below.
    page.on('console', (message) => logged.push(message.text()));
    await open(`/items/${itemNamed('电子礼品卡 开学季').id}`);
    await tap('立即购买');
    await tap('100元');
    // Six cards are bought. With the one the account already has, the list at the end must count
    // 7.
    await page.getByRole('dialog').getByRole('textbox').fill('6');
    await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).tap();
    await type('手机号码', '13800138000');
    await tap('发送验证码');
    await see('验证码发送成功');
    await type('输入验证码', await lastCode(shopper));
    await tap('提交订单');
    await tap('模拟支付');
    await tap('查看订单');
    await tap(/查看电子礼品卡密/);
    await see('138****8000');
    await tap('发送验证码');
    // The countdown shows that a new message has gone out, so lastCode below does not return the
    // code used for the order.
    await see(/后重新发送/);
    await type('请输入验证码', '1');
    await tap('下一步');
    await see('验证码错误');
    await type('请输入验证码', await lastCode(shopper));
    // Set before the tap so that the request cannot slip by. Its address holds the check value
    // that is searched for later, even though this first request is made to fail.
    const listed = page.waitForRequest(/pagingByOrder/);
    await trouble('fail', '/api/promotion/user/card/pagingByOrder');
    await tap('下一步');
    await tap('重新加载');
    const secret = await (await see(/^\d{16}$/)).innerText();
    const checkValue = new URL((await listed).url()).searchParams.get('checkValue')!;
    // The check value travels in the request, and an empty query proves that it is not also in the
    // page's own address.
    expect(new URL(page.url()).search).toBe('');
    await tap('绑定');
    await tap('确定');
    await see('√ 已绑定');
    await tap('全部绑定到当前账号');
    await tap('确定');
    // The pattern is anchored to match the bare button only, and not the label of a bound card,
    // which contains the same word.
    await gone(/^绑定$/);
    // Turned into strings inside the page, because storage and history exist only there. The
    // cookies are those a script can read, which leaves out HttpOnly ones.
    const kept = await page.evaluate(() =>
      [localStorage, sessionStorage, history.state, document.cookie].map((one) => JSON.stringify(one)),
    );
    expect([...kept, ...logged].join()).not.toMatch(new RegExp(`${secret}|${checkValue}`));
    await back();
    await tap(/查看电子礼品卡密/);
    await see('已验证手机号');
    // The phone number still counts as verified after going back, yet no 16-digit secret may be on
    // the screen.
    await gone(/^\d{16}$/);

    await open('/shoppingCard/index');
    await see('可使用(7)');
    // The tabs stay pinned at the end of the list, and a tap on one scrolls back to the top.
    await group(shopper, /0002$/).scrollIntoViewIfNeeded();
    await group(shopper, /50001$/).scrollIntoViewIfNeeded();
    // The box is measured from the top of the viewport, so a value above zero means the tabs have
    // not scrolled out. A missing box gives undefined, which fails that try and is polled again.
    await expect.poll(async () => (await (await see('不可使用(3)')).boundingBox())?.y).toBeGreaterThan(0);
    await tap('不可使用(3)');
    await see('已过期');
    await expect.poll(async () => (await (await see('礼品卡卡密')).boundingBox())?.y).toBeGreaterThan(44);
  },
);

journey('Friends help until the first level has earned the initiator a coupon', async (shopper) => {
  const { open, see, gone, tap, back, page, openSignedIn, ask } = shopper;
  await openSignedIn(`/items/${itemNamed('呐喊', 3).id}`);
  await tap('助力领券');
  await see('再获得3人助力, 就能获得满30减5元优惠券');
  const { pathname } = new URL(page.url());
  await tap('活动规则');
  await see('每位好友可为您助力一次');

  // These two logins are the first two of the three helpers needed. They go directly to the
  // server, and the second shopper later becomes the third through the page.
  for (const imei of ['one phone', 'another phone']) {
    await ask('POST /api/user/login-by-phone', { imei });
    await ask('POST /api/quiran/member/event/record/help', { userId: 1001, activityId: 7001 });
  }
  // Removes the login left by the calls above along with stored data, so that the shared link
  // opens as it would for a guest.
  await page.context().clearCookies();
  await page.evaluate(() => localStorage.clear());
  await open(`${pathname}?isShare=true`);
  await tap('帮他助力');
  await logIn(shopper, SECOND_SHOPPER.mobile);
  // The first tap only led to the login, so the help has to be asked for once more afterwards.
  await tap('帮他助力');
  await see('助力成功！');
  await tap('确定');
  // Confirming leads to the shopper's own, still empty, round of help. Going back shows the
  // friend's round with the count at 3.
  await see('暂无助力者');
  await gone('发起者:夏**书');
  await back();
  await see('助力他的人数已达3，他已获得满30减5元优惠券');
  await see('已帮他助力');

  await openSignedIn(pathname);
  await tap('查看优惠');
  await see('好友助力满30减5');
  // Swapping the activity's id at the end of the path for one that does not fit must still offer a
  // way onward.
  await open(pathname.replace(/7001$/, '1'));
  await see('随便逛逛');
});

journey(
  'The member pages show the user’s standing, and after a logout nothing of it',
  async (shopper) => {
    const { open, see, gone, tap, back, device } = shopper;
    await open('/');
    await tap('会员中心');
    await agree(shopper);
    await logIn(shopper);
    await see('夏天的书');
    await tap('会员领券');
    await see('整点还有大额券');
    await see(/当前累积消费金额/);
    await tap('状元');
    await see('年度赠书');
    // The sum spent so far belongs to the user's present level and must vanish when another level
    // is looked at.
    await gone(/当前累积消费金额/);
    await back();
    await tap(/^积分，/);
    await see('购物奖励');
    await see('举人');
    await device.openLink('/user/wizard/bookmark');
    await see('您的核销码');
    await device.openLink('/user/wizard/tea');
    await see('您已经领取过福利');
    await device.openLink('/shoppingCard/index');
    await see('可使用(1)');

    await device.openLink('/setting');
    await tap('退出登录');
    await tap('确定');
    await see('您已退出登录');
    // Each page asks for a login again. Declining it by going back must leave a request to sign
    // in, with no name, level, reward or card number from before.
    for (const path of ['membercenter', 'memberpoint', 'shoppingCard/index']) {
      await device.openLink(`/${path}`);
      await see('快捷登录');
      await back();
      await see('请先登录');
      await gone(/夏天的书|举人|购物奖励|卡号/);
    }
  },
  { flavour: 'android' },
);

journey('What a link names wrongly is refused in the words of the server', async (shopper) => {
  const { open, see, page, openSignedIn } = shopper;
  // Searches only the main region, so the reason has to stand in the page itself.
  const reason = (text: string) => page.getByRole('main').getByText(text).waitFor();
  await openSignedIn('/shoppingCard/history/999');
  await reason('礼品卡不存在');
  await open('/friendHelp/1/1/1');
  await reason('活动不存在');
  // A link of the same shape with fitting ids opens, which shows that the refusal above comes from
  // the ids and not from the path.
  await open('/friendHelp/1/1002/7001');
  await see(/发起了助力，赶紧/);
  await open('/ArticleDetail?articleId=9');
  await reason('公告不存在');

  // The reply carries an error and a code together, and the page must show both.
  const data = { used: '0', code: '654321', error: '今日已领过一次' };
  await page.route('**/wizardcode', (route) => route.fulfill({ json: { success: true, data } }));
  await open('/user/wizard/bookmark');
  await see('今日已领过一次');
  await see('654321');
});
