import { inApp } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf, Params } from '../app/navigation/types';

/** Where to go after the login. Passed from screen to screen until the user has signed in. */
const login = {
  /** Return to the screen that required the login. */
  needBack: 'flag',
  /** Continue to this route or URL. */
  target: 'text',
  params: 'targetParams',
  /** The key of the login's first screen, which is closed along with those above it. */
  prev: inApp<string>(),
  /** The site picks which of the two apps to offer from this parameter. */
  itemType: 'text',
} as const;

export const accountRoutes = defineRoutes({
  Login: { path: 'login', params: login },
  // The same page, opened on one of its tabs.
  AccountLogin: { screen: 'Login', params: login },
  FastLogin: { screen: 'Login', params: login },
  Register: { params: login },
  ForgotPwd: {
    params: {
      ...login,
      /** The account's password is weak. */
      passwordUnsafe: 'flag',
      /** The signed-in user has verified their identity. */
      verified: inApp<boolean>(),
      /** The server requires a new password before anyone can sign in to this account. */
      isForceUpdatePwd: 'flag',
      /** This screen interrupted a login, which continues afterwards. */
      afterLogin: inApp<boolean>(),
    },
  },
  ChangePwd: { login: true },
  BindPhone: { login: true },
  AssociatedOwnAccount: { params: { ...login, redirectPath: 'text' } },
  AssociatedThirdAccounts: {},
  RemoveAccount: {},
  Authorize: {
    path: 'oauth/authorize',
    params: {
      appid: 'text',
      redirect_uri: 'text',
      response_type: 'text',
      scope: 'text',
      /** Cancelling returns to the home tabs. */
      backTop: 'flag',
      /** The web page that requested the authorisation, to return to. */
      originRouteName: inApp<'WebPage' | 'GoldCardWebpage'>(),
      originParams: inApp<Params>(),
    },
  },
  WechatFreeze: { path: 'user/wechatfreeze', params: { alertText: 'text' } },
  WechatFreezePage: { screen: 'WechatFreeze', params: { alertText: 'text' } },
});

declare module '../app/navigation/types' {
  interface Routes extends NamesOf<typeof accountRoutes> {}
}
