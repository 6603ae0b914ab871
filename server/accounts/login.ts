/*
 * Signs users in by password, SMS code, device or social account, and links social accounts to
 * people. All these ways end in signInAs, the one place that refuses frozen accounts. A social
 * identity without an account is kept for the visitor until join links it to a person, found by
 * phone number or newly made. The password route combines the lock, the captcha and the count of
 * failures, which depend on their order.
 */
import type { LoginAnswer, SmsForm, SocialAuth, SocialChannel } from '../../src/accounts/records';
import { bare, Refusal, text } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { checkCaptcha, newCaptcha, newPlainCaptcha } from './captcha';
import { checkCode } from './codes';
import { needsCaptcha, recordGuess, refuseWhileLocked } from './guesses';
import {
  isPassword,
  mobileIn,
  needPerson,
  newPerson,
  people,
  personByMobile,
  toUser,
  type Person,
} from './people';

/**
 * The name for lookups and for counting failures, so 138 0013 8000 and 13800138000 share one
 * count. An absent value becomes an empty name.
 */
const accountName = (value: unknown) => String(value ?? '').replace(/\s/g, '');

/**
 * The check comes before call.login, so a frozen account gets no login.
 */
export function signInAs(call: Call<never>, person: Person): LoginAnswer {
  if (person.frozen) throw new Refusal(403, '该账号已被冻结，如有问题请咨询客服');
  call.login({ id: person.id });
  return { baseUser: { ...toUser(person), passwordSafe: person.passwordSafe } };
}

/** Visitors who have signed in with a provider but have no account here yet. */
const pendingSocialLogin = owned(
  'social stranger',
  (): { channel?: SocialChannel; identity?: string } => ({}),
);

/**
 * Two names in the URL lead to sina, so a link made through one is found through the other. An
 * unknown name gives undefined, which the routes refuse.
 */
const channels = new Map<string, SocialChannel>([
  ['wechat', 'wechat'],
  ['qq', 'qq'],
  ['weibo', 'sina'],
  ['sina', 'sina'],
  ['apple', 'apple'],
]);
/**
 * Takes the first field that is present, in this order, as the identity.
 */
const identityIn = ({ openId, appleUserId, code, accessToken }: SocialAuth) =>
  openId ?? appleUserId ?? code ?? accessToken;

/**
 * The social routes wrap the user once more, as userId beside a code, so the cast is needed to fit
 * the type.
 */
const socialAnswer = (answer: LoginAnswer): LoginAnswer => ({
  baseUser: { code: '200', passwordSafe: answer.baseUser?.passwordSafe, userId: answer.baseUser as never },
});

function personOfPhone(call: Call<never>): Person {
  const { phone_number, verification_code } = call.body<SmsForm>();
  const mobile = mobileIn(phone_number);
  // Checked before the account is looked up or created, so a wrong code leaves no new account
  // behind.
  checkCode(call, mobile, ['bind-third-part', 'registration'], verification_code);
  return personByMobile(mobile) ?? newPerson({ mobile });
}

/** Links the social account that has just signed in to a shop account, and signs that user in. */
function join(call: Call<never>, findPerson: (call: Call<never>) => Person): LoginAnswer {
  const newcomer = pendingSocialLogin(call.guest);
  const { channel, identity } = newcomer;
  // Comes before findPerson, which may use up an SMS code or create an account.
  if (!channel || !identity) throw new Refusal(400, '请先使用第三方账号登录');
  const person = findPerson(call);
  if (person.social[channel]) throw new Refusal(400, '该手机号已绑定其他第三方账号');
  // Signing in comes before linking: if the account is frozen, this throws and the link isn't
  // made.
  const answer = signInAs(call, person);
  person.social = { ...person.social, [channel]: identity };
  // Otherwise the next user to verify a number in this browser would be linked to the same social account.
  delete newcomer.identity;
  return socialAnswer(answer);
}

