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

interface ReopenOptions {
  isSignedIn: boolean;
  /** The login itself stays open, to go on from there. Always true for a guest's. */
  keepsLogin?: boolean;
}

/**
 * Called when the user has changed or left. Closes the previous user's first personal screen and all above it.
 * Remounts the rest under new keys, since screens hold their own data.
 */
export function reopenScreens(
  { routes: [home, ...stack] }: NavigationState,
  { isSignedIn, keepsLogin = !isSignedIn }: ReopenOptions,
) {
  const { routeName: tab } = home.routes[home.index]!;
  // A partner's authorisation has a login of its own.
  const belowLogin = until(
    stack,
    (route) => isLogin(route) || (isSignedIn && keepsLogin && route.routeName === 'Authorize'),
  );
  closeAlerts();
  Modal.dispatch();
  dispatchStep({
    type: 'Navigation/RESTORE',
    tab: needsLogin(tab) && !isSignedIn ? 'Index' : tab,
    stack: [
      ...until(belowLogin, isPersonal).map((route) => ({ ...route, key: newKey() })),
      ...(keepsLogin ? stack.slice(belowLogin.length) : []),
    ],
  });
}
