import type { VersionArgs } from '../app/common/records';
import { api, apiRequest, getChannel, REGISTER_SOURCE, required } from '../app/hub';
import type { Registration, SmsProof, SmsScenario } from './endpoints';
import type {
  LoginAnswer,
  NewPhone,
  PasswordForm,
  SmsForm,
  SmsInfo,
  SmsType,
  SocialAuth,
  SocialChannel,
} from './records';

// The signed-in user

export const getUserInfo = () => api('GET /api/user');

export const getUserCenterCount = () => api('GET /api/misc/app/user-home/count');

export const getMessageCount = () => api('GET /api/web/misc/message/unreadCount');

// Login

export const checkPwdUpdate = (identifier: string) =>
  api('GET /api/user/login-password-challenge', { query: { identifier } });

export const checkAccountLoginNeedCaptcha = (username: string) =>
  api('GET /api/user/login-captcha-challenge', { query: { username } });

/** The timestamp bypasses HTTP caches. */
export const getTokenCaptcha = () =>
  api('GET /api/user/captcha', { query: { data: Date.now() } }).then(required);
export const getCaptcha = () =>
  apiRequest('GET /api/user/captcha-resp-string', { query: { data: Date.now() } }).then(({ text }) => text);

/** `password` is a digest. */
export const login = (form: PasswordForm & { captcha_token?: string }) =>
  api('POST /api/user/login', { repeatable: true, body: { ...form, app: true } });

export const fastLogin = (form: SmsForm | { imei: string }) =>
  api('POST /api/user/login-by-phone', {
    repeatable: true,
    body: { ...form, app: true, source: REGISTER_SOURCE },
  });

const socialPaths = { qq: 'qq', wechat: 'wechat', apple: 'apple', sina: 'weibo' };
export const thirdLogin = (channel: SocialChannel, auth: SocialAuth) =>
  api('POST /api/app/oauth/:channel', {
    repeatable: true,
    params: { channel: socialPaths[channel] },
    body: auth,
  }) as Promise<LoginAnswer>;

export const associatedPhone = (form: SmsForm, isWechat: boolean) =>
  api(`POST /api/social/signup-binding${isWechat ? '' : '/app'}`, {
    mayDecline: true,
    body: { ...form, source: REGISTER_SOURCE },
  });

export const skipAssociatedPhone = (form: Partial<SmsForm>) =>
  api('POST /api/social/signup-binding/app/skip', { body: { ...form, source: REGISTER_SOURCE } });

export const getLoginInfo = () => api('GET /api/user/login-info');

export const logout = () => apiRequest('POST /api/user/logout', { repeatable: true });

// SMS codes

const scenarios: Partial<Record<SmsType, SmsScenario>> = {
  1: 'login',
  2: 'registration',
  3: 'forget-password',
  4: 'reset-password',
  6: 'update-phone',
  7: 'update-phone-send-new_phone',
};

export const getMobileCode = ({ mobile, captcha_answer, captcha_token }: SmsInfo, type: SmsType) =>
  api(type === 7 ? 'POST /api/user/send-new-phone-sms-code' : 'POST /api/sms-verification-code/send', {
    repeatable: true,
    body: { scenario: scenarios[type], phone_number: mobile, captcha_answer, captcha_token },
  });

/** Sends the code for linking a social account to the number's existing account, or to a new one. */
export const getThirdMobileCode = (info: SmsInfo, existing: boolean) =>
  api('POST /api/sms-verification-code/send', {
    repeatable: true,
    body: {
      ...info,
      phone_number: info.mobile,
      scenario: existing ? 'bind-third-part' : 'registration',
    },
  });

export const getTradeVerificationCode = (info: SmsInfo) =>
  api('POST /api/trade/sms/send-verification-code', { repeatable: true, form: info });

export const getTradeOrderVerificationCode = (info: SmsInfo) =>
  api('POST /api/promotion/verify/send', { repeatable: true, form: info });

export const availMobile = (query: { identifier: string }) =>
  api('GET /api/user/identifier-existing', { query });
export const mobileAvailable = (identifier: string) => availMobile({ identifier });

export const checkSMSCode = (form: SmsProof) =>
  api('POST /api/user/forget-password/check-sms-code', { repeatable: true, body: form });

