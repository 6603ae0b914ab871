/*
 * Computes each navigation state from the one before and an action, leaving the old one unchanged.
 * The first route holds the tabs, and the routes after it are the screens stacked above them. An
 * action passes through routerReducer, which applies its preAction, then the action itself in
 * step, then its tabName. New parameters are put through paramsForScreen, except in RESTORE, which
 * takes routes as they are given.
 */
import { paramsForScreen } from './address';
import type { CurrentScreen, HomeRoute, NavigationAction, NavigationState, Route } from './types';

export const HOME = 'HomeNavigator';

let count = 0;
/**
 * The counter keeps keys of the same millisecond apart. openedAt depends on this layout: it skips
 * three characters and parses up to the next hyphen, so id-10-0 gives 36. A tab's key is its route
 * name and holds no time.
 */
export const newKey = () => `id-${Date.now().toString(36)}-${count++}`;
/** When the screen with this key was opened. A reload doesn't change it. */
export const openedAt = (key: string) => Number.parseInt(key.slice(3), 36);

/**
 * The list must not be empty, since the active tab is read without a check.
 */
export function initialState(tabs: readonly string[]): NavigationState {
  const routes = tabs.map((routeName) => ({ key: routeName, routeName }));
  return { index: 0, routes: [{ key: HOME, routeName: HOME, index: 0, routes }] };
}

/**
 * One shared object, so a screen without parameters gets the same reference each time.
 */
const none = {};

/** The deepest active route. */
export function getCurrentScreen(state: NavigationState): CurrentScreen {
  const top = state.routes[state.index]!;
  const route = 'routes' in top ? (top as HomeRoute).routes[(top as HomeRoute).index]! : top;
  return { key: route.key, routeName: route.routeName, params: route.params ?? none, step: state.index };
}

/** Whether the screen is on the stack, or a home tab. */
export const isOpen = ({ routes }: NavigationState, key: string) =>
  [...routes, ...routes[0].routes].some((route) => route.key === key);

/**
 * The tabs take position 0, so the stack's length is also the index of its top: two screens give
 * index 2.
 */
const withStack = (home: HomeRoute, stack: readonly Route[]): NavigationState => ({
  index: stack.length,
  routes: [home, ...stack],
});

function showTab(home: HomeRoute, routeName: string, params?: Route['params']): HomeRoute {
  const index = home.routes.findIndex((tab) => tab.routeName === routeName);
  // An unknown tab changes nothing. Without params a known tab keeps its earlier ones; given ones
  // replace them.
  if (index < 0) return home;
  const routes = params
    ? home.routes.map((tab, at) =>
        at === index ? { ...tab, params: paramsForScreen(routeName, params) } : tab,
      )
    : home.routes;
  return { ...home, index, routes };
}

const opened = ({
  routeName,
  params,
  key,
}: {
  routeName: string;
  params?: Route['params'];
  key?: string;
}): Route => ({
  key: key ?? newKey(),
  routeName,
  ...(params && { params: paramsForScreen(routeName, params) }),
});

function step(state: NavigationState, action: NavigationAction): NavigationState {
  const [home, ...stack] = state.routes;
  const isTab = (name: string) => home.routes.some((tab) => tab.routeName === name);
  switch (action.type) {
    case 'Navigation/INIT':
      return state;
    case 'Navigation/NAVIGATE': {
      const { routeName, params } = action;
      if (routeName === HOME)
        return withStack(
          action.action ? showTab(home, action.action.routeName, action.action.params) : home,
          [],
        );
      if (isTab(routeName)) return withStack(showTab(home, routeName, params), []);
      return withStack(home, [...stack, opened(action)]);
    }
    // Unlike NAVIGATE, doesn't look for a tab of that name, so a tab's page can open above the
    // tabs.
    case 'Navigation/PUSH':
      return withStack(home, [...stack, opened(action)]);
    case 'Navigation/REPLACE': {
      // Calls step rather than routerReducer, because the copied action still carries its
      // preAction, which would then run twice.
      if (action.routeName === HOME || isTab(action.routeName))
        return step(state, { ...action, type: 'Navigation/NAVIGATE' });
      return withStack(home, [...stack.slice(0, -1), opened(action)]);
    }
    case 'Navigation/BACK': {
      // Gives -1 both for a key that isn't on the stack and for an empty stack. With a key the
      // state then stays as it is; without one, Back leads to the first tab.
      const from = action.key ? stack.findIndex((route) => route.key === action.key) : stack.length - 1;
      if (from >= 0) return withStack(home, stack.slice(0, from));
      return action.key ? state : withStack({ ...home, index: 0 }, []);
    }
    case 'Navigation/POP':
      // Without the floor at 0, popping 4 of 3 screens would slice to -1 and leave two open.
      return withStack(home, stack.slice(0, Math.max(0, stack.length - (action.n ?? 1))));
    case 'Navigation/POP_TO_TOP':
      return withStack(home, []);
    case 'Navigation/RESET': {
      // The home target isn't stacked: it only chooses the tab, and the remaining targets become
      // the new stack.
      const first = action.actions.find((target) => target.routeName === HOME);
      const fresh = { ...home, index: 0 };
      return withStack(
        first?.action ? showTab(fresh, first.action.routeName, first.action.params) : fresh,
        action.actions.filter((target) => target !== first).map(opened),
      );
    }
    case 'Navigation/SET_PARAMS': {
      // Merges the new parameters over the old ones, for a tab as well as a stacked screen.
      const set = <R extends Route>(route: R): R =>
        route.key === action.key
          ? { ...route, params: paramsForScreen(route.routeName, { ...route.params, ...action.params }) }
          : route;
      return withStack({ ...home, routes: home.routes.map(set) }, stack.map(set));
    }
    case 'Navigation/RESTORE':
      // A screen that is still open keeps its state.
      return withStack(
        showTab(home, action.tab),
        action.stack.map((route) => stack.find(({ key }) => key === route.key) ?? route),
      );
  }
}

export function routerReducer(state: NavigationState, action: NavigationAction): NavigationState {
  // Goes through the whole reducer, so a preAction may have a preAction and a tabName of its own.
  const before = action.preAction ? routerReducer(state, action.preAction) : state;
  const next = step(before, action);
  if (!action.tabName) return next;
  const [home, ...stack] = next.routes;
  // Switches the tab beneath and keeps the stack, whereas navigating to a tab closes it.
  return withStack(showTab(home, action.tabName), stack);
}
