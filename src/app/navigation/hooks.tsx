import { createContext, useContext, useEffectEvent, useLayoutEffect, useMemo } from 'react';
import { onBackKey } from '../../platform/back-key';
import { DynamicModules } from '../registry';
import type { Navigator } from './container';
import { screenOf } from './routes';
import { HOME } from './state';
import type { NavigationAction, Params, Route, RouteName } from './types';

export const NavigatorContext = createContext<Navigator | null>(null);
export const RouteContext = createContext<Route | null>(null);
/** Whether the screen is the one on top. */
export const FocusContext = createContext(true);

export interface Navigation {
  dispatch: (action: NavigationAction) => void;
  /** Opens a screen, or switches to a home tab. */
  navigate: (routeName: RouteName, params?: Params) => void;
  /** Opens another instance above, also of a page that is a home tab. */
  push: (routeName: RouteName, params?: Params) => void;
  replace: (routeName: RouteName, params?: Params) => void;
  goBack: () => void;
  popToTop: () => void;
  /** Home, with the given tab. */
  goHome: (tabName?: RouteName) => void;
  setParams: (params: Params) => void;
  /** Fetches a screen's code ahead of the tap. */
  preload: (routeName: RouteName) => void;
  route: Route;
}

/** The current screen's way to move on. */
export function useNavigation(): Navigation {
  const navigator = useContext(NavigatorContext);
  const route = useContext(RouteContext);
  if (!navigator) throw new Error('[navigation] useNavigation outside the shop');
  return useMemo(() => {
    const { dispatch } = navigator;
    const own = route ?? { key: HOME, routeName: HOME };
    return {
      dispatch,
      navigate: (routeName, params) => dispatch({ type: 'Navigation/NAVIGATE', routeName, params }),
      push: (routeName, params) => dispatch({ type: 'Navigation/PUSH', routeName, params }),
      replace: (routeName, params) => dispatch({ type: 'Navigation/REPLACE', routeName, params }),
      goBack: () => dispatch({ type: 'Navigation/BACK' }),
      popToTop: () => dispatch({ type: 'Navigation/POP_TO_TOP' }),
      goHome: (tabName) =>
        dispatch({ type: 'Navigation/NAVIGATE', routeName: HOME, ...(tabName && { tabName }) }),
      setParams: (params) => dispatch({ type: 'Navigation/SET_PARAMS', key: own.key, params }),
      preload: (routeName) => void DynamicModules.loadModule(screenOf(routeName)).catch(() => {}),
      route: own,
    };
  }, [navigator, route]);
}

/** The screen's own parameters. What came by an address is text. */
export function useRoute<P extends object = Params>(): {
  key: string;
  routeName: string;
  params: Partial<P>;
} {
  const route = useContext(RouteContext);
  if (!route) throw new Error('[navigation] useRoute outside a screen');
  return { key: route.key, routeName: route.routeName, params: (route.params ?? {}) as Partial<P> };
}

export const useIsFocused = () => useContext(FocusContext);

/** Android's back key, for the screen on top; `true` means that it has dealt with the key. */
export function useBackKey(listener: () => boolean) {
  const isFocused = useIsFocused();
  const press = useEffectEvent(listener);
  // A layout effect: it ends when another screen covers this one.
  useLayoutEffect(() => (isFocused ? onBackKey(() => press()) : undefined), [isFocused]);
}
