import { defaultDivisionIds } from '../../base/constants';
import { getStore } from '../../base/storage';
import type { ShopState } from '../store/hooks';
import type { Dispatch } from '../store/model';
import { lacksRequiredParam } from './address';
import { getCurrentScreen } from './state';
import { isBackward, type NavigationAction, type NavigationState, type RouteContext } from './types';

/** The screens whose data this process has asked for. A reload of the page brings back some that it hasn't. */
const filled = new Set<string>();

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
  if (lacksRequiredParam(currentScreen)) return;
  if (isBackward(navigation) && filled.has(currentScreen.key)) {
    // Whoever leaves the login as they came would be refused again, and sent straight back to it.
    const isRefused = prevScreen.routeName === 'Login' && !state.user.baseUser.id;
    if (!prevScreen.params['reloadBack'] || isRefused) return;
  }
  filled.add(currentScreen.key);
  load({ dispatch, state, prevScreen, currentScreen, navigation });
}

/** The delivery region that prices and stock are asked for. */
export const storedDivisionIds = async () => (await getStore<string>('divisionIds')) || defaultDivisionIds;