export const loginRoutes = defineRoutes({
  'GET /api/user': (call) => toUser(needPerson(call)),
  'GET /api/user/login-info': () => ({ enableGuestLogin: true }),
  'GET /api/user/captcha': (call) => newCaptcha(call),
  'GET /api/user/captcha-resp-string': (call) => text(newPlainCaptcha(call)),
  'GET /api/user/login-password-challenge': (call) => ({
    passwordChallenge: !!personByMobile(accountName(call.query.identifier))?.mustChangePassword,
  }),
  'GET /api/user/login-captcha-challenge': (call) => needsCaptcha(accountName(call.query.username)),

  'POST /api/user/login': (call) => {
    const form = call.body();
    const name = accountName(form.loginBy);
    // The lock comes first, then the captcha, then the password. A refusal by either of the first
    // two is not recorded as a guess.
    refuseWhileLocked(name);
    if (needsCaptcha(name)) checkCaptcha(call, form);
    const person = personByMobile(name);
    const isRight = !!person && isPassword(person, form.password);
    // Recorded before any refusal, also for numbers without an account. A right password clears
    // the count even if one of the checks below then refuses the login.
    recordGuess(name, isRight);
    if (!isRight) throw new Refusal(400, person ? '账号或密码错误' : '该手机号尚未注册');
    // This and the next check follow the password, so a person who doesn't know it isn't told
    // about the account's state.
    if (person.mustChangePassword) throw new Refusal(403, '请先修改密码');
    if (!person.passwordSafe)
      return bare({ error: '密码安全等级较低，请修改密码', passwordSafe: false }, 403);
    return signInAs(call, person);
  },

  /** Creates the account at the first login: for a new phone number, or a guest account for a device's IMEI. */
  'POST /api/user/login-by-phone': (call) => {
    const { imei, phone_number, verification_code } = call.body();
    // A device that sends its IMEI needs no code and gets the same guest account each time.
    if (typeof imei === 'string' && imei)
      return signInAs(call, people().find((person) => person.imei === imei) ?? newPerson({ imei }));
    const mobile = mobileIn(phone_number);
    checkCode(call, mobile, ['login'], verification_code);
    return signInAs(call, personByMobile(mobile) ?? newPerson({ mobile }));
  },

  'POST /api/app/oauth/:channel': (call) => {
    const channel = channels.get(call.params.channel);
    const identity = identityIn(call.body());
    // The test for a string matters: an undefined identity would equal the empty channel of the
    // first person without such a link.
    if (!channel || typeof identity !== 'string') throw new Refusal(400, '第三方授权失败，请重试');
    const person = people().find(({ social }) => social[channel] === identity);
    // For a signed-in user the same route binds the identity instead of signing in, and replaces
    // an earlier one of that channel.
    if (call.user) {
      const own = needPerson(call);
      if (person && person !== own) throw new Refusal(400, '该第三方账号已绑定其他用户');
      own.social = { ...own.social, [channel]: identity };
      return true;
    }
    if (person) return socialAnswer(signInAs(call, person));
    // Kept until the visitor joins an account. Another attempt before that overwrites it.
    Object.assign(pendingSocialLogin(call.guest), { channel, identity });
    return { baseUser: { code: '404' } } satisfies LoginAnswer;
  },
  'POST /api/social/signup-binding': (call) => join(call, personOfPhone),
  'POST /api/social/signup-binding/app': (call) => join(call, personOfPhone),
  'POST /api/social/signup-binding/app/skip': (call) => join(call, () => newPerson({})),
  'GET /api/social/user/info': (call) => {
    const { social } = needPerson(call);
    // Tests for the key, not its value, so unbinding has to remove the key altogether.
    return (['wechat', 'qq', 'sina', 'apple'] as const).map((channel) => ({
      channel,
      bound: channel in social,
    }));
  },
  'GET /api/social/unbind/:channel': (call) => {
    const person = needPerson(call);
    const channel = channels.get(call.params.channel);
    if (!channel || !person.social[channel]) throw new Refusal(400, '尚未绑定该账号');
    // Without a number, the last social account is the user's way back in. With two linked, either
    // may go.
    if (!person.mobile && Object.keys(person.social).length === 1)
      throw new Refusal(400, '请先绑定手机号，再解绑该账号');
    const { [channel]: _, ...rest } = person.social;
    person.social = rest;
    return true;
  },

  /** Renews the login's cookie. */
  'GET /api/usercenter/mobile/cookie': (call) => {
    call.login(call.needUser());
    return true;
  },
  'POST /api/user/logout': (call) => {
    call.logout();
    return true;
  },
});
