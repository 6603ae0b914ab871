import type { Middleware } from 'redux';
import { isWeb } from '../../platform/flags';
import { getCurrentScreen } from '../navigation/state';
import type { NavigationState } from '../navigation/types';
import { Monitor } from './monitor';

/** The current page visit. */
let visit = { routeName: 'Index', since: Date.now(), reported: false };

/** Records when a page was requested, which starts its load time. */
export const pageTimer: Middleware<object, { router: NavigationState }> =
  ({ getState }) =>
  (next) =>
  (action) => {
    const since = Date.now();
    const result = next(action);
    const { routeName } = getCurrentScreen(getState().router);
    if (routeName !== visit.routeName) visit = { routeName, since, reported: false };
    return result;
  };

/** Reports the load time when a page appears, once per visit. */
export function pageShown(routeName: string) {
  if (visit.reported || visit.routeName !== routeName) return;
  visit.reported = true;
  if (!isWeb) Monitor.pageLoad(routeName, Date.now() - visit.since);
}
