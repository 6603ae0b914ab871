/*
 * Walks through the account pages as a shopper would: login by password or text code,
 * registration, replacing a password, changing the phone, logout and a provider's login. Each
 * journey gets a shopper whose helpers act on one browser page, while the harness functions bundle
 * recurring sequences such as filling in the login. The order of steps matters, because a see
 * between two taps confirms the state that the next tap relies on. Several journeys first do a
 * step wrongly and expect the message, so the step after it starts from a form that is already
 * partly filled.
 */
import { createHash } from 'node:crypto';
import { expect } from 'vitest';
import { agree, logIn, logInByCode, proveNumber, readPicture } from './harness/login';
import { journey } from './journey';

journey('A guarded page asks for the login and then opens; a restart stays signed in', async (shopper) => {
  const { open, see, tap, page } = shopper;
  await open('/changepwd');
  // The number is typed with spaces here and without them in later journeys, so the login has to
  // accept both forms.
  await logIn(shopper, '138 0013 8000', 'Dushu#2026');
  await see('请输入原密码');
  // If the cookie is lost before the next start, its copy restores the login.
  await page.context().clearCookies({ name: 'u_c' });
  await open('/setting');
  // This link leads to the old password's field only for a signed-in shopper, so the same hint as
  // before shows that the login was restored.
  await tap('修改密码');
  await see('请输入原密码');
});

journey('Wrong passwords bring up a picture to read; the right one still opens', async (shopper) => {
  const { open, see } = shopper;
  await open('/login?target=Setting');
  // The error is awaited after each attempt, so that three separate failures reach the login
  // before the picture is expected.
  for (const wrong of ['eins', 'zwei', 'drei']) {
    await logIn(shopper, '13800138000', wrong);
    await see('账号或密码错误');
  }
  await see('图片验证码');
  await readPicture(shopper);
  // Without arguments logIn falls back on its default account, whose password has to be right,
  // since the logout button is expected next.
  await logIn(shopper);
  await see('退出登录');
});

journey('A code by text message opens the shop, for a new number too', async (shopper) => {
  const { open, see, tap, type } = shopper;
  // The target in the address decides where the login ends, here on the settings, whose logout
  // button serves as proof of being signed in.
  await open('/login?target=Setting');
  await tap('快捷登录');
  await type('请输入手机号', '139 0013 9000');
  await tap('发送验证码');
  // With nothing but the number filled in, the request for a code is turned down. proveNumber then
  // does the complete sequence.
  await see('请输入正确位数的验证码');
  await proveNumber(shopper);
  await tap('登录');
  // The first tap is stopped because the agreement isn't ticked; the code entered before must
  // still count at the second tap.
  await see('请阅读并勾选页面协议');
  await agree(shopper);
  await tap('登录');
  await see('退出登录');
  // An account opened by a code has no password yet, so the settings offer to set one.
  await see('设置密码');
});

journey('A new shopper registers and signs in', async (shopper) => {
  const { open, see, tap, type } = shopper;
  await open('/login?target=Setting');
  await tap('注册');
  await tap('同意');
  // The first tap on this label opened the form. This one submits it without a number, so the
  // check of the number has to answer.
  await tap('注册');
  await see(/^输入正确格式的手机号/);
  await type('请输入手机号', '13800138000');
  await readPicture(shopper);
  await see('该手机号已注册，可直接登陆');
  await type('请输入手机号', '13900139000');
  await proveNumber(shopper);
  // This password mixes letters, digits and signs but has 24 characters, so only its length breaks
  // the rule of 8 to 20. The 10 characters of the next one pass.
  await type('请设置密码', 'Lesen#2026-und-noch-mehr');
  await tap('注册');
  await see('请使用字母、数字和字符三种组合，8-20个字符');
  await type('请设置密码', 'Lesen#2026');
  await tap('注册');
  await see('注册成功');
  // Logging in with the second password shows that this one was stored, not the one refused before
  // it.
  await logIn(shopper, '13900139000', 'Lesen#2026');
  await see('退出登录');
});

