import { leavePage } from '../../platform/browser-page';
import { isWeb } from '../../platform/flags';
import { stepTo } from './address';
import { mayOpen } from './links';
import { matchPath, parseAddress, routeEntry } from './routes';
import { HOME } from './state';
import type { NavigationAction, Params, Route } from './types';

type Go = (action: NavigationAction) => void;

/** A login's target is a route name, or a URL such as "items/42?from=push". */
function resolveTarget(target: string, params: Params) {
  if (routeEntry(target)) return { routeName: target, params };
  const { path, query } = parseAddress(target);
  const match = matchPath(path);
  return match && stepTo(match, { ...query, ...params });
}

/**
 * Continues after login, registration or account binding: opens the `target` in the current screen's
 * parameters, or pops to the top.
 */
export async function replaceToNextORTop({ dispatch, route }: { dispatch: Go; route: Route }) {
  const {
    target,
    params: given = {},
    prev,
  } = (route.params ?? {}) as {
    target?: string;
    params?: Params;
    prev?: string;
  };
  if (!target) return dispatch({ type: 'Navigation/POP_TO_TOP' });
  if (isWeb && /^https?:/i.test(target)) {
    // The target may come from the page's URL, so it is untrusted.
    if (await mayOpen(target)) leavePage(target);
    else dispatch({ type: 'Navigation/POP_TO_TOP' });
    return undefined;
  }
  const next = resolveTarget(target, given);
  if (!next) return dispatch({ type: 'Navigation/POP_TO_TOP' });
  const { routeName, params } = next;
  if (routeEntry(routeName)?.tab)
    return dispatch({
      type: 'Navigation/RESET',
      actions: [{ routeName: HOME, action: { routeName, params } }],
    });
  if (prev)
    return dispatch({
      type: 'Navigation/NAVIGATE',
      routeName,
      params,
      preAction: { type: 'Navigation/BACK', key: prev },
    });
  return dispatch({ type: 'Navigation/REPLACE', routeName, params });
}
