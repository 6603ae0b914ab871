import { Toast, currentTap } from '../../kit';
import { HOME, getCurrentScreen, newKey, routerReducer } from './state';
import { isBackward, type CurrentScreen, type NavigationAction, type NavigationState } from './types';

/** A tap that follows another's step within this time takes none: a double tap opens one screen. */
const TAP_GATE_MS = 200;

interface ApiFailure {
  status?: number;
  response?: { body?: unknown };
}

interface NavigatorOptions {
  getState: () => NavigationState;
  /** Puts the action into the store. */
  send: (action: NavigationAction) => void;
  /** Runs after an action was applied: loads the data of the screen that was entered. */
  onStep: (action: NavigationAction, before: NavigationState, after: NavigationState) => void;
  needsLogin: (routeName: string) => boolean;
  session: {
    user: () => unknown;
    /** Asks the server who is signed in; rejects with the agent's error. */
    check: () => Promise<unknown>;
    clear: () => void;
    /** Whether the device knows a user, for what works without a network. */
    hasStoredUser: () => Promise<boolean>;
  };
}

/** Lessons on the device can be played without a network, by the user who downloaded them. */
const offlineRoutes = new Set(['LessonAudioPlay', 'LessonVideoPlay', 'LessonDownloader']);

const opensLogin = (action: NavigationAction | undefined) =>
  action?.type === 'Navigation/NAVIGATE' && action.routeName === 'Login';

/** Every step that a screen takes passes here: the tap gate, the repeated action, the login gate. */
export function createNavigator(options: NavigatorOptions) {
  const { getState, send, onStep, needsLogin, session } = options;
  /** The tap that has closed the gate. */
  let gatingTap: object | undefined;
  let last: NavigationAction | undefined;
  let lastText = '';
  let lastState: NavigationState | undefined;
  let pending: string | undefined;
  const watchers = new Set<() => void>();
  const setPending = (routeName: string | undefined) => {
    pending = routeName;
    for (const watch of watchers) watch();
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
    // New parameters of a covered screen are no reason to load the one on top.
    if (action.type !== 'Navigation/SET_PARAMS' || action.key === getCurrentScreen(before).key)
      onStep(action, before, lastState);
  }

  const leaveGuarded = (error: ApiFailure) => {
    if (error.status !== 401) return;
    session.clear();
    if (needsLogin(getCurrentScreen(getState()).routeName))
      apply({ type: 'Navigation/RESET', actions: [{ routeName: HOME }] });
  };

  /** Of the screens that the browser remembers, those that anybody may see. */
  function restoreUnguarded(action: NavigationAction) {
    if (action.type !== 'Navigation/RESTORE') return;
    const stack = action.stack.filter(({ routeName }) => !needsLogin(routeName));
    apply({ ...action, tab: needsLogin(action.tab) ? 'Index' : action.tab, stack });
  }

  async function applyForUser(action: NavigationAction, target: CurrentScreen) {
    setPending(target.routeName);
    try {
      await session.check();
    } catch (error) {
      const { status, response } = error as ApiFailure;
      if (status === 401) {
        session.clear();
        restoreUnguarded(action);
        if (!needsLogin(target.routeName)) return undefined;
        const params = { target: target.routeName, params: target.params };
        return apply({ type: 'Navigation/NAVIGATE', routeName: 'Login', params });
      }
      const isOffline = !response && offlineRoutes.has(target.routeName) && (await session.hasStoredUser());
      if (!isOffline) {
        const body = response?.body as { message?: string; error?: string } | undefined;
        Toast.info(body?.message || body?.error || '当前网络异常，请稍后重试');
        return restoreUnguarded(action);
      }
    } finally {
      setPending(undefined);
    }
    return apply(action);
  }

  /** Only taps meet the gate, and all steps of one tap pass it together. */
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
    const isGuarded = needsLogin(next.routeName) && !session.user();
    // The way back doesn't wait: what it shows has been seen before. The browser's Forward may show anything.
    const isSeen =
      isBackward(action) && (next.step === 0 || state.routes.some(({ key }) => key === next.key));
    if (isGuarded && !isSeen) return void applyForUser(action, next);
    apply(action);
    if (isGuarded) session.check().catch(leaveGuarded);
    return undefined;
  }

  /** The first step of a page that was loaded or reloaded: with a guarded screen in it, it waits for the user. */
  async function land(action: NavigationAction) {
    const state = routerReducer(getState(), action);
    const [home, ...stack] = state.routes;
    const isGuarded = [home.routes[home.index]!, ...stack].some(({ routeName }) => needsLogin(routeName));
    if (isGuarded) await applyForUser(action, getCurrentScreen(state));
    else apply(action);
  }

  return {
    dispatch,
    land,
    apply,
    /** The guarded screen whose user check is under way: its tab or link shows that the tap was taken. */
    pending: () => pending,
    watchPending(watch: () => void) {
      watchers.add(watch);
      return () => void watchers.delete(watch);
    },
  };
}
export type Navigator = ReturnType<typeof createNavigator>;
