import { HOME } from './state';
import type { Destination, NavigationAction, RouteName } from './types';

// Type-checked navigation actions, for `navigation.dispatch` and `preAction`.

/** Resets the stack to the home tabs with these screens above them. */
export const resetTo = (screens: readonly Destination[], tab?: RouteName): NavigationAction => ({
  type: 'Navigation/RESET',
  actions: [
    { routeName: HOME, action: tab && { routeName: tab } },
    ...screens.map(([routeName, params]) => ({ routeName, params })),
  ],
});

export const popScreens = (n = 1): NavigationAction => ({ type: 'Navigation/POP', n });

/**
 * Closes the screen with that key and those above it; does nothing if it is already closed. Defaults to the
 * top screen.
 */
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
