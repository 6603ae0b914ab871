// What may be outdated is loaded again: the screen in front at once, the others on the return to them.
import type { RequestObserver } from './http/agent';
import { lacksRequiredParam } from './navigation/address';
import { routeEntry } from './navigation/routes';
import { getCurrentScreen, isOpen } from './navigation/state';
import {
  isBackward,
  type NavigationAction,
  type NavigationState,
  type Route,
  type RouteContext,
} from './navigation/types';
import type { ShopState } from './store/hooks';
import type { Dispatch } from './store/model';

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

/** For a load that an expired login has refused: it runs again on the return from the new login. */
export const forgetLoad = (key: string) => void loadedKeys.delete(key);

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

interface ReloadingOptions {
  navigation: () => NavigationState;
  dispatch: Dispatch;
  getState: () => ShopState;
  /** Runs the row in `loads` of the context's screen. */
  loadRoute: (context: RouteContext) => unknown;
  /** Tells what loads by itself, such as a list, that its data may be outdated. */
  signal: () => void;
}

export function createReloading({ navigation, dispatch, getState, loadRoute, signal }: ReloadingOptions) {
  /** Counts the screens that have loaded on being entered. */
  let entries = 0;
  const entriesBefore = new WeakMap<object, number>();

  const reloadRoute = (route: Route) => loadRoute(reloadContext(route, dispatch, getState()));

  /** Loads again what the screens show, but for those where the shopper is in the middle of something. */
  function reloadShown(state = navigation()) {
    const { routes } = state;
    const reloadable = [...routes[0].routes, ...routes.slice(1)].filter(
      ({ routeName }) => !routeEntry(routeName)?.inProgress,
    );
    const { key } = getCurrentScreen(state);
    const shown = reloadable.find((route) => route.key === key);
    staleKeys = new Set(reloadable.filter((route) => route !== shown).map((route) => route.key));
    if (!shown) return;
    signal();
    void reloadRoute(shown);
  }

  const observer: RequestObserver = {
    requestStart: (request) => void (request.isWrite && entriesBefore.set(request, entries)),
    requestEnd(response, request) {
      if (!response || response.status >= 400 || response.isOutdated) return;
      // The shopper has gone on meanwhile, to a screen that has loaded what the write was still to change.
      if ((entriesBefore.get(request) ?? entries) !== entries) reloadShown();
    },
  };

  return {
    reloadRoute,
    reloadShown,
    observer,
    /** Called after each navigation. */
    stepped(action: NavigationAction, before: NavigationState, after: NavigationState) {
      const load = (context: RouteContext) => {
        entries += 1;
        loadRoute(context);
      };
      navigationStateChange(load, dispatch, getState(), before, after, action);
    },
    /** Called on login or logout. */
    loginChanged(isPrompting: () => boolean) {
      forgetLoads();
      // A login that is answered late finds the shopper on another page, which no return will reload.
      setTimeout(() => {
        const { key } = getCurrentScreen(navigation());
        const isUser = getState().user.baseUser.id !== undefined;
        if (isUser && !isPrompting() && !loadedKeys.has(key)) reloadShown();
      });
    },
  };
}
