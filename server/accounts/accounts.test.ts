/*
 * Runs the account routes over HTTP and checks their answers, from password logins to social
 * accounts. Each test opens one or more clients with browser(), whose helpers chain requests: a
 * code by SMS first needs a picture captcha, and both the picture's answer and the code are read
 * back from the two inspection routes. State is reset before each test, because the tests change
 * the same people and count failures against the same numbers. Most refusals are compared by
 * status, and by message where several causes share a status.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { callsOf, serveDuringTests } from '../../test/http';
import { api, resetState } from '../api';
import { digestOf } from '../stand-in/shoppers';
import { personByMobile } from './people';

const newBrowser = serveDuringTests((req, res) => void api(req, res));

/**
 * Collects what the server prints, so that a test can look for the SMS code there. It is emptied
 * through its length because the spy keeps writing to this same array.
 */
const said: string[] = [];
beforeEach(() => {
  // Without this, a password changed or a login locked in one test would still be in force in the
  // next.
  resetState();
  said.length = 0;
  vi.spyOn(console, 'log').mockImplementation((...words) => void said.push(words.join(' ')));
});
// Puts back Date.now as well as console.log. Otherwise the stopped clock of the test on SMS codes
// would stay for the tests after it.
afterEach(() => vi.restoreAllMocks());

/** A client with its own cookie jar. */
function browser() {
  const ask = callsOf(newBrowser());
  // The two requests have to run in this order: the first draws the picture, the second tells the
  // answer of the visitor's latest one.
  const captcha = async () => ({
    captcha_token: (await ask('GET /api/user/captcha')).data.captcha_token,
    captcha_answer: (await ask('GET /api/_stand-in/captcha')).data,
  });
  return {
    ask,
    captcha,
    // Passes on the answer to the sending together with the code, so a test can check a refusal
    // too. After a refusal, the code is the one from an earlier message, or empty if there is
    // none.
    async sms(scenario: string, phone_number: string) {
      const sent = await ask('POST /api/sms-verification-code/send', {
        scenario,
        phone_number,
        ...(await captcha()),
      });
      const { data } = await ask('GET /api/_stand-in/messages');
      // New messages are put in front, so the first is the latest. The code is the only run of six
      // digits in its text.
      return { ...sent, code: /\d{6}/.exec(data[0]?.text ?? '')?.[0] ?? '' };
    },
    // The password travels as a digest. The last parameter adds fields to the form, such as a
    // solved captcha.
    login: (loginBy: string, password: string, more = {}) =>
      ask('POST /api/user/login', { loginBy, password: digestOf(password), ...more }),
  };
}

test('a password opens its account; each refusal says why and none is a 401', async () => {
  const { login, ask } = browser();
  expect(await ask('GET /api/user')).toMatchObject({ status: 401 });
  expect(await login('13800138009', 'Dushu#2026')).toMatchObject({ status: 400, error: '该手机号尚未注册' });
  // The password is right here but marked as weak, so the answer carries passwordSafe besides the
  // error and nobody is signed in.
  expect(await login('13800138001', 'dushu123')).toMatchObject({ status: 403, passwordSafe: false });
  expect(await login('13800138003', 'Dushu#2026')).toMatchObject({ status: 403 });
  // Spaces in the number are removed before the account is looked up.
  expect(await login('138 0013 8000', 'Dushu#2026')).toMatchObject({ data: { baseUser: { id: 1001 } } });
  expect(await ask('GET /api/user')).toMatchObject({
    data: { mobile: '13800138000', isPasswordExist: true },
  });
  expect(await ask('POST /api/user/logout')).toMatchObject({ status: 200 });
  // Logging out needs no login, so a second time succeeds as well.
  expect(await ask('POST /api/user/logout')).toMatchObject({ status: 200 });
  expect(await ask('GET /api/user')).toMatchObject({ status: 401 });
});

