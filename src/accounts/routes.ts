import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf } from '../app/navigation/types';

export const accountRoutes = defineRoutes({
  Login: { path: 'login' },
  // The same page, opened on one of its tabs.
  AccountLogin: { screen: 'Login' },
  FastLogin: { screen: 'Login' },
  Register: {},
  ForgotPwd: {},
  ChangePwd: { login: true },
  BindPhone: { login: true },
  AssociatedOwnAccount: {},
  AssociatedThirdAccounts: {
    load: ({ dispatch }) => void dispatch({ type: 'user/getUserSocialInfo' }),
  },
  RemoveAccount: {},
  Authorize: { path: 'oauth/authorize' },
  WechatFreeze: { path: 'user/wechatfreeze' },
  WechatFreezePage: { screen: 'WechatFreeze' },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof accountRoutes> {}
}
