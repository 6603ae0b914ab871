import { defaultDivisionIds } from '../../base/constants';
import { getStore } from '../../base/storage';
import type { ShopState } from '../store/hooks';
import type { Dispatch } from '../store/model';
import { lacksRequiredParam } from './address';
import { getCurrentScreen, isOpen } from './state';
import {
  isBackward,
  type NavigationAction,
  type NavigationState,
  type Route,
  type RouteContext,
} from './types';

/** The open screens whose data has been asked for. A reload of the page brings back some without. */
const filled = new Set<string>();
/** The screen that the last step has gone back to, if its data is to be loaded again. */
let reloadKey: string | undefined;

export const isReloadDue = (key: string) => key === reloadKey;

/** Somebody has signed in or out, and models drop their data: every open screen loads again on the way back to it. */
export const forgetLoads = () => filled.clear();

/**
 * Lets the entered screen's route load its data. On the way back the screen still has its data, unless the one
 * being left was opened with `reloadBack`.
 */
export function navigationStateChange(
  load: (context: RouteContext) => void,
  dispatch: Dispatch,
  state: ShopState,
  before: NavigationState,
  after: NavigationState,
  navigation: NavigationAction,
) {
  const prevScreen = getCurrentScreen(before);
  const currentScreen = getCurrentScreen(after);
  // The browser's Forward can bring a closed screen back under its old key.
  for (const key of filled) if (!isOpen(after, key)) filled.delete(key);
  if (navigation.type !== 'Navigation/SET_PARAMS') reloadKey = undefined;
  if (lacksRequiredParam(currentScreen)) return;
  if (isBackward(navigation) && filled.has(currentScreen.key)) {
    // A guest who backs out of the login would be refused again, and sent straight back to it.
    const isRefused = prevScreen.routeName === 'Login' && !state.user.baseUser.id;
    if (!prevScreen.params['reloadBack'] || isRefused) return;
    reloadKey = currentScreen.key;
  }
  filled.add(currentScreen.key);
  load({ dispatch, state, prevScreen, currentScreen, navigation });
}

/** What a route's load is given when its screen asks for it again. That screen need not be the one on top. */
export function reloadContext(route: Route, dispatch: Dispatch, state: ShopState): RouteContext {
  const { key, routeName, params = {} } = route;
  const step = state.router.routes.findIndex((open) => open.key === key);
  const screen = { key, routeName, params, step: Math.max(step, 0) };
  return { dispatch, state, prevScreen: screen, currentScreen: screen, navigation: { type: 'RELOAD' } };
}

/** The delivery region that prices and stock are asked for. */
export const storedDivisionIds = async () => (await getStore<string>('divisionIds')) || defaultDivisionIds;
