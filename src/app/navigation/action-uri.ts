import { stringify } from '../../base/query';
import { addressOf, paramsForAddress } from './address';
import { getCurrentScreen } from './state';
import type { NavigationState, Route } from './types';

/** An action as a lower-case URL. The path is that of the state's screen, or else the route's name. */
export function actionToUri(
  { routeName, params = {} }: Pick<Route, 'routeName' | 'params'>,
  state?: NavigationState,
): string {
  const path = state ? addressOf(getCurrentScreen(state)).split('?')[0]! : `/${routeName}`;
  const query = stringify(paramsForAddress(routeName, params));
  return path.toLowerCase() + (query && `?${query}`);
}
