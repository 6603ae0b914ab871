import type { BaseUser } from '../app/base-user';
import type { Act, ModelOf } from '../app/store/model';
import type { UserDataEffects, UserDataReducers, UserDataState } from './user-data/records';

export interface UserCenterCount {
  unreadNum: number;
  payingNum: number;
  sendingNum: number;
  receivingNum: number;
  evaluationNum: number;
  refunding: number;
  returnGoods: number;
  completedNum: number;
  couponNum: number;
  itemCollectionNum: number;
  viewHistoryNum: number;
  cardNum: number;
}

export interface TokenCaptcha {
  /** Base64 of a JPEG, or a data URL. */
  captcha_image: string;
  captcha_token: string;
}

export interface PasswordForm {
  loginBy: string;
  password: string;
  captcha_answer?: string;
}
export interface SmsForm {
  phone_number: string;
  verification_code: string;
  captcha?: string;
  register_channel?: string;
  /** The partner's application that this login is for. */
  auth_app_id?: string;
}

export interface NewPhone {
  new_phone_number: string;
  sms_verification_code: string;
}

/** A login response. A social login may nest the user one level deeper, in `userId`. */
export interface LoginAnswer {
  code?: string;
  baseUser?: BaseUser & { code?: string; passwordSafe?: boolean; userId?: number | SafeUser };
}
export type SafeUser = BaseUser & { passwordSafe?: boolean };

export interface PasswordLoginOutcome {
  /** The password must be changed before the user can sign in. */
  passwordChallenge?: boolean;
  /** False: the login was refused because the password is too weak. */
  passwordSafe?: boolean;
}
export interface SocialLoginOutcome {
  /** False: this social account isn't linked to a shop account yet. */
  signedIn: boolean;
  passwordSafe: boolean;
}
export type SocialChannel = 'wechat' | 'qq' | 'sina' | 'apple';
/** The credentials from a provider's sign-in, in the server's format. */
export type SocialAuth = Record<string, string | undefined>;

/**
 * The purpose of an SMS code: 1 login, 2 registration, 3 forgotten password, 4 new password, 5 phone of a
 * social account, 6 the current phone, 7 the new phone, 10 gift card at checkout, 11 gift card page.
 */
export type SmsType = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 10 | 11;
export interface SmsInfo {
  mobile: string;
  captcha_answer?: string;
  captcha_token?: string;
  /** Only for the gift-card codes. */
  templateCode?: string;
}
/** A refusal resolves instead of rejecting: the button shows the error and a new captcha. */
export type SmsSendResult = { success: true } | { success: false; error: string };

export interface SocialAccount {
  channel: SocialChannel;
  bound: boolean;
  nickname?: string;
}

export interface WizardCode {
  /** "0" while the code hasn't been used. */
  used?: string;
  code?: string;
  error?: string;
}

export interface VipInfo {
  memberLevel: { level?: number; name?: string; logo?: string };
}

export interface UserState extends UserDataState {
  /** The signed-in user; an empty record for a guest. */
  baseUser: BaseUser;
  /** The same user, as last returned by `/api/user`. */
  userInfo: BaseUser;
  /** When the user last signed in again after their login had expired. */
  resumedAt: number | undefined;
  loginInfo: { enableGuestLogin?: boolean } | undefined;
  accountLoginNeedCaptcha: boolean;
  tokenCaptcha: TokenCaptcha;
  /** The plain captcha's picture, which has no token. */
  imgCode: string;
  vipInfo: VipInfo;
  /** Each count is missing until it has loaded. */
  userCenterCount: Partial<UserCenterCount>;
  messageCount: number | undefined;
  /** The partner applications known to have the user's consent. */
  oauthAppIds: string[];
  /** Personalised recommendations are shown. Until this has loaded, they are. */
  recommendedSettings: boolean | undefined;
  socialInfo: SocialAccount[] | undefined;
  feedbackGroup: { data: ({ id: number; name: string } | null)[]; empty: boolean; total: number } | undefined;
}

/** What the user asks of their account. None of these changes who is signed in. */
export interface AccountEffects {
  getUserCenterCount(): Promise<void>;
  getMessageCount(): Promise<void>;
  checkAccountLoginNeedCaptcha: Act<{ username: string }>;
  getTokenCaptcha(): Promise<void>;
  getCaptcha(): Promise<void>;
  getLoginInfo(): Promise<void>;