test('after three wrong passwords a picture has to be read, each picture once', async () => {
  const { login, ask, captcha } = browser();
  const asksForPicture = async () =>
    (await ask('GET /api/user/login-captcha-challenge?username=13800138000')).data;
  // The count is read before each attempt, so it stands at 0, 1 and 2 here and no picture is asked
  // for. The third failure brings it to 3, which is the limit.
  for (const wrong of ['a', 'b', 'c']) {
    expect(await asksForPicture()).toBe(false);
    expect(await login('13800138000', wrong)).toMatchObject({ error: '账号或密码错误' });
  }
  expect(await asksForPicture()).toBe(true);
  // The right password alone is now refused, since the captcha is checked before the password.
  expect(await login('13800138000', 'Dushu#2026')).toMatchObject({ status: 400 });
  const read = await captcha();
  // The wrong password uses up the picture too, so the next line fails with the right password and
  // the same answer.
  expect(await login('13800138000', 'wrong', read)).toMatchObject({ error: '账号或密码错误' });
  expect(await login('13800138000', 'Dushu#2026', read)).toMatchObject({ status: 400 });
  expect(await login('13800138000', 'Dushu#2026', await captcha())).toMatchObject({ status: 200 });
});

test('nobody can guess the old password on an open phone; a new one ends the lock', async () => {
  const { ask, login, sms } = browser();
  await login('13800138000', 'Dushu#2026');
  const old = (word: string) => ask('POST /api/user/check/old-password', { oldPassword: digestOf(word) });
  // The tenth wrong try sets the lock, yet it still answers false like the nine before it. The
  // refusal begins with the next request.
  for (let tries = 0; tries < 10; tries++) expect(await old(`${tries}`)).toMatchObject({ data: false });
  expect(await old('Dushu#2026')).toMatchObject({ status: 403 });
  // The lock counts by login name and covers the login form too, so signing in again is no way
  // round it.
  expect(await login('13800138000', 'Dushu#2026')).toMatchObject({ status: 403 });
  const { code: captcha } = await sms('reset-password', '13800138000');
  const password = digestOf('Neu#2026x');
  const reset = { phone: '13800138000', captcha, password, confirm: password };
  expect(await ask('POST /api/password/reset/sms', reset)).toMatchObject({ status: 200 });
  expect(await login('13800138000', 'Neu#2026x')).toMatchObject({ status: 200 });
});

test('a link on another site does nothing in the name of the user', async () => {
  const { ask, login } = browser();
  await login('13800138000', 'Dushu#2026');
  // The two calls differ only in the header with which a browser tells where a request comes from.
  // The login cookie is the same, but from another site it counts for nothing.
  const exported = (site: string) =>
    ask('GET /api/misc/privacy/send?email=a@b.cn', undefined, { 'sec-fetch-site': site });
  expect(await exported('cross-site')).toMatchObject({ status: 401 });
  expect(await exported('same-origin')).toMatchObject({ status: 200 });
});

test('a new account finds nothing of a removed one', async () => {
  const phone = browser();
  // Signs in by SMS, which creates the account if the number is new, and returns the addresses
  // that this user sees.
  const enter = async (phone_number: string) => {
    const { code: verification_code } = await phone.sms('login', phone_number);
    await phone.ask('POST /api/user/login-by-phone', { phone_number, verification_code });
    return phone.ask('GET /api/user/shipping-address/self/list');
  };
  await enter('13900139004');
  const address = { receiveUserName: '王', mobile: '13900139004', provinceId: 110000, detail: '1号' };
  await phone.ask('POST /api/user/shipping-address', address);
  await phone.ask('GET /api/user/account/destroy-verify-code');
  const [message] = (await phone.ask('GET /api/_stand-in/messages')).data;
  const captcha = /\d{6}/.exec(message.text)![0];
  expect(await phone.ask('PUT /api/user/account/destroy', { captcha })).toMatchObject({ status: 200 });
  // Uses the same browser with another number, so neither the visitor's own state nor the new
  // user's id may lead to the old address.
  expect(await enter('13900139005')).toMatchObject({ data: [] });
});

