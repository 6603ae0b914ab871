import { agent, bodyOf, getChannel, REGISTER_SOURCE } from '../app/hub';
import type {
  BaseUser,
  LoginAnswer,
  PasswordForm,
  SmsForm,
  SmsInfo,
  SmsType,
  SocialAccount,
  SocialAuth,
  SocialChannel,
  TokenCaptcha,
  UserCenterCount,
  UserState,
  WizardCode,
} from './records';

const path = encodeURIComponent;

// The signed-in user

export const getUserInfo = () => agent.get<BaseUser>('/api/user').then(bodyOf);

export const getUserCenterCount = () =>
  agent.get<UserCenterCount>('/api/misc/app/user-home/count').then(bodyOf);

export const getMessageCount = () => agent.get<number>('/api/web/misc/message/unreadCount').then(bodyOf);

// Login

export const checkPwdUpdate = (identifier: string) =>
  agent
    .get<{ passwordChallenge: boolean }>('/api/user/login-password-challenge')
    .query({ identifier })
    .then(bodyOf);

export const checkAccountLoginNeedCaptcha = (username: string) =>
  agent.get<boolean>('/api/user/login-captcha-challenge').query({ username }).then(bodyOf);

/** The time keeps caches on the way from giving an old picture. */
export const getTokenCaptcha = () =>
  agent.get<TokenCaptcha>('/api/user/captcha').query({ data: Date.now() }).then(bodyOf);

/** `password` is a digest. */
export const login = (form: PasswordForm & { captcha_token?: string }) =>
  agent
    .post<LoginAnswer>('/api/user/login')
    .send({ ...form, app: true })
    .then(bodyOf);

export const fastLogin = (form: SmsForm | { imei: string }) =>
  agent
    .post<LoginAnswer>('/api/user/login-by-phone')
    .send({ ...form, app: true, source: REGISTER_SOURCE })
    .then(bodyOf);

const socialPaths = { qq: 'qq', wechat: 'wechat', apple: 'apple', sina: 'weibo' };
export const thirdLogin = (channel: SocialChannel, auth: SocialAuth) =>
  agent.post<LoginAnswer>(`/api/app/oauth/${socialPaths[channel]}`).send(auth).then(bodyOf);

export const associatedPhone = (form: SmsForm, isWechat: boolean) =>
  agent
    .post<LoginAnswer>(`/api/social/signup-binding${isWechat ? '' : '/app'}`)
    .send({ ...form, source: REGISTER_SOURCE })
    .then(bodyOf);

export const getLoginInfo = () => agent.get<UserState['loginInfo']>('/api/user/login-info').then(bodyOf);

export const logout = () => agent.post('/api/user/logout');

// Codes by text message

const scenarios: Partial<Record<SmsType, string>> = {
  1: 'login',
  2: 'registration',
  4: 'reset-password',
  6: 'update-phone',
  7: 'update-phone-send-new_phone',
};

export const getMobileCode = ({ mobile, captcha_answer, captcha_token }: SmsInfo, type: SmsType) =>
  agent
    .post(type === 7 ? '/api/user/send-new-phone-sms-code' : '/api/sms-verification-code/send')
    .send({ scenario: scenarios[type], phone_number: mobile, captcha_answer, captcha_token });

/** For the phone of a social account: it joins the account that the number has, or makes a new one. */
export const getThirdMobileCode = (info: SmsInfo, existing: boolean) =>
  agent.post('/api/sms-verification-code/send').send({
    ...info,
    phone_number: info.mobile,
    scenario: existing ? 'bind-third-part' : 'registration',
  });

export const getTradeVerificationCode = (info: SmsInfo) =>
  agent.post('/api/trade/sms/send-verification-code').type('form').send(info);

export const getTradeOrderVerificationCode = (info: SmsInfo) =>
  agent.post('/api/promotion/verify/send').type('form').send(info);

export const mobileAvailable = (identifier: string) =>
  agent.get<{ existing: boolean }>('/api/user/identifier-existing').query({ identifier }).then(bodyOf);

export const checkSMSCode = (form: { phone_number: string; sms_verification_code: string }) =>
  agent.post('/api/user/forget-password/check-sms-code').send(form);

