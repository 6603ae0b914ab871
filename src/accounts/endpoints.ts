import type { AppVersionInfo, VersionArgs } from '../app/common/records';
import type { BaseUser } from '../app/base-user';
import type {
  LoginAnswer,
  NewPhone,
  PasswordForm,
  SmsForm,
  SmsInfo,
  SocialAccount,
  SocialAuth,
  TokenCaptcha,
  UserCenterCount,
  UserState,
  VipInfo,
  WizardCode,
} from './records';

/** The purpose of an SMS code. */
export type SmsScenario =
  | 'login'
  | 'registration'
  | 'forget-password'
  | 'reset-password'
  | 'bind-third-part'
  | 'update-phone'
  | 'update-phone-send-new_phone';

interface CodeRequest extends Partial<SmsInfo> {
  scenario?: SmsScenario;
  phone_number: string;
}
export interface SmsProof {
  phone_number: string;
  sms_verification_code: string;
}
export interface Registration {
  phone: string;
  captcha: string;
  password: string;
  register_channel: string;
}
interface SocialSignup {
  mayDecline: true;
  body: SmsForm & { source: string };
  answer: LoginAnswer | null;
}
interface AccountRemoval {
  captcha: string;
  destroySource: string;
}

// Passwords are always sent as digests.
declare module '../app/http/endpoints' {
  interface Endpoints {
    'GET /api/user': { answer: BaseUser };
    'GET /api/misc/app/user-home/count': { answer: Partial<UserCenterCount> };
    'GET /api/web/misc/message/unreadCount': { query?: { messageTypeId: number }; answer: number };

    'GET /api/user/login-info': { answer: UserState['loginInfo'] };
    'GET /api/user/login-password-challenge': {
      query: { identifier: string };
      answer: { passwordChallenge: boolean };
    };
    'GET /api/user/login-captcha-challenge': { query: { username: string }; answer: boolean };
    'GET /api/user/captcha': { query: { data: number }; answer: TokenCaptcha };
    /** Responds with the picture as plain text. */
    'GET /api/user/captcha-resp-string': { query: { data: number } };
    'POST /api/user/login': {
      repeatable: true;
      body: PasswordForm & { captcha_token?: string; app: true };
      answer: LoginAnswer;
    };
    'POST /api/user/login-by-phone': {
      repeatable: true;
      body: Partial<SmsForm> & { imei?: string; app: true; source: string };
      answer: LoginAnswer;
    };
    /** Signs in, which may be repeated. For a signed-in user, links the channel to the account: that answers `true`. */
    'POST /api/app/oauth/:channel': { repeatable?: true; body: SocialAuth; answer: LoginAnswer | true };
    'POST /api/social/signup-binding': SocialSignup;
    'POST /api/social/signup-binding/app': SocialSignup;
    'POST /api/social/signup-binding/app/skip': {
      body: Partial<SmsForm> & { source: string };
      answer: LoginAnswer;
    };
    'GET /api/social/user/info': { answer: SocialAccount[] };
    'GET /api/social/unbind/:channel': { writes: true };
    'POST /api/user/logout': { repeatable: true };

    'POST /api/sms-verification-code/send': { repeatable: true; body: CodeRequest };
    'POST /api/user/send-new-phone-sms-code': { repeatable: true; body: CodeRequest };
    'POST /api/trade/sms/send-verification-code': { repeatable: true; form: SmsInfo };
    'POST /api/promotion/verify/send': { repeatable: true; form: SmsInfo };
    'GET /api/user/identifier-existing': { query: { identifier: string }; answer: { existing: boolean } };
    'POST /api/user/forget-password/check-sms-code': { repeatable: true; body: SmsProof };
    'POST /api/user/check-sms-code': { repeatable: true; body: SmsProof };

    'POST /api/user/register-by-phone': { body: Registration & { phone_number: string } };
    'POST /api/password/reset/sms': {
      body: { password: string; confirm: string; phone: string; captcha: string };
    };
    'POST /api/user/forget-password/change-password': {
      body: { new_password: string; phone_number: string };
    };
    'POST /api/user/check/old-password': {
      repeatable: true;
      mayDecline: true;
      form: { oldPassword: string };
      answer: boolean | null;
    };
    'POST /api/user/commit/new-password': {
      form: { newPassword: string; isUpdate: 0 | 1; oldPassword?: string };
    };
    'POST /api/user/reset-phone': { body: NewPhone };
    'POST /api/user/change-mobile': { form: NewPhone };

    'PUT /api/user/self/profile': { body: Record<string, unknown> };
    'PUT /api/user/account/update-introduction': {
      query: { introduction: string };
      body: { introduction: string };
    };
    'POST /api/user/update/info': { answer: BaseUser };
    'GET /api/user/profile/current': { answer: VipInfo | null };
    'GET /api/usercenter/mobile/cookie': {};
    'GET /api/misc/privacy/send': { writes: true; query: { email: string } };

    'GET /api/user/account/destroy-verify-code': { writes: true };
    'GET /api/user/account/destroy-check': { answer: boolean };
    'PUT /api/user/account/destroy': {
      mayDecline: true;
      query: AccountRemoval;
      body: AccountRemoval;
      answer: boolean;
    };
    'PUT /api/user/account/no-phone-destroy': { mayDecline: true; answer: boolean };
    'POST /api/user/afterDestroyAccount': { repeatable: true };

    'GET /api/misc/app/user/settings/getRecommendedSettings': { answer: boolean | number | null };
    'POST /api/misc/app/user/settings/setRecommendedSettings': { query: { setting: 0 | 1 } };
    'GET /api/misc/app/version/checkNewVersion': { query: VersionArgs; answer: AppVersionInfo | null };
    'GET /api/oauth2/check': { query: { appid: string }; answer: boolean };
    /** Opened as a page: records the consent, and redirects to `redirect_uri` with the code. */
    'GET /api/oauth2/code': {
      query: Record<'appid' | 'redirect_uri' | 'response_type' | 'scope', string> & { state?: string };
    };
    'GET /api/user/common/oauth2/app/name': { query: { appId: string }; answer: { result?: string } };
    'POST /api/user/wizardcode': {
      reads: true;
      body: { mobile: string; phrase: string };
      answer: WizardCode;
    };
    'GET /api/quiran/web/ugc/feedback/group/list': {
      query: { pageNo: number; pageSize: number };
      answer: UserState['feedbackGroup'];
    };
    'POST /api/quiran/web/ugc/feedback/create': {
      mayDecline: true;
      body: Record<string, unknown>;
      answer: boolean | null;
    };
  }
}
