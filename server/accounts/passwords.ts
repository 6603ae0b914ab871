/*
 * Sends SMS codes and uses them to register accounts, replace passwords and change phone numbers.
 * A code is either checked in the request that makes the change, or checked earlier and remembered
 * as a proof for this browser, which a later request spends. The two-step flows therefore need
 * their check request first, and the change within ten minutes of it. The routes that replace a
 * password all end in `changePassword`, so sessions and the login lock are treated alike.
 */
import type { NewPhone } from '../../src/accounts/records';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { MINUTE_MS } from '../core/time';
import { checkCaptcha } from './captcha';
import { checkCode, sendCode } from './codes';
import { recordGuess, refuseWhileLocked } from './guesses';
import {
  isPassword,
  mobileIn,
  needPerson,
  newPerson,
  personByMobile,
  storePassword,
  type Person,
} from './people';

/** The phone number that this browser has verified by SMS code. Its password may be reset until `until`. */
const proved = owned('proved numbers', () => ({ mobile: '', until: 0 }));
const PROOF_TTL_MS = 10 * MINUTE_MS;

/**
 * The proof is stored under the browser's guest key and not under an account, so it also works for
 * someone who has forgotten the password and isn't signed in. Verifying a second number replaces
 * the first.
 */
const prove = (call: Call<never>, mobile: string) =>
  Object.assign(proved(call.guest), { mobile, until: Date.now() + PROOF_TTL_MS });
/**
 * Checks the proof and spends it in one step, so one verification allows one change. A call for
 * another number returns false and leaves the proof usable.
 */
function takeProof(call: Call<never>, mobile: string | undefined): boolean {
  const proof = proved(call.guest);
  // An empty number never holds, although a browser that has verified nothing has '' stored as its
  // number.
  const holds = !!mobile && proof.mobile === mobile && proof.until > Date.now();
  if (holds) proof.until = 0;
  return holds;
}

/** A new password ends the user's other sessions and lifts the login lock. */
function changePassword(call: Call<never>, person: Person, password: Person['password']) {
  // Setting `passwordSafe` also ends the exception in `forget-password/change-password` that lets
  // a weak password be replaced without a code.
  Object.assign(person, { password, passwordSafe: true, mustChangePassword: false });
  recordGuess(guessName(person), true);
  call.logoutElsewhere(person.id);
  return true;
}

/**
 * The name under which wrong passwords are counted: the phone number, or the id for an account
 * without one. Checking, counting and lifting the lock must use the same name.
 */
const guessName = ({ id, mobile }: Person) => mobile ?? String(id);
/** Wrong entries count towards the lock here too, or anyone holding the phone could guess without limit. */
function isOldPassword(person: Person, digest: unknown) {
  // Comes first so that, when it refuses, the entry is neither compared nor counted.
  refuseWhileLocked(guessName(person));
  return recordGuess(guessName(person), isPassword(person, digest));
}

const known = (mobile: string): Person => {
  const person = personByMobile(mobile);
  if (!person) throw new Refusal(400, '该手机号尚未注册');
  return person;
};
const mustBeFree = (mobile: string) => {
  if (personByMobile(mobile)) throw new Refusal(400, '该手机号已注册，可直接登录');
};

/**
 * An account that has a number needs two codes: one for the old number, checked earlier through
 * `check-sms-code`, and one for the new number, sent with this request. An account without a
 * number needs just the second.
 */
function changePhone(call: Call<never>) {
  const person = needPerson(call);
  const form = call.body<NewPhone>();
  const mobile = mobileIn(form.new_phone_number);
  if (personByMobile(mobile)) throw new Refusal(400, '该手机号已被其他账号绑定');
  checkCode(call, mobile, ['update-phone-send-new_phone'], form.sms_verification_code);
  // Checked last because it spends the proof. After a mistyped code for the new number, the user
  // can try again without verifying the old number a second time.
  if (person.mobile && !takeProof(call, person.mobile)) throw new Refusal(403, '请先验证旧手机号');
  person.mobile = mobile;
  // `imei` marks a guest account that belongs to a device. With a phone number bound, the account
  // stops being one.
  delete person.imei;
  return true;
}

