/*
 * Checks what partner pages in a web view learn about the user, and which cookies outlive a logout
 * or an expired login. The tests play the web view's part: they find it by its address, load its
 * page from the shop, and send its navigation events to the app. App and pages share one cookie
 * jar, so the assertions read that jar directly.
 */
import { expect, test } from 'vitest';
import { PASSWORD, SECOND_SHOPPER } from '../server/stand-in/shoppers';
import { startPhone } from './phone';
import type { Phone } from './seen';

/** The web view on top, once it has an address with this path. */
const pageAt = (phone: Phone, path: string) =>
  phone.until(`a web view at ${path}`, () => {
    // The path is matched as a substring, so `/partner` also fits `/partner/travel`. Until the
    // address is set the result is falsy, and `until` asks again.
    const view = phone.views().findLast(({ viewName }) => viewName === 'RNCWebView');
    return (view?.props.newSource as { uri?: string })?.uri?.includes(path) && view;
  });

const TRAVEL = '/webpage?uri=/partner/travel';
const LEARNING = '/webpage?uri=/partner';

/** Lets the travel partner's page ask who the user is, and returns what it then says. */
async function authorise(phone: Phone) {
  const page = await pageAt(phone, '/partner/travel');
  // The link comes from the page's own HTML and may be relative, so it is resolved against the web
  // view's address.
  const [, request] = /(\/oauth\/authorize\?[^"]+)/.exec(await phone.loadPage(page))!;
  const url = new URL(request!, (page.props.newSource as { uri: string }).uri).href;
  // Reports the navigation as the web view would when the link is followed. The app answers with
  // its consent screen, which the next tap accepts.
  phone.send(page, 'topLoadingStart', {
    url,
    title: '',
    loading: true,
    canGoBack: false,
    canGoForward: false,
  });
  await phone.tap('授权并继续');
  return phone.loadPage(await pageAt(phone, '/api/oauth2/code'));
}

test.each(['android', 'ios'] as const)(
  'a partner learns who the user is, and after a logout nobody else’s name (%s)',
  async (platform) => {
    const phone = await startPhone(platform, { signedIn: true, openedBy: `daverezoda://${TRAVEL}` });
    expect(await authorise(phone)).toContain('夏天的书');
    phone.setPageCookie(await pageAt(phone, '/api/oauth2'), 'partner=lin');
    phone.open('/setting');
    await phone.tap('退出登录');
    await phone.tap('确定');
    await phone.see('您已退出登录');

    phone.open(LEARNING);
    await phone.loadPage(await pageAt(phone, '/partner'));
    // The partner's own cookie has to go as well as the login. Otherwise the second shopper would
    // be greeted under the first one's name.
    expect(phone.device.host.cookies.read()).not.toMatch(/u_c=|partner=/);
    phone.open('/shoppingCard/index');
    await phone.type('手机号', SECOND_SHOPPER.mobile);
    await phone.type('密码', PASSWORD);
    await phone.tap('同意《用户协议》和《隐私政策》');
    await phone.tap('登录');
    await phone.see('可使用(0)');
    phone.open(TRAVEL);
    expect(await authorise(phone)).toContain('闻舟');
    expect(phone.errors).toEqual([]);
  },
);

test.each(['android', 'ios'] as const)(
  'a page that was open when the login ran out doesn’t bring it back, and on Android stays where it was (%s)',
  async (platform) => {
    const phone = await startPhone(platform, { signedIn: true, openedBy: `daverezoda://${LEARNING}` });
    const { cookies } = phone.device.host;
    const before = await pageAt(phone, '/partner');
    await phone.loadPage(before);
    // Ends the login on the server only. The response is dropped, so the phone keeps its old
    // cookie and has yet to find out that it no longer works.
    await fetch(`${phone.origin}/api/user/logout`, { method: 'POST', headers: { cookie: cookies.read() } });

    phone.open('/shoppingCard/index');
    await phone.logIn();
    await phone.see('可使用(1)');
    const login = cookies.read();
    const pages = phone.views().filter(({ viewName }) => viewName === 'RNCWebView');
    for (const view of pages) phone.setPageCookie(view, 'seen=1');
    // Exactly one web view may be left: on Android the one from before, with the same tag, on iOS
    // another one.
    expect(pages.map(({ tag }) => tag === before.tag)).toEqual([platform === 'android']);
    expect(cookies.read()).toBe(`${login}; seen=1`);
  },
);
