/*
 * Hands out the grab coupons, either to a phone number confirmed by captcha and text message code
 * or to the owner of the call. A number without an account collects into a waiting list, which
 * onLogin moves to the user. The routes share the same steps: find the owner and the wanted
 * activities, try to give each, then list what is held.
 */
import { WRONG_CAPTCHA, WRONG_SMS_CODE, type OfPhone } from '../../src/benefits/grab/endpoints';
import { checkCaptcha, newCaptcha } from '../accounts/captcha';
import { checkCode, sendCode, WRONG_CODE } from '../accounts/codes';
import { mobileIn, personById, personByMobile } from '../accounts/people';
import { Refusal } from '../core/answer';
import type { Call, Hooks } from '../core/call';
import { defineRoutes } from '../core/router';
import type { Owner } from '../core/state';
import { findActivity, leftOf, offerOf, type CouponActivity } from './activities';
import { countHeld, couponsOf, giveCoupon, obstacleTo } from './held';

/** Holds the coupons of a phone number without an account, until a user signs in with that number. */
const waitingFor = (mobile: string): Owner => `guest:phone ${mobile}`;

/**
 * The splice empties the waiting list while its coupons are moved, so a later sign-in does not add
 * them again. This relies on couponsOf returning the stored array itself.
 */
export const onLogin: Hooks['onLogin'] = ({ user, owner }) => {
  const mobile = personById(user.id)?.mobile;
  if (mobile) couponsOf(owner).push(...couponsOf(waitingFor(mobile)).splice(0));
};

function wantedIn(call: Call<never>): CouponActivity[] {
  const { activityIds } = call.body<OfPhone>();
  // Accepts a single id or an array. Duplicates are dropped after the lookup, so 521 and "521"
  // count as one activity.
  const wanted = [...new Set([activityIds].flat().map(findActivity))];
  // One unknown id, or one activity obtained in another way, refuses the whole request before
  // anything is given.
  if (!wanted.length || wanted.some((one) => one?.way !== 'grab')) throw new Refusal(404, '活动不存在');
  return wanted as CouponActivity[];
}

function read(call: Call<never>) {
  const mobile = mobileIn(call.body<OfPhone>().phoneNumber);
  const person = personByMobile(mobile);
  const owner: Owner = person ? `user:${person.id}` : waitingFor(mobile);
  const wanted = wantedIn(call);
  // One obtainable activity is enough, even if the others are sold out or already held.
  return { mobile, owner, wanted, isAvailable: wanted.some((one) => !obstacleTo(owner, one)) };
}

const heldOf = (owner: Owner, wanted: CouponActivity[]) =>
  wanted.filter((one) => countHeld(owner, one)).map(offerOf);
/**
 * An activity that cannot be given is left out of the result and does not stop the rest.
 */
const giveAll = (owner: Owner, wanted: CouponActivity[]) =>
  wanted.flatMap(({ id }) => (giveCoupon(owner, id) ? [id] : []));

export const grabRoutes = defineRoutes({
  'POST /api/promotion/userCoupon/check': (call) => {
    const { owner, wanted, isAvailable } = read(call);
    return {
      totalAvailable: wanted.some((one) => leftOf(one) > 0),
      userAvailable: isAvailable,
      benefits: heldOf(owner, wanted),
    };
  },
  'GET /api/promotion/userCoupon/getCaptcha': newCaptcha,
  'POST /api/promotion/userCoupon/sendVerifyCode': (call) => {
    const { mobile, owner, wanted, isAvailable } = read(call);
    try {
      checkCaptcha(call, {
        captcha_token: call.body().captchaToken,
        captcha_answer: call.body().captchaValue,
      });
    } catch {
      throw new Refusal(400, WRONG_CAPTCHA);
    }
    // With nothing left to obtain no message is sent, and the coupons already held are returned
    // instead.
    if (!isAvailable) return { benefits: heldOf(owner, wanted) };
    sendCode(call, mobile, 'coupon');
    return { sendVerifyCode: true };
  },
  'POST /api/promotion/userCoupon/obtainByMobile': (call) => {
    const { mobile, owner, wanted } = read(call);
    try {
      checkCode(call, mobile, ['coupon'], call.body().verificationCode);
    } catch (refusal) {
      // Only a wrong code gets the message of this form; other refusals keep their own status and
      // text.
      throw (refusal as Error).message === WRONG_CODE ? new Refusal(400, WRONG_SMS_CODE) : refusal;
    }
    // Null means that nothing new was given, even if the number already holds some of the coupons.
    return giveAll(owner, wanted).length ? { benefits: heldOf(owner, wanted) } : null;
  },
  'POST /api/promotion/userCoupon/obtainByActivityIds': (call) => {
    // The owner comes from the call and not from a phone number, so no code is checked here.
    const owner = call.needOwner();
    const wanted = wantedIn(call);
    return { activityIds: giveAll(owner, wanted), benefits: heldOf(owner, wanted) };
  },
});
