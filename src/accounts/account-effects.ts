import { ignoreFailure, trackEvent } from '../app/hub';
import { session } from '../app/session';
import type { EffectContext, EffectsWith } from '../app/store/model';
import type { BaseUser } from '../app/base-user';
import type { AccountEffects, NewPhone, SmsSendResult, SocialChannel, UserState } from './records';
import { refusalOf } from './refusal';
import * as services from './services';

/** The reload that follows a change may fail. */
function markBound({ put, state }: EffectContext<UserState>, channel: SocialChannel, bound: boolean) {
  const others = state().socialInfo?.filter((account) => account.channel !== channel);
  if (others) put({ socialInfo: [...others, { channel, bound }] });
}

/** Shows what the server has accepted at once, because the user's record may come late, or not at all. */
export function showChange({ put, state }: EffectContext<UserState>, change: BaseUser) {
  session.noteChange();
  const { baseUser, userInfo } = state();
  put({ baseUser: { ...baseUser, ...change }, userInfo: { ...userInfo, ...change } });
}
const newPhoneOf = ({ new_phone_number: mobile }: NewPhone) => ({ mobile, isPhoneExist: true });

/** If the server refuses, loads a new captcha: each one is valid only once. */
async function sendCode(request: PromiseLike<unknown>, renewCaptcha?: () => unknown): Promise<SmsSendResult> {
  try {
    await request;
    return { success: true };
  } catch (failure) {
    const refusal = refusalOf(failure);
    if (!refusal) throw failure;
    renewCaptcha?.();
    return { success: false, error: refusal.error };
  }
}

/** What the user asks of their account. None of these changes who is signed in. */
export const accountEffects: EffectsWith<UserState, AccountEffects> = {
  async getUserCenterCount(_, { put, state }) {
    const counts = await services.getUserCenterCount();
    put({ userCenterCount: { ...state().userCenterCount, ...counts } });
  },
  async getMessageCount(_, { put, state }) {
    const messageCount = Number(await services.getMessageCount()) || 0;
    put({ messageCount, userCenterCount: { ...state().userCenterCount, unreadNum: messageCount } });
  },

  async checkAccountLoginNeedCaptcha({ payload }, { put }) {
    put({ accountLoginNeedCaptcha: !!(await services.checkAccountLoginNeedCaptcha(payload.username)) });
  },
  async getTokenCaptcha(_, { put }) {
    put({ tokenCaptcha: await services.getTokenCaptcha() });
  },
  async getCaptcha(_, { put }) {
    put({ imgCode: await services.getCaptcha() });
  },
  async getLoginInfo(_, { put }) {
    put({ loginInfo: (await services.getLoginInfo()) ?? {} });
  },

  getMobileCode: ({ payload: { smsInfo, type } }, { dispatch }) =>
    sendCode(services.getMobileCode(smsInfo, type), () => dispatch({ type: 'user/getTokenCaptcha' })),
  async getThirdMobileCode({ payload: { smsInfo } }, { dispatch }) {
    const { existing } = await services.mobileAvailable(smsInfo.mobile);
    return sendCode(services.getThirdMobileCode(smsInfo, existing), () =>
      dispatch({ type: 'user/getTokenCaptcha' }),
    );
  },
  getTradePhoneCode: ({ payload }) => sendCode(services.getTradeVerificationCode(payload.smsInfo)),
  getTradeOrderCode: ({ payload }) => sendCode(services.getTradeOrderVerificationCode(payload.smsInfo)),
  mobileAvailable: ({ payload }) => services.mobileAvailable(payload.mobile),
  async availMobile({ payload }) {
    await services.availMobile({ identifier: payload.mobile });
  },

  async register({ payload }) {
    trackEvent({ eventId: 'register', category: '注册页', action: '注册请求' });
    await services.register(payload.registerInfo);
  },
  async checkSMSCode({ payload }) {
    await services.checkSMSCode(payload.smsInfo);
  },
  checkOldPassword: async ({ payload }) => (await services.checkOldPassword(payload.pwdInfo)) === true,

  async checkCurrentMobile({ payload }) {
    await services.checkCurrentMobile(payload.verifyInfo);
  },
  async bindNewMobile({ payload: { phoneInfo } }, context) {
    await services.bindNewMobile(phoneInfo);
    showChange(context, newPhoneOf(phoneInfo));
    void context.dispatch({ type: 'user/getUserInfo' });
  },
  async postMobileCode({ payload: { bindInfo } }, context) {
    await services.postMobileCode(bindInfo);
    showChange(context, newPhoneOf(bindInfo));
  },

  async getUserSocialInfo(_, { put }) {
    put({ socialInfo: (await services.getUserSocialInfo()) ?? [] });
  },
  async bindSocialAccount({ payload: { channel, authInfo } }, context) {
    const answer = await services.bindSocialAccount(channel, authInfo);
    if (answer && answer !== true) {
      // Without a valid login, the same call has signed in to the account that the channel belongs to. That login is
      // ended at once, and the check asks for a new one. If it can't be ended, the check shows whose it is.
      await services.logout().catch(ignoreFailure);
      await context.dispatch({ type: 'user/getUserInfo' });
      return;
    }
    if (answer) markBound(context, channel, true);
    void context.dispatch({ type: 'user/getUserSocialInfo' });
  },
  async unbindSocialAccount({ payload: { channel } }, context) {
    await services.unbindSocialAccount(channel);
    markBound(context, channel, false);
    void context.dispatch({ type: 'user/getUserSocialInfo' });
  },

  async updateProfile({ payload: { changeInfo } }, context) {
    await services.updateProfile(changeInfo);
    showChange(context, changeInfo);
    void context.dispatch({ type: 'user/getUserInfo' });
  },
  async editIntroduction({ payload: { introduction } }, context) {
    await services.editIntroduction(introduction);
    showChange(context, { extra: { ...context.state().baseUser.extra, personalIntroduction: introduction } });
  },
  async getUserLevel(_, { put }) {
    put({ vipInfo: { memberLevel: {}, ...(await services.getUserLevel()) } });
  },

  getDestroyCode: () => sendCode(services.getDestroyCode()),
  destoryCheck: async () => (await services.destoryCheck()) === true,

  async getRecommendedSettings(_, { put }) {
    put({ recommendedSettings: !!(await services.getRecommendedSettings()) });
  },
  async setRecommendedSettings({ checked }, { put, state }) {
    const before = state().recommendedSettings;
    put({ recommendedSettings: checked });
    try {
      await services.setRecommendedSettings(checked ? 1 : 0);
      // A load that ran meanwhile may have brought the old value.
      put({ recommendedSettings: checked });
    } catch (failure) {
      put({ recommendedSettings: before });
      throw failure;
    }
  },
  async checkUserOauth({ payload }, { put, state }) {
    const { appid } = payload.params;
    if (state().oauthAppIds.includes(appid)) return true;
    const hasConsent = !!(await services.checkUserOauth({ appid }));
    if (hasConsent) put({ oauthAppIds: [...state().oauthAppIds, appid] });
    return hasConsent;
  },
  getWizardCode: ({ payload }) => services.getWizardCode(payload),
  async getFeedbackGroupList(_, { put }) {
    put({ feedbackGroup: await services.getFeedbackGroupList() });
  },
  creatFeedback: ({ payload }) => services.creatFeedback(payload),
};
