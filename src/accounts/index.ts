// What other features may import from accounts.
export { FormPage } from './forms/FormPage';
export { couponExchange } from './user-data/services';
export { exportUserInfoService } from './services';
export { useUserKnown } from './use-user-known';
export { WithUser } from './WithUser';
export { captchaAddress } from './verification/captcha-address';
export { useResendTimer } from './verification/use-resend-timer';
