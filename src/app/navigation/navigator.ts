import { currentTap, isCovered, shieldTaps } from '../../kit';
import { isWeb } from '../../platform/flags';
import { createLoginGate, type LoginGateOptions } from './login-gate';
import { HOME, getCurrentScreen, isOpen, newKey, routerReducer } from './state';
import type { CurrentScreen, NavigationAction, NavigationState } from './types';

/** After a tap navigates, other taps are ignored for this long, so that a double tap opens only one screen. */
const TAP_GATE_MS = 200;

const opensLogin = (action: NavigationAction | undefined) =>
  action?.type === 'Navigation/NAVIGATE' && action.routeName === 'Login';

/** Whether the step closes the screen that takes it, rather than opening another one above it. */
const closesItself = ({ type, preAction }: NavigationAction) =>
  !!preAction || !['Navigation/NAVIGATE', 'Navigation/PUSH', 'Navigation/RESTORE'].includes(type);

const consentArticles: unknown[] = ['registerNote', 'specialNote'];

/** Before consent, only its own articles open. From there, any other step leads back to the question. */
function stepBackToConsent({ routes, index }: NavigationState, next: CurrentScreen) {
  const at = routes.findIndex(({ routeName }) => routeName === 'Privacy');
  const isAllowed = next.routeName === 'Privacy' || consentArticles.includes(next.params['article']);
  return at > 0 && at < index && !isAllowed
    ? ({ type: 'Navigation/BACK', key: routes[at + 1]!.key } as const)
    : undefined;
}

/**
 * All navigation from screens passes through here: it ignores double taps, repeated actions and the steps of screens
 * that the shopper has left.
 */
export function createNavigator(options: LoginGateOptions) {
  const { getState, send, onStep } = options;
  /** The tap that started the current `TAP_GATE_MS` period. */
  let gatingTap: object | undefined;
  let last: NavigationAction | undefined;
  let lastText = '';
  let lastState: NavigationState | undefined;
  /** By screen key: how a covered screen that has finished closes once the shopper returns to it. */
  const finished = new Map<string, NavigationAction>();
  const { pass, ...gate } = createLoginGate(options, { apply, watchPlace });

  function apply(given: NavigationAction) {
    const action =
      (given.type === 'Navigation/BACK' || given.type === 'Navigation/POP') && !('key' in given && given.key)
        ? { ...given, id: newKey() }
        : given;
    const text = JSON.stringify(action);
    const before = getState();
    const again = text === lastText || (opensLogin(action) && opensLogin(last));
    const mayRepeat = action.type === 'Navigation/SET_PARAMS' || action.type === 'Navigation/RESTORE';
    if (again && before === lastState && !mayRepeat) return;
    last = action;
    lastText = text;
    send(action.type === 'Navigation/NAVIGATE' && !action.key ? { ...action, key: newKey() } : action);
    lastState = getState();
    // Changing a covered screen's parameters must not reload the top screen.
    if (action.type !== 'Navigation/SET_PARAMS' || action.key === getCurrentScreen(before).key)
      onStep(action, before, lastState);
    closeIfFinished();
  }

  function closeIfFinished() {
    for (const key of finished.keys()) if (!isOpen(getState(), key)) finished.delete(key);
    const { key } = getCurrentScreen(getState());
    const closing = finished.get(key);
    finished.delete(key);
    // Deferred, because the browser's history must follow the return first.
    if (closing) setTimeout(() => dispatchFrom(key, closing), 0);
  }

  /** Returns a function that tells whether the shopper has gone on since: to another screen, or into a sheet. */
  function watchPlace() {
    const { key, routeName } = getCurrentScreen(getState());
    const wasCovered = isCovered();
    // The splash advertisement closes by itself: what a notification has opened meanwhile still comes.
    if (routeName === 'Advertisement')
      return () => !['Advertisement', 'Index'].includes(getCurrentScreen(getState()).routeName);
    return () => getCurrentScreen(getState()).key !== key || (isCovered() && !wasCovered);
  }

  /** The gate applies only to taps. All actions dispatched by the same tap pass. */
  function passesTapGate() {
    const tap = currentTap();
    if (tap && !gatingTap) {
      gatingTap = tap;
      setTimeout(() => (gatingTap = undefined), TAP_GATE_MS);
    }
    return !tap || tap === gatingTap;
  }

  function dispatch(action: NavigationAction) {
    if (action.type === 'Navigation/SET_PARAMS') return apply(action);
    if (!passesTapGate()) return undefined;
    const state = getState();
    const next = getCurrentScreen(routerReducer(state, action));
    const backToConsent = !isWeb && stepBackToConsent(state, next);
    return backToConsent ? apply(backToConsent) : pass(action, next);
  }

  /**
   * A step of the screen with that key. It does nothing once the shopper has left the screen: a late response must
   * not move them. If the screen is only covered, a step that closes it is taken when they return.
   */
  function dispatchFrom(key: string, action: NavigationAction) {
    const state = getState();
    const isThere =
      // On the site, the screen stays visible and usable until the next one's code has loaded.
      !!currentTap() || key === HOME || getCurrentScreen(state).key === key;
    if (action.type === 'Navigation/SET_PARAMS') return dispatch(action);
    // A choice closes its page: the second tap of a double tap must not hit the page below.
    if (isThere && closesItself(action)) shieldTaps();
    if (isThere) return dispatch(action);
    if (closesItself(action) && state.routes.some((route) => route.key === key)) finished.set(key, action);
    return undefined;
  }

  return {
    dispatch,
    dispatchFrom,
    watchPlace,
    apply,
    ...gate,
  };
}
export type Navigator = ReturnType<typeof createNavigator>;