test('a code works once, for its number, purpose and browser, for five minutes and five tries', async () => {
  const phone = browser();
  // The second parameter lets another browser try the same code.
  const enter = (verification_code: string, ask = phone.ask) =>
    ask('POST /api/user/login-by-phone', { phone_number: '13900139001', verification_code });
  const { code } = await phone.sms('login', '13900139001');
  expect(said.join()).toContain(code);
  // Less than a minute has passed since the first code, so a second one is refused and the first
  // stays valid.
  expect(await phone.sms('login', '13900139001')).toMatchObject({ status: 400 });
  // Codes are stored by visitor, so another browser is told to request one first.
  expect(await enter(code, browser().ask)).toMatchObject({ error: '请先获取短信验证码' });
  const otherPurpose = { phone_number: '13900139001', sms_verification_code: code };
  expect(await phone.ask('POST /api/user/forget-password/check-sms-code', otherPurpose)).toMatchObject({
    status: 400,
  });
  // Codes start at 100000, so this one is wrong for certain. The refusals above have not counted
  // as tries: with one counted, the fifth round would already answer 403.
  for (let tries = 0; tries < 5; tries++) expect(await enter('000000')).toMatchObject({ status: 400 });
  expect(await enter(code)).toMatchObject({ status: 403 });

  // Moves the clock just past the resend delay of 60 seconds. From here on time stands still until
  // it is moved again.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000);
  const next = await phone.sms('login', '13900139001');
  // Six minutes exceed both the five minutes of a code and the resend delay, so the old code has
  // expired and a new one can be sent at once.
  vi.mocked(Date.now).mockReturnValue(Date.now() + 6 * 60_000);
  expect(await enter(next.code)).toMatchObject({ error: '短信验证码已过期，请重新获取' });
  const last = await phone.sms('login', '13900139001');
  expect(await enter(last.code)).toMatchObject({ data: { baseUser: { isPasswordExist: false } } });
  expect(await enter(last.code)).toMatchObject({ status: 400 });
});

test('a new password needs the proof of its number; it ends the other logins only', async () => {
  const owner = browser();
  const elsewhere = browser();
  await owner.login('13800138000', 'Dushu#2026');
  await elsewhere.login('13800138000', 'Dushu#2026');
  const stranger = browser();
  // The first parameter chooses the browser, and so the login and the proofs that the request
  // comes with.
  const change = (ask: typeof owner.ask, phone_number: string, password = 'Neu#2026x') =>
    ask('POST /api/user/forget-password/change-password', { phone_number, new_password: digestOf(password) });
  expect(await change(stranger.ask, '13800138000')).toMatchObject({ status: 403 });
  // Being signed in does not count as proof while the account's password is strong enough.
  expect(await change(owner.ask, '13800138000')).toMatchObject({ status: 403 });
  // The server runs in the same process, so the test can mark the password as weak directly. The
  // user may then replace it without a code, but just for the own number, as the next two checks
  // show.
  personByMobile('13800138000')!.passwordSafe = false;
  expect(await change(owner.ask, '13800138001')).toMatchObject({ status: 403 });
  expect(await change(owner.ask, '13800138000')).toMatchObject({ status: 200 });
  expect(await owner.ask('GET /api/user')).toMatchObject({ status: 200 });
  expect(await elsewhere.ask('GET /api/user')).toMatchObject({ status: 401 });

  const { code } = await stranger.sms('reset-password', '13800138001');
  const proof = { phone_number: '13800138001', sms_verification_code: code };
  expect(await stranger.ask('POST /api/user/forget-password/check-sms-code', proof)).toMatchObject({
    status: 200,
  });
  // The proof belongs to the number that received the code. The change that succeeds next uses it
  // up, so a further one is refused.
  expect(await change(stranger.ask, '13800138000')).toMatchObject({ status: 403 });
  expect(await change(stranger.ask, '13800138001')).toMatchObject({ status: 200 });
  expect(await change(stranger.ask, '13800138001')).toMatchObject({ status: 403 });
  expect(await stranger.login('13800138001', 'Neu#2026x')).toMatchObject({ status: 200 });

  // Here the account has a password already, so the old one has to be given. Without an argument
  // the field is left out of the request.
  const commit = (oldPassword?: string) =>
    owner.ask('POST /api/user/commit/new-password', {
      newPassword: digestOf('Third#2026'),
      isUpdate: 0,
      oldPassword,
    });
  expect(await commit()).toMatchObject({ status: 400 });
  expect(await commit(digestOf('Neu#2026x'))).toMatchObject({ status: 200 });
});