journey('A forgotten password is replaced after the phone has been proved', async (shopper) => {
  const { open, see, tap, type } = shopper;
  await open('/login');
  await tap('忘记密码');
  await type('请输入手机号', '13800138000');
  await proveNumber(shopper);
  await tap('下一步');
  await type('新密码', 'Neu#20260');
  // Only the last digit differs, so the two fields must be compared in full. Afterwards correcting
  // the repetition is enough, as the first field keeps its text.
  await type('再次输入', 'Neu#20261');
  await tap('完成');
  await see('两次输入密码不一致，请重新输入');
  await type('再次输入', 'Neu#20260');
  await tap('完成');
  await see('修改成功');
  await logIn(shopper, '13800138000', 'Neu#20260');
  // The login was opened without a target, so it ends on the home page instead of the settings.
  await see('首页');
});

journey('An account that must change its password does so on one page', async (shopper) => {
  const { open, see, tap, type } = shopper;
  await open('/login?target=Setting');
  await logIn(shopper, '13800138002', 'Dushu#2020');
  await see('账号安全');
  // Number, code and both passwords are filled in on the same page, without the "下一步" that
  // separates them after a forgotten password.
  await type('请输入手机号', '13800138002');
  await proveNumber(shopper);
  await type('新密码', 'Neu#20260');
  await type('再次输入', 'Neu#20260');
  await tap('完成');
  await see('修改成功');
  await logIn(shopper, '13800138002', 'Neu#20260');
  await see('退出登录');
});

journey(
  'A weak password opens nothing; a code does, and asks for a better one on the way',
  async (shopper) => {
    const { open, see, tap, type, page } = shopper;
    await open('/login?target=Setting');
    await logIn(shopper, '13800138001', 'dushu123');
    await see('检测到您的账号有风险请立即修改密码');
    await logInByCode(shopper, '13800138001');
    await see('设置新密码');
    // The proof given by the code login has to outlast the reload: the new password is accepted
    // below without another code.
    await page.reload();
    await type('新密码', 'Neu#20260');
    await type('再次输入', 'Neu#20260');
    await tap('完成');
    await see('退出登录');
    // A link can't claim that the user is verified.
    await open('/forgotpwd?verified=true&passwordUnsafe=true');
    await see('验证手机');
  },
);

journey(
  'Whoever leaves without a better password is asked at the next start, on a slow line too',
  async (shopper) => {
    const { open, see, tap, type, trouble } = shopper;
    await open('/login');
    await logInByCode(shopper, '13800138001');
    await see('设置新密码');
    // The user's record now arrives late. The start must still end at the new password, not stay
    // on a home page drawn in the meantime.
    await trouble('slow=1000', '/api/user');
    await open('/');
    await see('设置新密码');
    await type('新密码', 'Neu#20260');
    await type('再次输入', 'Neu#20260');
    await tap('完成');
    await see('修改成功');
    await see('首页');
  },
);

journey('Password and phone change after the old ones have been proved', async (shopper) => {
  const { see, gone, tap, type, openSignedIn } = shopper;
  await openSignedIn('/setting');
  await tap('修改密码');
  await type('请输入原密码', 'Dushu#wrong');
  await tap('下一步');
  await see('原密码错误');
  await type('请输入原密码', 'Dushu#2026');
  await tap('下一步');
  await type('新密码', 'Neu#20260');
  await type('再次输入', 'Neu#20260');
  await tap('确认');
  await see('修改密码成功');
  await gone('修改密码成功');

  await tap('修改手机');
  await see('旧手机号');
  // The old number isn't typed by the journey, and this is the one call here that passes false.
  await proveNumber(shopper, false);
  await tap('下一步');
  await type('新手机号', '139 0013 9000');
  await proveNumber(shopper);
  await tap('确认');
  await see('修改手机号成功');
  await gone('修改手机号成功');
  await tap('修改手机');
  // The number was typed as "139 0013 9000" and comes back as 13900139000. The value is polled
  // because the field may be filled after it is drawn.
  await expect.poll(() => shopper.page.getByLabel('旧手机号').inputValue()).toBe('13900139000');
});

