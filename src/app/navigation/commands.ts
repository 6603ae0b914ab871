import { getStore } from '../../base/storage';
import { isWeb } from '../../platform/flags';
import { leavePage } from '../../platform/browser-page';
import type { Dispatch } from '../store/model';
import { stepTo } from './address';
import { isLinkSafety_async } from './links';
import { matchPath, parseAddress, routeEntry } from './routes';
import { HOME } from './state';
import type { Navigate, NavigationAction, Params, Route } from './types';

type Go = (action: NavigationAction) => void;

let topLevel: Go | undefined;
/** The root hands its dispatch over, for steps that start outside the screens. */
export const setTopLevelNavigator = (dispatch: Go) => {
  topLevel = dispatch;
};
export const dispatchStep: Go = (action) => topLevel?.(action);
export const navigate: Navigate = (routeName: string, params?: Params) =>
  topLevel?.({ type: 'Navigation/NAVIGATE', routeName, params });

export const backToIndex = (dispatch: Go) =>
  dispatch({ type: 'Navigation/RESET', actions: [{ routeName: HOME }] });

/** A login's target is a route's name, or an address such as "items/42?from=push". */
function resolveTarget(target: string, params: Params) {
  if (routeEntry(target)) return { routeName: target, params };
  const { path, query } = parseAddress(target);
  const match = matchPath(path);
  return match && stepTo(match, { ...query, ...params });
}

/**
 * The continue step of login, registration and account binding: on to the screen named in the current
 * screen's parameters, or back to the top.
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
    // A target can come with the page's address, so anybody may have written it.
    if (await isLinkSafety_async(target)) leavePage(target);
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

/** First steps of a start: the consent screen, the guide, or the stored splash advertisement. */
export const initPrivacy = (apply: Go) =>
  apply({ type: 'Navigation/NAVIGATE', routeName: 'Privacy', params: { reloadBack: true } });

export function initGuide(apply: Go, dispatch: Dispatch) {
  apply({ type: 'Navigation/NAVIGATE', routeName: 'Guide', params: { reloadBack: true } });
  void dispatch({ type: 'common/getAdImageFromServer' });
}

export async function initAd(apply: Go, dispatch: Dispatch) {
  if (await getStore('adShow')) {
    apply({ type: 'Navigation/NAVIGATE', routeName: 'Advertisement' });
    void dispatch({ type: 'common/getAdImageFromStore' });
  } else {
    apply({ type: 'Navigation/INIT' });
    void dispatch({ type: 'common/getAdImageFromServer' });
  }
}
