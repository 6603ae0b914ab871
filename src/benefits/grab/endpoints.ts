import type { TokenCaptcha } from '../../accounts/records';
import type { Coupon } from '../coupons/records';

export interface OfCoupons {
  activityIds: readonly (string | number)[];
}
export interface OfPhone extends OfCoupons {
  phoneNumber: string;
}
/** The coupons that the number holds of those asked for. */
interface Held {
  benefits?: readonly Pick<Coupon, 'display'>[] | null;
}

/** Two refusals come as codes. */
export const WRONG_CAPTCHA = 'promotion.verification.img.captcha.check.fail';
export const WRONG_SMS_CODE = 'promotion.verification.code.verify.error';

declare module '../../app/http/endpoints' {
  interface Endpoints {
    /** Whether any are left at all, and for this number. */
    'POST /api/promotion/userCoupon/check': {
      body: OfPhone;
      answer: (Held & { totalAvailable?: boolean; userAvailable?: boolean }) | null;
    };
    'GET /api/promotion/userCoupon/getCaptcha': { answer: TokenCaptcha | null };
    /** With `benefits` no code is sent: the number has the coupons already. */
    'POST /api/promotion/userCoupon/sendVerifyCode': {
      body: OfPhone & { captchaToken?: string; captchaValue: string };
      answer: (Held & { sendVerifyCode?: boolean }) | null;
    };
    'POST /api/promotion/userCoupon/obtainByMobile': {
      body: OfPhone & { verificationCode: string; source: 'MALL' };
      answer: Held | null;
    };
    /** For the signed-in user. The answer's `activityIds` are those received now. */
    'POST /api/promotion/userCoupon/obtainByActivityIds': {
      body: OfCoupons;
      answer: (Held & Partial<OfCoupons>) | null;
    };
  }
}
