import type { Middleware } from 'redux';
import { isWeb } from '../../platform/flags';
import { getCurrentScreen } from '../navigation/state';
import type { NavigationState } from '../navigation/types';
import { Monitor } from './monitor';

/** The visit that is under way. */
let visit = { routeName: 'Index', since: Date.now(), reported: false };

/** Notes when a page was asked for: from then on its loading time runs. */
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

/** The page stands on the screen; each visit is reported once. */
export function pageShown(routeName: string) {
  if (visit.reported || visit.routeName !== routeName) return;
  visit.reported = true;
  if (!isWeb) Monitor.pageLoad(routeName, Date.now() - visit.since);
}