export const passwordRoutes = defineRoutes({
  'GET /api/user/identifier-existing': (call) => ({
    existing: !!personByMobile(String(call.query.identifier ?? '').replace(/\s/g, '')),
  }),

  'POST /api/sms-verification-code/send': (call) => {
    const form = call.body();
    const mobile = mobileIn(form.phone_number);
    // Each scenario has its own conditions, and an unknown one is refused before a code is sent.
    switch (form.scenario) {
      case 'update-phone':
        // No captcha: only the signed-in owner can request a code for the bound number.
        if (needPerson(call).mobile !== mobile) throw new Refusal(400, '手机号与当前账号不符');
        break;
      case 'login':
      case 'bind-third-part':
        checkCaptcha(call, form);
        break;
      case 'registration':
        checkCaptcha(call, form);
        mustBeFree(mobile);
        break;
      case 'forget-password':
      case 'reset-password':
        checkCaptcha(call, form);
        known(mobile);
        break;
      default:
        throw new Refusal(400, '无法发送验证码');
    }
    // The scenario is passed along with the number because `checkCode` is later given the
    // scenarios it may accept. Registration, for example, asks for `registration` alone.
    sendCode(call, mobile, form.scenario);
    return true;
  },
  'POST /api/user/send-new-phone-sms-code': (call) => {
    const form = call.body();
    needPerson(call);
    const mobile = mobileIn(form.phone_number);
    checkCaptcha(call, form);
    if (personByMobile(mobile)) throw new Refusal(400, '该手机号已被其他账号绑定');
    // A scenario of its own keeps this code apart from the `update-phone` code that goes to the
    // old number.
    sendCode(call, mobile, 'update-phone-send-new_phone');
    return true;
  },

  'POST /api/user/register-by-phone': (call) => {
    const { phone_number, captcha, password } = call.body();
    const mobile = mobileIn(phone_number);
    mustBeFree(mobile);
    // `storePassword` throws on a malformed digest, so it runs before the code is checked.
    const stored = storePassword(String(password));
    checkCode(call, mobile, ['registration'], captcha);
    newPerson({ mobile, password: stored });
    return true;
  },

  'POST /api/user/forget-password/check-sms-code': (call) => {
    const form = call.body();
    const mobile = mobileIn(form.phone_number);
    checkCode(call, mobile, ['forget-password', 'reset-password'], form.sms_verification_code);
    prove(call, mobile);
    return true;
  },
  'POST /api/user/forget-password/change-password': (call) => {
    const { new_password, phone_number } = call.body();
    const mobile = String(phone_number ?? '').replace(/\s/g, '');
    // Built before `takeProof`, so that a malformed password is refused without spending the
    // proof.
    const password = storePassword(String(new_password));
    if (takeProof(call, mobile)) return changePassword(call, known(mobile), password);
    // Without the `call.user` test a guest would get a 401 from `needPerson`. This way the guest
    // reaches the 403 below, which asks for phone verification.
    const person = call.user && needPerson(call);
    // Without an SMS code, a signed-in user may replace only a weak password.
    if (!person || person.passwordSafe || (mobile && person.mobile !== mobile))
      throw new Refusal(403, '请先验证手机号');
    // Account 1002, for example, is seeded with `passwordSafe: false` and gets here without a
    // code. The change sets the flag to true, so the next one needs a code or the old password.
    return changePassword(call, person, password);
  },
  'POST /api/password/reset/sms': (call) => {
    const form = call.body();
    const mobile = mobileIn(form.phone);
    if (form.password !== form.confirm) throw new Refusal(400, '两次输入密码不一致，请重新输入');
    const password = storePassword(String(form.password));
    checkCode(call, mobile, ['reset-password'], form.captcha);
    return changePassword(call, known(mobile), password);
  },

  'POST /api/user/check/old-password': (call) => isOldPassword(needPerson(call), call.body().oldPassword),
  'POST /api/user/commit/new-password': (call) => {
    const person = needPerson(call);
    const { newPassword, oldPassword } = call.body();
    const password = storePassword(String(newPassword));
    // An account without a password, such as one created by a WeChat login, can set its first one
    // here without an old password.
    if (person.password && !isOldPassword(person, oldPassword)) throw new Refusal(400, '原密码错误');
    return changePassword(call, person, password);
  },

  'POST /api/user/check-sms-code': (call) => {
    // The number comes from the account and not from the request, so the proof is for the number
    // that `changePhone` will ask about.
    const { mobile = '' } = needPerson(call);
    checkCode(call, mobile, ['update-phone'], call.body().sms_verification_code);
    prove(call, mobile);
    return true;
  },
  'POST /api/user/reset-phone': changePhone,
  'POST /api/user/change-mobile': changePhone,
});