  getMobileCode: Act<{ smsInfo: SmsInfo; type: SmsType }, SmsSendResult>;
  getThirdMobileCode: Act<{ smsInfo: SmsInfo }, SmsSendResult>;
  getTradePhoneCode: Act<{ smsInfo: SmsInfo }, SmsSendResult>;
  getTradeOrderCode: Act<{ smsInfo: SmsInfo }, SmsSendResult>;
  mobileAvailable: Act<{ mobile: string }, { existing: boolean }>;
  availMobile: Act<{ mobile: string }>;

  register: Act<{
    registerInfo: { phone: string; captcha: string; password: string; register_channel: string };
  }>;
  checkSMSCode: Act<{ smsInfo: { phone_number: string; sms_verification_code: string } }>;
  checkOldPassword: Act<{ pwdInfo: { oldPassword: string } }, boolean>;

  checkCurrentMobile: Act<{ verifyInfo: { phone_number: string; sms_verification_code: string } }>;
  bindNewMobile: Act<{ phoneInfo: NewPhone }>;
  postMobileCode: Act<{ bindInfo: NewPhone }>;

  getUserSocialInfo(): Promise<void>;
  bindSocialAccount: Act<{ channel: SocialChannel; authInfo: SocialAuth }>;
  unbindSocialAccount: Act<{ channel: SocialChannel }>;

  updateProfile: Act<{ changeInfo: Record<string, unknown> }>;
  editIntroduction: Act<{ introduction: string }>;
  getUserLevel(): Promise<void>;

  getDestroyCode(): Promise<SmsSendResult>;
  destoryCheck(): Promise<boolean>;

  getRecommendedSettings(): Promise<void>;
  setRecommendedSettings(action: { checked: boolean }): Promise<void>;
  checkUserOauth: Act<{ params: { appid: string } }, boolean>;
  getWizardCode: Act<{ mobile: string; phrase: string }, WizardCode>;
  getFeedbackGroupList(): Promise<void>;
  creatFeedback: Act<Record<string, unknown>, unknown>;
}

/** The login: how it begins, ends, expires, and changes in another tab. */
export interface UserEffects extends UserDataEffects, AccountEffects {
  /** With `needLogin: false`, being signed out doesn't open the login. */
  getUserInfo(action?: { payload?: { needLogin?: boolean } }): Promise<BaseUser | undefined>;
  getBaseUser(): BaseUser;
  /** Stores the user just returned by the server. */
  baseUser: Act<{ baseUser: BaseUser }>;
  /** Applies a login or logout made in another browser tab, if any. */
  followOtherTabs(): Promise<void>;

  checkPwdUpdate: Act<{ user: PasswordForm }, PasswordLoginOutcome>;
  login: Act<{ user: PasswordForm }, PasswordLoginOutcome>;
  fastLogin: Act<{ user: SmsForm }, { passwordSafe: boolean }>;
  thirdLogin: Act<{ user: SocialAuth; channel: SocialChannel }, SocialLoginOutcome>;
  associatedPhone: Act<{ user: SmsForm; isWechat: boolean }, SocialLoginOutcome>;
  /** Gives a social login an account of its own, without a phone number. */
  skipAssociatedPhone: Act<{ user: Partial<SmsForm> }, SocialLoginOutcome>;
  guestLogin: Act<{ deviceId: string }, boolean>;
  logout(): Promise<void>;
  /** For a user whose login has expired, and who leaves the login without signing in again. */
  endExpiredLogin(): Promise<void>;
  forgotPwd: Act<{ pwdInfo: { new_password: string; phone_number: string } }>;
  resetPwd: Act<{ userInfo: { password: string; confirm: string; phone: string; captcha: string } }>;
  changePassword: Act<{ pwdInfo: { newPassword: string; isUpdate: 0 | 1; oldPassword?: string } }>;
  /** Resolves with the reason when the server refuses. */
  destroyAccount: Act<{ captcha: string; phone?: string }, { removed: boolean; error?: string }>;
  afterDestroyAccount(): Promise<void>;
}

export interface UserReducers extends UserDataReducers {
  putData: Partial<UserState>;
  /** The login signal. */
  setDataAfterLogin: { baseUser: BaseUser };
  /** The logout signal. Every model clears its per-user data on it. */
  resetDataAfterLogout: {};
}

declare module '../app/store/model' {
  interface Models {
    user: ModelOf<UserState, UserEffects, UserReducers>;
  }
}
