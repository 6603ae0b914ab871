import { Modal, closeAlerts } from '../../kit';
import { isPrivate } from './address';
import { dispatchStep } from './commands';
import { needsLogin, paramKinds, screenOf } from './routes';
import { newKey } from './state';
import type { NavigationState, Route } from './types';

const isLogin = ({ routeName }: Route) => screenOf(routeName) === 'Login';
const hasPrivateParam = ({ routeName, params = {} }: Route) =>
  [...paramKinds(routeName)].some(([name, kind]) => isPrivate(kind) && name in params);
const isPersonal = (route: Route) =>
  needsLogin(route.routeName) || hasPrivateParam(route) || route.routeName === 'ImageView';
const until = (stack: readonly Route[], isEnd: (route: Route) => boolean) =>
  stack.some(isEnd) ? stack.slice(0, stack.findIndex(isEnd)) : stack;

/**
 * Called when the login changes in another tab. Closes the previous user's first personal screen and all
 * above it. Remounts the rest under new keys, since screens hold their own data. A guest's open login screens
 * stay.
 */
export function reopenScreens({ routes: [home, ...stack] }: NavigationState, isSignedIn: boolean) {
  const { routeName: tab } = home.routes[home.index]!;
  const belowLogin = until(stack, isLogin);
  closeAlerts();
  Modal.dispatch();
  dispatchStep({
    type: 'Navigation/RESTORE',
    tab: needsLogin(tab) && !isSignedIn ? 'Index' : tab,
    stack: [
      ...until(belowLogin, isPersonal).map((route) => ({ ...route, key: newKey() })),
      ...(isSignedIn ? [] : stack.slice(belowLogin.length)),
    ],
  });
}
