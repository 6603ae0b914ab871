import type { TokenCaptcha } from '../../accounts/records';
import type { Coupon } from '../coupons/records';

export interface OfCoupons {
  activityIds: readonly (string | number)[];
}
export interface OfPhone extends OfCoupons {
  phoneNumber: string;
}
/** Which of the requested coupons the phone number holds. */
interface HeldCoupons {
  benefits?: readonly Pick<Coupon, 'display'>[] | null;
}

/** The server reports these two errors as codes instead of messages. */
export const WRONG_CAPTCHA = 'promotion.verification.img.captcha.check.fail';
export const WRONG_SMS_CODE = 'promotion.verification.code.verify.error';

declare module '../../app/http/endpoints' {
  interface Endpoints {
    /** Whether coupons are left overall, and for this phone number. */
    'POST /api/promotion/userCoupon/check': {
      reads: true;
      body: OfPhone;
      answer: (HeldCoupons & { totalAvailable?: boolean; userAvailable?: boolean }) | null;
    };
    'GET /api/promotion/userCoupon/getCaptcha': { answer: TokenCaptcha | null };
    /** If the response has `benefits`, no code was sent: the phone number already has the coupons. */
    'POST /api/promotion/userCoupon/sendVerifyCode': {
      repeatable: true;
      mayDecline: true;
      body: OfPhone & { captchaToken?: string; captchaValue: string };
      answer: (HeldCoupons & { sendVerifyCode?: boolean }) | null;
    };
    'POST /api/promotion/userCoupon/obtainByMobile': {
      mayDecline: true;
      body: OfPhone & { verificationCode: string; source: 'MALL' };
      answer: HeldCoupons | null;
    };
    /** For the signed-in user. The response's `activityIds` are the newly received coupons. */
    'POST /api/promotion/userCoupon/obtainByActivityIds': {
      mayDecline: true;
      body: OfCoupons;
      answer: (HeldCoupons & Partial<OfCoupons>) | null;
    };
  }
}
