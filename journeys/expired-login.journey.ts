/*
 * Lets a login expire under a shopper's hands and checks what survives the next one. Except where
 * the login's own answer is late, each journey signs in, ends the login with a bare logout
 * request, and then takes a step that needs it. `typeAddress` brings a half-finished address as
 * far as the login prompt; from there the same user, another user, a second tab or nobody signs
 * in. What was typed or chosen must come back for the same user, and nothing of it may show to
 * others.
 */
import { expect } from 'vitest';
import { SECOND_SHOPPER } from '../server/stand-in/shoppers';
import { openCart } from './harness/cart';
import { agree, logIn } from './harness/login';
import { Shopper } from './harness/shopper';
import { journey } from './journey';

/** Changes an address, and finds at "完成" that the login has expired. */
async function typeAddress({ openSignedIn, see, tap, type, ask }: Shopper) {
  await openSignedIn('/setting');
  await tap('地址管理');
  await tap(/^编辑/);
  await type('详细地址', '凤凰县沙湾街7号');
  // Logs out by request instead of the button, so the form stays open with its text and "完成" is
  // the step that meets the expiry.
  await ask('POST /api/user/logout');
  await tap('完成');
  await see('请登录');
}

for (const flavour of ['web', 'android'] as const)
  journey(
    `A login that expires leaves what was typed to the user who signs in again (${flavour})`,
    async (shopper) => {
      await typeAddress(shopper);
      if (flavour === 'android') await agree(shopper);
      await logIn(shopper);
      // Nothing is typed again: the form must still hold the address after the login.
      await shopper.tap('完成');
      await shopper.see(/凤凰县沙湾街7号/);
      await shopper.back();
      await shopper.see('退出登录');
    },
    { flavour },
  );

/** Signs in through the cart of a second tab. */
async function logInElsewhere({ page, shop }: Shopper) {
  // A page of the same browser context shares cookies and local storage with the first tab, which
  // is how the new login can reach it.
  const other = new Shopper(await page.context().newPage(), page.context(), shop, 'web');
  await other.open('/buyer/cart');
  await other.tap('登录');
  await logIn(other);
}

journey('Who signs in again in one tab goes on in the others, too', async (shopper) => {
  await typeAddress(shopper);
  // The first tab must already be asking for the login, or the journey wouldn't show that it moves
  // on from there.
  await shopper.see('忘记密码');
  await logInElsewhere(shopper);
  await shopper.tap('完成');
  await shopper.see(/凤凰县沙湾街7号/);
});

journey('Also where a page had asked for the login before it opened', async (shopper) => {
  const { page, openSignedIn, ask, tap, see } = shopper;
  // The page's clock is replaced before the app loads, so its timers and dates follow the six
  // minutes ("06:00") skipped below.
  await page.clock.install();
  await openSignedIn('/setting');
  await see('地址管理');
  await page.clock.fastForward('06:00');
  await ask('POST /api/user/logout');
  await tap('地址管理');
  await see('忘记密码');
  await logInElsewhere(shopper);
  // No tap comes before this: the waiting tab has to go on by itself.
  await see('管理收货地址');
});