journey('After the logout nothing of the shopper is left on the device', async (shopper) => {
  const { open, see, tap, page } = shopper;
  // Both listeners are attached before the first page opens, so that console messages and visited
  // addresses are collected from the start.
  const heard: string[] = [];
  page.on('console', (message) => heard.push(message.text()));
  page.on('framenavigated', (frame) => heard.push(frame.url()));
  await open('/login?target=Setting');
  await logIn(shopper, '13800138000', 'Dushu#wrong');
  await see('账号或密码错误');
  await logIn(shopper);
  await see('退出登录');
  // The token has to be read before the logout removes the cookie; it is searched for afterwards.
  const token = (await page.context().cookies()).find(({ name }) => name === 'u_c')!.value;
  await tap('退出登录');
  await tap('确定');
  await see('您已退出登录');
  await see('首页');

  // Joins both storages, the cookies that scripts can read and the page's markup into one string,
  // so that one search per trace covers them together.
  const left = await page.evaluate(() =>
    JSON.stringify([{ ...localStorage }, { ...sessionStorage }, document.cookie, document.body.innerHTML]),
  );
  for (const trace of ['13800138000', '林知夏', '夏天的书', '酒仙桥', token])
    expect(left).not.toContain(trace);
  // A hashed password would escape a search for its plain text, so the SHA-1 digests of the wrong
  // and the right one are looked for as well. "Dushu" covers both in plain form.
  const digests = ['Dushu#wrong', 'Dushu#2026'].map((text) => createHash('sha1').update(text).digest('hex'));
  for (const secret of ['Dushu', ...digests, token]) expect(heard.join('\n')).not.toContain(secret);
  await open('/changepwd');
  await see('账号登录');
});

journey(
  "A provider's new visitor joins a phone number and is signed in",
  async (shopper) => {
    const { open, see, tap, type, device } = shopper;
    await open('/login?target=Setting');
    await device.socialVisitor('new');
    await tap('微信登录');
    await see('请阅读并勾选页面协议');
    await agree(shopper);
    await tap('微信登录');
    await see('为了更好的提供服务，您需要绑定一个手机号');
    await type('请输入手机号', '13900139000');
    await proveNumber(shopper);
    // The agreement is asked for twice on this road: for the provider's button and again on the
    // page that joins the number.
    await agree(shopper);
    await tap('确认');
    await see('退出登录');
    await tap('账号绑定');
    await tap('解绑微信');
    await tap('确定');
    await see('绑定微信');
  },
  { flavour: 'android' },
);

journey(
  'A weak password whose replacement got no response can still be replaced, even after a start without the server',
  async (shopper) => {
    const { open, see, tap, type, page } = shopper;
    const replace = async () => {
      await type('新密码', 'Neu#20260');
      await type('再次输入', 'Neu#20260');
      await tap('完成');
    };
    await open('/login');
    await logInByCode(shopper, '13800138001');
    await see('设置新密码');
    // route.fetch lets the server carry out the change, and abort then withholds its answer, so
    // the password is replaced without the page knowing. Only the first request is treated this
    // way.
    await page.route(
      /change-password$/,
      async (route) => {
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await replace();
    await see(/^未收到结果/);

    await page.route(/\/api\/user$/, (route) => route.fulfill({ status: 500, json: {} }));
    await open('/');
    // With the user's record failing, the start may settle on either page, so both headings are
    // accepted.
    await see(/^(设置新密码|验证手机)$/);
    await page.unrouteAll();
    await open('/');
    await see('设置新密码');
    await replace();
    // The unheard attempt did reach the server. Another replacement is therefore refused until the
    // phone has been proved again.
    await see('请先验证手机号');
    await type('请输入手机号', '13800138001');
    await proveNumber(shopper);
    await tap('下一步');
    await replace();
    await see('修改成功');
  },
  { flavour: 'ios' },
);