export const checkCurrentMobile = (form: { phone_number: string; sms_verification_code: string }) =>
  agent.post('/api/user/check-sms-code').send(form);

// Registration, passwords and phone. Every password is a digest.

export const register = (form: {
  phone: string;
  captcha: string;
  password: string;
  register_channel: string;
}) => agent.post('/api/user/register-by-phone').send({ ...form, phone_number: form.phone });

export const resetPwd = (form: { password: string; confirm: string; phone: string; captcha: string }) =>
  agent.post('/api/password/reset/sms').send(form);

export const forgotPwd = (form: { new_password: string; phone_number: string }) =>
  agent.post('/api/user/forget-password/change-password').send(form);

export const checkOldPassword = (form: { oldPassword: string }) =>
  agent.post<boolean>('/api/user/check/old-password').type('form').send(form).then(bodyOf);

export const changePassword = (form: { newPassword: string; isUpdate: 0 | 1; oldPassword?: string }) =>
  agent.post('/api/user/commit/new-password').type('form').send(form);

export const bindNewMobile = (form: { new_phone_number: string; sms_verification_code: string }) =>
  agent.post('/api/user/reset-phone').send(form);

// Social accounts

export const getUserSocialInfo = () => agent.get<SocialAccount[]>('/api/social/user/info').then(bodyOf);

export const bindSocialAccount = (channel: SocialChannel, auth: SocialAuth) =>
  agent.post(`/api/app/oauth/${path(channel)}`).send(auth);

export const unbindSocialAccount = (channel: SocialChannel) =>
  agent.get(`/api/social/unbind/${path(channel)}`);

// Profile

export const updateProfile = (changes: Record<string, unknown>) => {
  const trimmed = Object.entries(changes).map(([name, value]) => [
    name,
    typeof value === 'string' ? value.trim() : value,
  ]);
  return agent.put('/api/user/self/profile').send(Object.fromEntries(trimmed));
};

export const editIntroduction = (introduction: string) =>
  agent.put('/api/user/account/update-introduction').query({ introduction }).send({ introduction });

/** The server mails the user's data to the address. */
export const exportUserInfoService = (email: string) =>
  agent.get('/api/misc/privacy/send').query({ email }).then(bodyOf);

// Account removal

export const getDestroyCode = () => agent.get('/api/user/account/destroy-verify-code');
export const destoryCheck = () => agent.get<boolean>('/api/user/account/destroy-check').then(bodyOf);

export const destroyAccount = (captcha: string) => {
  const form = { captcha, destroySource: getChannel() };
  return agent.put<boolean>('/api/user/account/destroy').query(form).send(form).then(bodyOf);
};
export const noPhoneDestroyAccount = () =>
  agent.put<boolean>('/api/user/account/no-phone-destroy').then(bodyOf);
export const afterDestroyAccount = () => agent.post('/api/user/afterDestroyAccount');

// Switches and records that other screens read

export const getRecommendedSettings = () =>
  agent.get<unknown>('/api/misc/app/user/settings/getRecommendedSettings').then(bodyOf);
export const setRecommendedSettings = (setting: 0 | 1) =>
  agent.post('/api/misc/app/user/settings/setRecommendedSettings').query({ setting });

export const checkUserOauth = (query: { appid: string }) =>
  agent.get<boolean>('/api/oauth2/check').query(query).then(bodyOf);
/** The partner application that asks for the user's consent. */
export const getAppInfo = (appId: string) =>
  agent.get<{ result?: string }>('/api/user/common/oauth2/app/name').query({ appId }).then(bodyOf);

export const getWizardCode = (form: { mobile: string; phrase: string }) =>
  agent.post<WizardCode>('/api/user/wizardcode').send(form).then(bodyOf);

export const getFeedbackGroupList = () =>
  agent
    .get<UserState['feedbackGroup']>('/api/quiran/web/ugc/feedback/group/list')
    .query({ pageNo: 1, pageSize: 30 })
    .then(bodyOf);
export const creatFeedback = (form: Record<string, unknown>) =>
  agent.post('/api/quiran/web/ugc/feedback/create').send(form).then(bodyOf);
