import { defaultDivisionIds } from '../../base/constants';
import { getStore } from '../../base/store';
import type { ShopState } from '../store/hooks';
import type { Dispatch } from '../store/model';
import { routeEntry } from './routes';
import { getCurrentScreen } from './state';
import { isBackward, type NavigationAction, type NavigationState } from './types';

/**
 * Lets the entered screen's route load its data. On the way back the screen still has its data, unless the one
 * being left was opened with `reloadBack`.
 */
export function navigationStateChange(
  dispatch: Dispatch,
  state: ShopState,
  before: NavigationState,
  after: NavigationState,
  navigation: NavigationAction,
) {
  const prevScreen = getCurrentScreen(before);
  const currentScreen = getCurrentScreen(after);
  if (isBackward(navigation) && !prevScreen.params['reloadBack']) {
    // A reload of the page brings back screens that this process has never filled.
    const known = after.routes[after.index] === before.routes[after.index];
    if (navigation.type !== 'Navigation/RESTORE' || known) return;
  }
  routeEntry(currentScreen.routeName)?.load?.({ dispatch, state, prevScreen, currentScreen, navigation });
}

/** The delivery region that prices and stock are asked for. */
export const storedDivisionIds = async () => (await getStore<string>('divisionIds')) || defaultDivisionIds;
