import type { BaseUser } from './base-user';
import { Modal, Toast, tapCount } from '../kit';
import { isWechat, isWorkWechat } from '../platform/flags';
import { screenOf } from './navigation/routes';
import { getCurrentScreen } from './navigation/state';
import { isBackward, type NavigationAction, type NavigationState, type Route } from './navigation/types';
import { session } from './session';
import { wechatAuthorize } from './wechat';

interface LoginPromptOptions {
  navigation: () => NavigationState;
  /** Dispatches directly to the store: neither the tap gate nor the login gate may block these actions. */
  go: (action: NavigationAction) => void;
  currentPath: () => string;
  getUser: () => BaseUser;
  /** Loads again what the screens show, each on its return. */
  reloadShown: (navigation: NavigationState) => void;
  /** Removes the data of a user whose login has expired, and closes their personal screens. */
  endExpiredLogin: () => unknown;
}

const isLogin = ({ routeName }: Route) => screenOf(routeName) === 'Login';

/**
 * Asks for a login when the server refuses a request without one. It opens over the screen, which stays as it is: the
 * user whose login has expired goes on there after signing in again.
 */
export function createLoginPrompt(options: LoginPromptOptions) {
  const { navigation, go, currentPath, getUser, reloadShown, endExpiredLogin } = options;
  /** The tap count at the last navigation, if that navigation went back. */
  let returnedAt: number | undefined;
  /** The user whose screens have been interrupted by an expired login. */
  let interrupted: BaseUser['id'];

  return {
    isOpen: () => navigation().routes.some(isLogin),
    /** Without `sentFrom`, or over that screen: a late response doesn't interrupt a shopper who has gone on. */
    open(sentFrom?: string) {
      if (sentFrom !== undefined && sentFrom !== getCurrentScreen(navigation()).key) return undefined;
      const { id } = getUser();
      // A reload on return must not send a guest back to the login that they have just left.
      if (id === undefined && returnedAt === tapCount()) return Toast.info('请登录');
      session.expire();
      if (isWechat && !isWorkWechat) return wechatAuthorize(currentPath());
      interrupted = id;
      Modal.dispatch(() => {
        if (!session.hasExpired() || isLogin(getCurrentScreen(navigation()))) return;
        // A form or a checkout in progress isn't loaded again.
        const params = { needBack: true, reloadBack: id === undefined };
        go({ type: 'Navigation/NAVIGATE', routeName: 'Login', params });
      });
      Toast.info('请登录');
      return undefined;
    },
    /** Called after each navigation. Returns true if it has ended an expired login, and so opened other screens. */
    stepped(action: NavigationAction, before: NavigationState, after: NavigationState): boolean {
      const hasLeftLogin = before.routes.some(isLogin) && !after.routes.some(isLogin);
      const { id } = getUser();
      const givesUp = hasLeftLogin && id !== undefined && session.hasExpired();
      if (givesUp) void endExpiredLogin();
      else if (hasLeftLogin && id !== undefined && id === interrupted) reloadShown(before);
      if (hasLeftLogin) interrupted = undefined;
      if (action.type !== 'Navigation/SET_PARAMS')
        returnedAt = isBackward(action) && after.index < before.index ? tapCount() : undefined;
      return givesUp;
    },
  };
}
