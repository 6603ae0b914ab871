/*
 * Maps the names of this feature's screens and parts to loaders, and lists its model and the data
 * a screen needs. The dynamic imports let each screen's code load when its function is called,
 * while the share model is imported along with this module.
 */
import { named } from '../app/hub';
import type { Loads } from '../app/feature';
import { shareModel } from './sharing/model';

export const screens = {
  Login: () => import('./login/LoginScreen'),
  Register: () => import('./registration/RegisterScreen'),
  ForgotPwd: () => import('./password/ForgotPwdScreen'),
  ChangePwd: () => import('./password/ChangePwdScreen'),
  BindPhone: () => import('./phone/BindPhoneScreen'),
  AssociatedOwnAccount: () => import('./phone/AssociatedOwnAccountScreen'),
  AssociatedThirdAccounts: () => import('./social/AssociatedThirdAccountsScreen'),
  RemoveAccount: () => import('./removal/RemoveAccountScreen'),
  Authorize: () => import('./authorisation/AuthorizeScreen'),
  WechatFreeze: () => import('./social/WechatFreezeScreen'),
};

export const parts = {
  // `SmsButton` is a named export, so it is picked out by name.
  Sms: () => named(import('./verification/SmsButton'), 'SmsButton'),
  Share: () => import('./sharing/Share'),
  ShareChannelModal: () => import('./sharing/ShareChannelModal'),
};

export const models = [shareModel];

/**
 * Keyed by screen name: this one requests the linked social accounts, which the user model stores.
 */
export const loads: Loads = {
  AssociatedThirdAccounts: ({ dispatch }) => dispatch({ type: 'user/getUserSocialInfo' }),
};
