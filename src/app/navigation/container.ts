import { Toast, currentTap, isCovered, shieldTaps } from '../../kit';
import { isWeb } from '../../platform/flags';
import { reasonOf } from '../http/answer';
import { HOME, getCurrentScreen, isOpen, newKey, routerReducer } from './state';
import { isBackward, type CurrentScreen, type NavigationAction, type NavigationState } from './types';

/** After a tap navigates, other taps are ignored for this long, so that a double tap opens only one screen. */
const TAP_GATE_MS = 200;

interface ApiFailure {
  status?: number;
  response?: { body?: unknown };
}

interface NavigatorOptions {
  getState: () => NavigationState;
  /** Dispatches the action to the store. */
  send: (action: NavigationAction) => void;
  /** Runs after an action was applied: loads the data of the screen that was entered. */
  onStep: (action: NavigationAction, before: NavigationState, after: NavigationState) => void;
  needsLogin: (routeName: string) => boolean;
  opensOffline: (routeName: string) => boolean;
  session: {
    user: () => unknown;
    /** Asks the server who is signed in; rejects with the agent's error. */
    check: () => Promise<unknown>;
    /** Called when the server has refused the login. */
    expire: () => void;
    /** Opens the login over the screen of a user whose login has expired. Returns false for a guest. */
    askAgain: () => boolean;
    /** Whether a user is stored on the device, for screens that work offline. */
    hasStoredUser: () => Promise<boolean>;
  };
}

/** A guarded screen that is open already, although the login check is still running or has failed. */
interface HeldScreen {
  key: string;
  hasFailed?: boolean;
  retry: () => void;
}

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
 * All navigation from screens passes through here: it ignores double taps and repeated actions, and checks
 * the login.
 */
export function createNavigator(options: NavigatorOptions) {
  const { getState, send, onStep, needsLogin, opensOffline, session } = options;
  /** The tap that started the current `TAP_GATE_MS` period. */
  let gatingTap: object | undefined;
  let last: NavigationAction | undefined;
  let lastText = '';
  let lastState: NavigationState | undefined;
  /** The last step that had to wait for a login check. */
  let awaited: NavigationAction | undefined;
  let pending: string | undefined;
  let held: HeldScreen | undefined;
  /** By screen key: how a covered screen that has finished closes once the shopper returns to it. */
  const finished = new Map<string, NavigationAction>();
  const watchers = new Set<() => void>();
  const notify = () => {
    for (const watch of watchers) watch();
  };
  const setPending = (routeName: string | undefined) => {
    pending = routeName;
    notify();
  };
  const hold = (screen: HeldScreen | undefined) => {
    held = screen;
    notify();
  };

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

  const leaveGuarded = ({ status }: ApiFailure) => {
    if (status !== 401 || !needsLogin(getCurrentScreen(getState()).routeName)) return;
    if (!session.askAgain()) apply({ type: 'Navigation/RESET', actions: [{ routeName: HOME }] });
  };

  /** Closes the screens that need a login, except those that were open `before`. */
  function withoutGuarded(before: NavigationState): NavigationAction {
    const [home, ...stack] = getState().routes;
    const tab = home.routes[home.index]!.routeName;
    return {
      type: 'Navigation/RESTORE',
      tab: needsLogin(tab) ? 'Index' : tab,
      stack: stack.filter(({ key, routeName }) => !needsLogin(routeName) || isOpen(before, key)),
    };
  }

  const openLogin = ({ routeName, params }: CurrentScreen, preAction: NavigationAction | undefined) =>
    apply({
      type: 'Navigation/NAVIGATE',
      routeName: 'Login',
      params: { target: routeName, params },
      ...(preAction && { preAction }),
    });

  /** Rejects with the agent's error unless the user may see the screen. */
  async function checkLogin(routeName: string) {
    try {
      await session.check();
    } catch (error) {
      const { status, response } = error as ApiFailure;
      if (status === 401) session.expire();
      if (response || !opensOffline(routeName) || !(await session.hasStoredUser())) throw error;
    }
  }

  async function applyForUser(action: NavigationAction, target: CurrentScreen) {
    const hasGoneOn = watchPlace();
    awaited = action;
    setPending(target.routeName);
    const failure = await checkLogin(target.routeName).catch((error: ApiFailure) => error);
    // The shopper has tapped something else meanwhile, which opens in its place.
    if (awaited !== action) return undefined;
    setPending(undefined);
    if (hasGoneOn()) return undefined;
    if (!failure) return apply(action);
    if (failure.status === 401) return openLogin(target, action.preAction);
    return void Toast.info(reasonOf(failure) ?? '当前网络异常，请稍后重试');
  }

  /**
   * Opens the screen of a page load or of the browser's history at once, under its address. A guarded one shows its
   * frame until the login is confirmed, and a retry if that fails.
   */
  function land(action: NavigationAction) {
    const before = getState();
    const after = routerReducer(before, action);
    const [home, ...stack] = after.routes;
    const isGuarded = [home.routes[home.index]!, ...stack].some(({ routeName }) => needsLogin(routeName));
    if (!needsLogin(getCurrentScreen(after).routeName) || session.user()) {
      apply(action);
      // The guarded screens below aren't rendered yet. Those below a login wait for it.
      if (isGuarded && !stack.some(({ routeName }) => routeName === 'Login'))
        session.check().catch(({ status }: ApiFailure) => {
          if (status === 401 && !needsLogin(getCurrentScreen(getState()).routeName))
            apply(withoutGuarded(before));
        });
      return;
    }
    send(action);
    const target = getCurrentScreen(getState());
    const { key, routeName } = target;
    const isThere = () => getCurrentScreen(getState()).key === key;
    const confirm = async () => {
      const own = { key, retry: () => void confirm() };
      hold(own);
      try {
        await checkLogin(routeName);
      } catch (error) {
        if (held !== own) return;
        const isRefused = (error as ApiFailure).status === 401;
        hold(isRefused ? undefined : { ...own, hasFailed: true });
        if (isRefused && isThere()) openLogin(target, withoutGuarded(before));
        return;
      }
      if (held !== own) return;
      hold(undefined);
      if (isThere()) onStep(action, before, getState());
    };
    void confirm();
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
    if (backToConsent) return apply(backToConsent);
    const isGuarded = needsLogin(next.routeName) && !session.user();
    // Going back to a screen already seen doesn't wait for the login check. Browser Forward can show any
    // screen, so it waits.
    const isSeen =
      isBackward(action) && (next.step === 0 || state.routes.some(({ key }) => key === next.key));
    if (isGuarded && !isSeen)
      return action.type === 'Navigation/RESTORE' ? land(action) : void applyForUser(action, next);
    // Its data is loaded now, and the check runs again.
    if (held?.key === next.key) hold(undefined);
    apply(action);
    if (isGuarded) session.check().catch(leaveGuarded);
    return undefined;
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
    land,
    apply,
    /** The guarded route whose login check is running, so that its tab or link can show feedback. */
    pending: () => pending,
    held: () => held,
    /** Watches `pending` and `held`. */
    watchChecks(watch: () => void) {
      watchers.add(watch);
      return () => void watchers.delete(watch);
    },
  };
}
export type Navigator = ReturnType<typeof createNavigator>;