test('a bound number changes only after the old one has been proved', async () => {
  const { ask, login, sms, captcha } = browser();
  await login('13800138000', 'Dushu#2026');
  const next = '13900139002';
  // Doesn't check the answer to the sending. If that were refused, the newest message would be a
  // different one and the binding would fail.
  async function bind() {
    await ask('POST /api/user/send-new-phone-sms-code', { phone_number: next, ...(await captcha()) });
    const [message] = (await ask('GET /api/_stand-in/messages')).data;
    const sms_verification_code = /\d{6}/.exec(message.text)![0];
    return ask('POST /api/user/reset-phone', { new_phone_number: next, sms_verification_code });
  }
  // The code for the new number is right, but that alone isn't enough.
  expect(await bind()).toMatchObject({ error: '请先验证旧手机号' });
  const { code } = await sms('update-phone', '13800138000');
  const proof = { phone_number: '13800138000', sms_verification_code: code };
  expect(await ask('POST /api/user/check-sms-code', proof)).toMatchObject({ status: 200 });
  expect(await bind()).toMatchObject({ status: 200 });
  expect(await ask('GET /api/user')).toMatchObject({ data: { mobile: next } });
});

test("a provider's account opens ours, or waits for a number to join", async () => {
  const known = browser();
  // This identity is linked to user 1001 from the start, so it signs in at once.
  const code = { code: 'stand-in-wechat' };
  expect(await known.ask('POST /api/app/oauth/wechat', code)).toMatchObject({
    data: { baseUser: { code: '200', userId: { id: 1001 } } },
  });
  const fresh = browser();
  // The request itself succeeds. The 404 in the body says that the identity has no account yet,
  // and the server remembers it for this visitor.
  expect(await fresh.ask('POST /api/app/oauth/weibo', { accessToken: 'new' })).toMatchObject({
    data: { baseUser: { code: '404' } },
  });
  const sent = await fresh.sms('registration', '13900139003');
  const phone = { phone_number: '13900139003', verification_code: sent.code };
  expect(await fresh.ask('POST /api/social/signup-binding/app', phone)).toMatchObject({
    data: { baseUser: { code: '200' } },
  });
  await fresh.ask('POST /api/user/logout');
  // The same token now finds the account, which shows that the link was stored with the person and
  // not just with the login.
  expect(await fresh.ask('POST /api/app/oauth/weibo', { accessToken: 'new' })).toMatchObject({
    data: { baseUser: { userId: { mobile: '13900139003' } } },
  });
});

test("another user's social account cannot be bound, and the only way to sign in cannot be unbound", async () => {
  const { ask } = browser();
  await ask('POST /api/app/oauth/weibo', { accessToken: 'new' });
  // Creates an account without a phone number, whose single way in is the linked identity. Both
  // refusals below depend on that.
  await ask('POST /api/social/signup-binding/app/skip');
  expect(await ask('POST /api/app/oauth/wechat', { code: 'stand-in-wechat' })).toMatchObject({
    error: '该第三方账号已绑定其他用户',
  });
  expect(await ask('GET /api/social/unbind/weibo')).toMatchObject({ error: '请先绑定手机号，再解绑该账号' });
});
