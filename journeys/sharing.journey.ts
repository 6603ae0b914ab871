import { expect } from 'vitest';
import type { WechatMenuShare } from '../src/app/wechat-sdk';
import { holdCalls } from './harness/calls';
import { fillLogin, logIn, proveNumber } from './harness/login';
import type { Shopper } from './harness/shopper';
import { journey } from './journey';

journey(
  'A phone shares an item and has it recorded; a missing app is named',
  async ({ tap, see, page, openSignedIn }) => {
    await openSignedIn('/items/111101');
    await tap('分享');
    await tap('新浪微博');
    await see('请先安装应用');
    await tap('朋友圈');
    const recorded = page.waitForRequest('**/member/share/record');
    await tap('发送');
    await see('分享成功');
    expect((await recorded).postDataJSON()).toEqual({
      itemId: 111101,
      url: expect.stringContaining('/items/111101?isShare=true'),
    });
  },
  { flavour: 'ios' },
);

journey(
  'Inside WeChat the menu shares the page, until it is left',
  async ({ open, tap, see, back, page }) => {
    await page.addInitScript(() =>
      Object.defineProperty(navigator, 'userAgent', { value: 'Android MicroMessenger/8.0' }),
    );
    const sharedTitle = () =>
      page.evaluate(
        () => (globalThis as { wx?: { menu: { friend?: WechatMenuShare } } }).wx?.menu.friend?.title,
      );
    await open('/items/111101');
    await tap('分享');
    await see('请点击右上角');
    await expect.poll(sharedTitle, { timeout: 10_000 }).toContain('红楼梦');
    await back();
    await expect.poll(sharedTitle, { timeout: 10_000 }).toBe('RNMorvane');
  },
);

journey(
  "In the app a partner's page gets its code after consent, and none after cancelling",
  async ({ tap, see, back, page, openSignedIn }) => {
    const partner = page.frameLocator('iframe');
    const book = async () => {
      await tap('我的门票');
      await tap('确认');
      await partner.getByText('登录后预订').tap();
    };
    let codes = 0;
    page.on('request', (request) => (codes += Number(request.url().includes('/oauth2/code'))));
    await openSignedIn('/buyer');
    await book();
    await see('授权后 Norvel旅游频道 将获得您的昵称、头像');
    await tap('取消');
    // If a parameter is given twice, the last value counts, both for the displayed name and for the code.
    const link = partner.getByText('登录后预订');
    await link.evaluate(
      (anchor: HTMLAnchorElement) => (anchor.href = anchor.href.replace('?', '?appid=other&')),
    );
    await link.tap();
    await see('当前已登录');
    expect(codes).toBe(0);
    await tap('授权并继续');
    await partner.getByText('夏天的书，欢迎来到旅游频道').waitFor();
    // One Back returns to Me, and the consent is remembered.
    await back();
    await book();
    await partner.getByText('夏天的书，欢迎来到旅游频道').waitFor();
  },
  { flavour: 'android' },
);

journey('On the site a guest signs in for the partner; no other address gets a code', async (shopper) => {
  const { open, tap, see, page } = shopper;
  await open('/oauth/authorize?appid=travel');
  await see('参数错误：redirect_uri 必传');
  const { origin } = new URL(page.url());
  await page.goto(`${origin.replace('//', '//partner.')}/partner/travel`);
  await tap('登录后预订');
  await tap('返回');
  await tap('登录后预订');
  await fillLogin(shopper);
  await tap('授权并登录');
  await see('夏天的书，欢迎来到旅游频道');
  await page.reload();
  await see('授权已失效');

  await open(
    '/oauth/authorize?appid=travel&redirect_uri=http://thief.example/&response_type=code&scope=base',
  );
  await tap('授权并继续');
  await see('回调地址与应用不符');
});

/** The query of the partner page's authorisation request. */
async function partnerRequest({ page }: Shopper) {
  const partnerPage = await page.evaluate(async () => (await fetch('/partner/travel')).text());
  return /oauth\/authorize\?([^"]+)/.exec(partnerPage)![1];
}
const hasConsent = ({ ask }: Shopper) => ask('GET /api/oauth2/check?appid=travel');

journey('A login by message code names the partner, and goes on to its page', async (shopper) => {
  const { open, tap, type, see, page } = shopper;
  await open('/setting');
  await open(`/oauth/authorize?${await partnerRequest(shopper)}&state=a%26b`);
  await tap('快捷登录');
  await type('请输入手机号', '13800138010');
  await proveNumber(shopper);
  const login = page.waitForRequest('**/login-by-phone');
  await tap('授权并登录');
  expect((await login).postDataJSON()).toMatchObject({ auth_app_id: 'travel', register_channel: 'H5' });
  await see('闻舟，欢迎来到旅游频道');
  expect(new URL(page.url()).searchParams.get('state')).toBe('a&b');
});

journey(
  'Whoever cancels while the login is still under way has consented to nothing',
  async (shopper) => {
    const { open, tap, see, page, device } = shopper;
    await open('/setting');
    await see('意见反馈');
    await device.openLink(`/oauth/authorize?${await partnerRequest(shopper)}`);
    await fillLogin(shopper);
    const userCheck = await holdCalls(page, '**/api/user');
    await tap('授权并登录');
    await tap('取消');
    await see('意见反馈');
    const answered = page.waitForResponse('**/api/user');
    userCheck.release();
    await answered;
    await tap('个人资料修改');
    await see('夏天的书');
    expect(await hasConsent(shopper)).toBe(false);
  },
  { flavour: 'android' },
);

journey('No link gives the consent in place of the user', async (shopper) => {
  const { open, see, page } = shopper;
  await open('/setting');
  const code = `${new URL(page.url()).origin}/api/oauth2/code?${await partnerRequest(shopper)}`;
  await open(`/login?target=${encodeURIComponent(code)}`);
  await logIn(shopper);
  await page.waitForURL(/\/index/);
  await open(`/webpage?uri=${encodeURIComponent(code)}`);
  await see(/秒后返回首页/);
  expect(await hasConsent(shopper)).toBe(false);
});
