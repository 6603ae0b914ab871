import { Modal, closeAlerts } from '../../kit';
import { isPrivate } from './address';
import { dispatchStep } from './commands';
import { needsLogin, paramKinds, screenOf } from './routes';
import { newKey } from './state';
import type { NavigationState, Route } from './types';

const isLogin = ({ routeName }: Route) => screenOf(routeName) === 'Login';
const hasPrivateParam = ({ routeName, params = {} }: Route) =>
  [...paramKinds(routeName)].some(([name, kind]) => isPrivate(kind.replace('!', '')) && name in params);
const isPersonal = (route: Route) =>
  needsLogin(route.routeName) || hasPrivateParam(route) || route.routeName === 'ImageView';
const until = (stack: readonly Route[], isEnd: (route: Route) => boolean) =>
  stack.some(isEnd) ? stack.slice(0, stack.findIndex(isEnd)) : stack;

/**
 * For a login that was changed elsewhere. The first screen that belongs to the former user is closed with those above
 * it. The others start anew under new keys, since a screen keeps records of its own. A guest's login goes on.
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
