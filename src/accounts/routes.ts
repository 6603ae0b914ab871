import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const accountRoutes = defineRoutes({
  Login: { path: 'login' },
  Authorize: { path: 'oauth/authorize' },
  WechatFreeze: { path: 'user/wechatfreeze' },
  ForgotPwd: {},
  ChangePwd: { login: true },
  BindPhone: { login: true },
  Register: {},
  AssociatedOwnAccount: {},
  AccountLogin: {},
  FastLogin: {},
  AssociatedThirdAccounts: {},
  RemoveAccount: {},
  WechatFreezePage: { screen: 'WechatFreeze' },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof accountRoutes> {}
}
