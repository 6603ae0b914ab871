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

/** The keys of the open screens whose load has run. Screens restored by a page reload may not be among them. */
const loadedKeys = new Set<string>();
/** The screen that the last navigation returned to, if it must reload its data. */
let reloadKey: string | undefined;
/** The covered screens that may show something outdated, since a write's response was lost or came late. */
let staleKeys = new Set<string>();
/** Whether `reloadKey` was one of them. */
let isStale = false;

export const isReloadDue = (key: string) => key === reloadKey;
export const isStaleReload = () => isStale;

/** Called on login or logout, when models drop their data: every open screen then reloads on return. */
export const forgetLoads = () => loadedKeys.clear();

export const hasLoaded = (key: string) => loadedKeys.has(key);

/** For a load that an expired login has refused: it runs again on the return from the new login. */
export const forgetLoad = (key: string) => void loadedKeys.delete(key);

export const markStale = (screens: readonly Route[]) => {
  staleKeys = new Set(screens.map(({ key }) => key));
};

/** Runs the entered screen's route load. Skipped on going back, unless the closed screen had `reloadBack`. */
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
  for (const key of loadedKeys) if (!isOpen(after, key)) loadedKeys.delete(key);
  if (navigation.type !== 'Navigation/SET_PARAMS') reloadKey = undefined;
  if (lacksRequiredParam(currentScreen)) return;
  if (isBackward(navigation) && loadedKeys.has(currentScreen.key)) {
    // A guest who backs out of the login would be refused again, and sent straight back to it.
    const isRefused = prevScreen.routeName === 'Login' && !state.user.baseUser.id;
    isStale = staleKeys.delete(currentScreen.key);
    if ((!prevScreen.params['reloadBack'] && !isStale) || isRefused) return;
    reloadKey = currentScreen.key;
  }
  loadedKeys.add(currentScreen.key);
  load({ dispatch, state, prevScreen, currentScreen, navigation });
}

/** The context for a route's load when its screen requests a reload. That screen need not be on top. */
export function reloadContext(route: Route, dispatch: Dispatch, state: ShopState): RouteContext {
  const { key, routeName, params = {} } = route;
  const step = state.router.routes.findIndex((open) => open.key === key);
  const screen = { key, routeName, params, step: Math.max(step, 0) };
  return { dispatch, state, prevScreen: screen, currentScreen: screen, navigation: { type: 'RELOAD' } };
}
