import { inApp } from '../app/navigation/params';
import { defineRoutes } from '../app/navigation/routes';
import type { NamesOf, Params } from '../app/navigation/types';

/** Where a login was asked for, handed on from screen to screen until somebody has signed in. */
const login = {
  /** Back to the screen that asked. */
  needBack: 'flag',
  /** On to this route or address. */
  target: 'text',
  params: 'targetParams',
  /** The key of the login's first screen: it goes with those above it. */
  prev: inApp<string>(),
  /** Tells the site which of the two apps to offer. */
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
      /** The signed-in user has proved who they are. */
      verified: inApp<boolean>(),
      /** The server lets nobody into this account before it has a new password. */
      isForceUpdatePwd: 'flag',
      /** A login was interrupted for this and goes on afterwards. */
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
      /** The web page that asked, to go back to. */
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
