import { HOME } from './state';
import type { Destination, NavigationAction, RouteName } from './types';

// Steps as values, with their routes and parameters checked: for `navigation.dispatch`, and as a `preAction`.

/** The home tabs, with these screens above them and nothing else to go back to. */
export const resetTo = (screens: readonly Destination[], tab?: RouteName): NavigationAction => ({
  type: 'Navigation/RESET',
  actions: [
    { routeName: HOME, action: tab && { routeName: tab } },
    ...screens.map(([routeName, params]) => ({ routeName, params })),
  ],
});

export const popScreens = (n = 1): NavigationAction => ({ type: 'Navigation/POP', n });

/** Closes the screen of that key and those above it; nothing once it has been left. Without a key, the top one. */
export const closeScreen = (key?: string): NavigationAction => ({ type: 'Navigation/BACK', key });

export const replaceBy = (
  [routeName, params]: Destination,
  preAction?: NavigationAction,
): NavigationAction => ({
  type: 'Navigation/REPLACE',
  routeName,
  params,
  preAction,
});
