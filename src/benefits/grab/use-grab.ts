/*
 * Runs a coupon claim as a chain: check the phone number, load a captcha and open the dialog,
 * trade the captcha for an SMS code, then trade that code for the coupons. The check and the
 * sending of the code may both find that the number already holds the coupons, which ends the
 * chain early with `isNew` false. With `wechatMobile`, a single request replaces the chain. Either
 * way, `succeed` sets `grabbed`, which switches the page to its result.
 */
import { useState } from 'react';
import { useResendTimer } from '../../accounts';
import type { TokenCaptcha } from '../../accounts/records';
import { isSignedOut } from '../../app/http/answer';
import { delay, isWeb, reasonOf, showNickName, useOneAtATime } from '../../app/hub';
import { Toast } from '../../kit';
import type { Coupon } from '../coupons/records';
import { WRONG_CAPTCHA, WRONG_SMS_CODE, type OfCoupons } from './endpoints';
import * as services from './services';

type Benefits = readonly Pick<Coupon, 'display'>[];

export interface Grabbed {
  /** False if the account already had the coupons. */
  isNew: boolean;
  benefits: Benefits;
  account: string;
}

const SOLD_OUT = '亲～当前优惠券已被领完， 请下次再来。';
/**
 * In seconds; `getCode` also waits this long before it loads a new captcha.
 */
const FAILURE_SHOWN_S = 1;

const knownReasons: Record<string, string> = {
  [WRONG_CAPTCHA]: '图形验证码错误',
  [WRONG_SMS_CODE]: '短信验证码错误',
};
/**
 * Picks the text for a known code, otherwise the reason itself, otherwise the fallback. An empty
 * reason counts as none, which is why `||` is used there.
 */
function failureText(failure: unknown, otherwise = '当前网络异常，请稍后重试') {
  const error = reasonOf(failure) ?? '';
  return knownReasons[error] ?? (error || otherwise);
}
const fail = (text: string) => void Toast.fail(text, 2);
const showSendError = (text: string) => (isWeb ? Toast.fail(text, FAILURE_SHOWN_S) : Toast.info(text));

/**
 * The toast is closed in `finally`, so a failed request doesn't leave the spinner standing.
 */
function withSpinner<Answer>(request: Promise<Answer>) {
  const endWait = Toast.loading('Loading...', 0);
  return request.finally(endWait);
}

/**
 * The steps for claiming coupons by phone number. With `wechatMobile`, the signed-in user skips verification.
 */
export function useGrab(activityIds: OfCoupons['activityIds'], wechatMobile: string | undefined) {
  const [mobile, setMobile] = useState('');
  const [visible, setVisible] = useState(false);
  const [captcha, setCaptcha] = useState<TokenCaptcha>();
  const resend = useResendTimer();
  const [grabbed, setGrabbed] = useState<Grabbed>();
  const ofPhone = { phoneNumber: mobile, activityIds };
  const maskedMobile = showNickName(undefined, mobile);

  // The masked phone number names the account unless the claim was made through WeChat.
  function succeed(isNew: boolean, benefits: Benefits | null | undefined) {
    setVisible(false);
    setGrabbed({ isNew, benefits: benefits ?? [], account: wechatMobile ?? maskedMobile });
  }
  // For coupons that can't be claimed: held ones are shown as a result, and an empty or missing
  // list means they are gone.
  const showHeld = (benefits: Benefits | null | undefined) =>
    benefits?.length ? succeed(false, benefits) : Toast.info(SOLD_OUT);

  const { oneAtATime } = useOneAtATime();
  // Sends a step through this hook's one `oneAtATime` and turns failures into a toast, so a
  // wrapped step passes on only the error for a missing login.
  const step = <Input extends unknown[]>(run: (...input: Input) => Promise<void>) =>
    oneAtATime((...input: Input) =>
      run(...input).catch((failure: unknown) => {
        // Reported by `oneAtATime`, which asks for the login.
        if (isSignedOut(failure)) throw failure;
        fail(failureText(failure));
      }),
    );

  // Resolves with whether a captcha arrived. It reports its own failure and then keeps the
  // previous captcha, so callers needn't catch anything.
  async function getImageCode() {
    const answer = await withSpinner(services.getImageCode()).catch((failure: unknown) =>
      fail(failureText(failure, '获取图片验证码失败！')),
    );
    if (answer) setCaptcha(answer);
    return !!answer;
  }

  async function getCouponLoginByWechat() {
    const answer = await services.getCouponOnWeChat({ activityIds });
    if (answer?.activityIds?.length) succeed(true, answer.benefits);
    else if (answer) showHeld(answer.benefits);
  }

  async function handleValidateMobile() {
    if (!mobile) return Toast.info('请输入手机号!');
    if (!/^\d{11}$/.test(mobile)) return Toast.info('请输入正确手机号!');
    // A null answer counts as nothing available and ends in the sold-out message.
    const { totalAvailable, userAvailable, benefits } = (await withSpinner(services.getCheck(ofPhone))) ?? {};
    if (!totalAvailable || !userAvailable) return showHeld(benefits);
    // The dialog opens only if there is a captcha to show in it.
    setVisible(await getImageCode());
  }

  async function getCode(captchaValue: string) {
    if (!captchaValue) return Toast.info('请输入图片验证码');
    try {
      // The token ties the typed text to the picture on display, so both must come from the same
      // captcha.
      const answer = await services.getVerifyCode({
        ...ofPhone,
        captchaToken: captcha?.captcha_token,
        captchaValue,
      });
      if (answer?.benefits?.length) succeed(false, answer.benefits);
      else if (answer?.sendVerifyCode) resend.start();
      else showSendError('短信发送失败');
    } catch (failure) {
      showSendError(failureText(failure));
      // Gives the message its second on screen before the spinner for the new captcha appears.
      await delay(FAILURE_SHOWN_S * 1000);
      await getImageCode();
    }
  }

  async function handleGetCoupon(verificationCode: string) {
    if (!verificationCode) return fail('请输入短信验证码');
    const answer = await withSpinner(services.getCoupon({ ...ofPhone, verificationCode }));
    if (answer) succeed(true, answer.benefits);
    else fail('领取失败,请稍后重试！');
  }

  return {
    mobile,
    maskedMobile,
    visible,
    captcha,
    resend,
    grabbed,
    setMobile(typed: string) {
      setMobile(typed);
      // The code already sent was for the previous number.
      resend.reset();
    },
    start: step(wechatMobile ? getCouponLoginByWechat : handleValidateMobile),
    // Needs no `step`, because `getImageCode` deals with its own failures.
    renewCaptcha: () => void getImageCode(),
    getCode: step(getCode),
    handleGetCoupon: step(handleGetCoupon),
    // Only hides the dialog; a running countdown goes on and is still there when it reopens.
    closeDialog: () => setVisible(false),
  };
}
export type Grab = ReturnType<typeof useGrab>;