export const checkCurrentMobile = (form: SmsProof) =>
  api('POST /api/user/check-sms-code', { repeatable: true, body: form });

// Registration, passwords and phone. Passwords are always sent as digests.

export const register = (form: Registration) =>
  api('POST /api/user/register-by-phone', { body: { ...form, phone_number: form.phone } });

export const resetPwd = (form: { password: string; confirm: string; phone: string; captcha: string }) =>
  api('POST /api/password/reset/sms', { body: form });

export const forgotPwd = (form: { new_password: string; phone_number: string }) =>
  api('POST /api/user/forget-password/change-password', { body: form });

export const checkOldPassword = (form: { oldPassword: string }) =>
  api('POST /api/user/check/old-password', { repeatable: true, mayDecline: true, form });

export const changePassword = (form: { newPassword: string; isUpdate: 0 | 1; oldPassword?: string }) =>
  api('POST /api/user/commit/new-password', { form });

export const bindNewMobile = (form: NewPhone) => api('POST /api/user/reset-phone', { body: form });

export const postMobileCode = (form: NewPhone) => api('POST /api/user/change-mobile', { form });

// Social accounts

export const getUserSocialInfo = () => api('GET /api/social/user/info');

export const bindSocialAccount = (channel: SocialChannel, auth: SocialAuth) =>
  api('POST /api/app/oauth/:channel', { params: { channel }, body: auth });

export const unbindSocialAccount = (channel: SocialChannel) =>
  api('GET /api/social/unbind/:channel', { writes: true, params: { channel } });

// Profile

export const updateProfile = (changes: Record<string, unknown>) => {
  const trimmed = Object.entries(changes).map(([name, value]) => [
    name,
    typeof value === 'string' ? value.trim() : value,
  ]);
  return api('PUT /api/user/self/profile', { body: Object.fromEntries(trimmed) });
};

export const editIntroduction = (introduction: string) =>
  api('PUT /api/user/account/update-introduction', { query: { introduction }, body: { introduction } });

export const userProfile = () =>
  api('POST /api/user/update/info', { headers: { Accept: 'application/json' } });

export const getUserLevel = () => api('GET /api/user/profile/current');

/** Resolves with the whole response; the call is made for the cookie that it sets. */
export const getCookieThird = () =>
  apiRequest('GET /api/usercenter/mobile/cookie').then((response) => response);

/** The server mails the user's data to the address. */
export const exportUserInfoService = (email: string) =>
  api('GET /api/misc/privacy/send', { writes: true, query: { email } });

// Account removal

export const getDestroyCode = () => api('GET /api/user/account/destroy-verify-code', { writes: true });
export const destoryCheck = () => api('GET /api/user/account/destroy-check');

export const destroyAccount = (captcha: string) => {
  const form = { captcha, destroySource: getChannel() };
  return api('PUT /api/user/account/destroy', { mayDecline: true, query: form, body: form });
};
export const noPhoneDestroyAccount = () =>
  api('PUT /api/user/account/no-phone-destroy', { mayDecline: true });
export const afterDestoryAccount = () => api('POST /api/user/afterDestroyAccount', { repeatable: true });

// Settings and records that other screens read

export const getRecommendedSettings = () => api('GET /api/misc/app/user/settings/getRecommendedSettings');
export const setRecommendedSettings = (setting: 0 | 1) =>
  api('POST /api/misc/app/user/settings/setRecommendedSettings', { query: { setting } });

export const getNewVersion = (query: VersionArgs) =>
  api('GET /api/misc/app/version/checkNewVersion', { query });

export const checkUserOauth = (query: { appid: string }) => api('GET /api/oauth2/check', { query });
/** The partner application that asks for the user's consent. */
export const getAppInfo = (appId: string) =>
  api('GET /api/user/common/oauth2/app/name', { query: { appId } });

export const getWizardCode = (form: { mobile: string; phrase: string }) =>
  api('POST /api/user/wizardcode', { reads: true, body: form });

export const getFeedbackGroupList = () =>
  api('GET /api/quiran/web/ugc/feedback/group/list', { query: { pageNo: 1, pageSize: 30 } });
export const creatFeedback = (form: Record<string, unknown>) =>
  api('POST /api/quiran/web/ugc/feedback/create', { mayDecline: true, body: form });