journey('What had been asked for with the old login is offered again, not the login', async (shopper) => {
  const { openSignedIn, see, ask, page, tap } = shopper;
  await openSignedIn('/buyer');
  await see(/^优惠券/);
  await ask('POST /api/user/logout');
  let answer = () => {};
  const isRenewed = new Promise<void>((done) => (answer = done));
  await page.route(
    /\/promotion\/userCoupon/,
    async (route) => {
      // The request reaches the server at once, while the login is expired; only the answer is
      // held until `answer` runs. With `times: 1` the later reload passes freely.
      const response = await route.fetch();
      await isRenewed;
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  await tap(/^优惠券/);
  // Starts listening before the other tab signs in, as an earlier response would be missed. It is
  // the first tab's own user check that counts, and only a successful one.
  const userChecked = page.waitForResponse(
    (response) => /\/api\/user$/.test(response.url()) && response.ok(),
  );
  await logInElsewhere(shopper);
  await (await userChecked).finished();
  answer();
  await tap('重新加载');
  await see('图书满100减20');
});

journey(
  'A coupon chosen when the login has expired counts after the new one; a typed code stays',
  async (shopper) => {
    const { see, tap, type, signIn, ask, page } = shopper;
    await signIn();
    await openCart(shopper, [{ name: '我是猫', quantity: 5 }]);
    await tap('去结算(5)');
    await tap(/^优惠券，/);
    await type('优惠券兑换码', '1234567890122026');
    await tap(/图书满100减20/);
    await ask('POST /api/user/logout');
    await tap('完成');
    await see('请登录');
    await logIn(shopper);
    // Neither the coupon nor "完成" is tapped again, yet the 20 yuan are already taken off the five
    // books.
    await see('-¥20.00（优惠5件商品）');
    await tap(/^优惠券，/);
    expect(await page.getByLabel('优惠券兑换码').inputValue()).toBe('1234567890122026');
  },
);

journey('Nor does a gift card need a second tap', async (shopper) => {
  const { see, tap, signIn, ask } = shopper;
  await signIn();
  await openCart(shopper, [{ name: '我是猫' }]);
  await tap('去结算(1)');
  await tap(/^礼品卡，/);
  // The panel is open before the login ends, so choosing a card is what meets the expiry.
  await see('完成');
  await ask('POST /api/user/logout');
  await tap(/^礼品卡\d+，余额¥10.00/);
  await see('请登录');
  await logIn(shopper);
  await see('本次使用：¥10.00');
  await tap('完成');
  await see('抵用10.00元');
});

/**
 * Gathers local storage, the cookies that scripts can read and the whole body, hidden elements
 * included, into one string for a single pattern to search.
 */
const leftOf = ({ page }: Shopper) =>
  page.evaluate(() => JSON.stringify([{ ...localStorage }, document.cookie, document.body.innerHTML]));

journey('A guest who backs out of that login finds nothing of the former user', async (shopper) => {
  await typeAddress(shopper);
  await shopper.back();
  await shopper.see('关于我们');
  // "凤凰县" occurs in the unsaved address, so the text typed into the form is covered too. "退出登录"
  // would mean that the page still takes the guest for a user.
  expect(await leftOf(shopper)).not.toMatch(/13800138000|林知夏|凤凰县|酒仙桥|退出登录/);
  await shopper.tap('地址管理');
  await shopper.see('忘记密码');
});

journey('Nor does another user who signs in there', async (shopper) => {
  await typeAddress(shopper);
  await logIn(shopper, SECOND_SHOPPER.mobile);
  await shopper.see('关于我们');
  expect(await leftOf(shopper)).not.toMatch(/13800138000|林知夏|凤凰县|酒仙桥/);
  await shopper.tap('地址管理');
  await shopper.see('管理收货地址');
});

journey(
  'A login that is answered after the shopper went back fills the page that they are on',
  async (shopper) => {
    const { open, see, gone, tap, back, page } = shopper;
    let respond = () => {};
    const isDue = new Promise<void>((done) => (respond = done));
    // Holds the login request itself, so the server doesn't see it until `respond` is called,
    // after the shopper has gone back.
    await page.route('**/api/user/login', (route) => isDue.then(() => route.continue()));
    await open('/buyer/cart');
    await tap('登录');
    await logIn(shopper);
    await back();
    await see('登录后商品将合并到您的账号中');
    respond();
    await gone('登录后商品将合并到您的账号中');
    await see('去结算');
  },
);

journey('Asking for one’s own data with a login that has expired asks for the login', async (shopper) => {
  const { openSignedIn, tap, type, ask, see } = shopper;
  await openSignedIn('/exportuserinfo');
  await type('导出邮箱', 'lin@example.com');
  await ask('POST /api/user/logout');
  await tap('发送到邮箱');
  await see('忘记密码');
  await logIn(shopper);
  // Here the tap has to be repeated: the login alone doesn't send the data.
  await tap('发送到邮箱');
  await see('导出成功, 请查看邮箱');
});

journey(
  'A phone’s tab waits for the late answer that the login has expired, and shows nothing of the user',
  async ({ openSignedIn, open, see, tap, ask, page }) => {
    await openSignedIn('/category');
    await see('搜索');
    await ask('POST /api/user/logout');
    // Set up before the page opens, so that its user check is on hold for three seconds while "我"
    // is tapped.
    await page.route(/\/api\/user$/, (route) => setTimeout(() => void route.continue(), 3000));
    await open('/category');
    await tap('我');
    await see('忘记密码');
    // `count` doesn't wait, so it is read only once the login form is there.
    expect(await page.getByText('我的电子书').count()).toBe(0);
  },
  { flavour: 'android' },
);
