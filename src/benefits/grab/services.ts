/*
 * Sends the coupon claim requests, one function per endpoint. The `reads`, `repeatable` and
 * `mayDecline` flags repeat what the endpoint types declare, so the two must change together.
 */
import { api } from '../../app/hub';
import type { OfCoupons, OfPhone } from './endpoints';

export const getCheck = (body: OfPhone) => api('POST /api/promotion/userCoupon/check', { reads: true, body });
export const getImageCode = () => api('GET /api/promotion/userCoupon/getCaptcha');
export const getVerifyCode = (body: OfPhone & { captchaToken?: string; captchaValue: string }) =>
  api('POST /api/promotion/userCoupon/sendVerifyCode', { repeatable: true, mayDecline: true, body });
export const getCoupon = (body: OfPhone & { verificationCode: string }) =>
  api('POST /api/promotion/userCoupon/obtainByMobile', {
    mayDecline: true,
    body: { ...body, source: 'MALL' },
  });
/**
 * Carries no phone number, since the server goes by the signed-in user.
 */
export const getCouponOnWeChat = (body: OfCoupons) =>
  api('POST /api/promotion/userCoupon/obtainByActivityIds', { mayDecline: true, body });
