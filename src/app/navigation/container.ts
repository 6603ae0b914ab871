import { delay } from '../../base/text';
import { Toast } from '../../kit';
import { HOME, getCurrentScreen, newKey, routerReducer } from './state';
import { isBackward, type CurrentScreen, type NavigationAction, type NavigationState } from './types';

/** At most one step in this time: two quick taps on a link open one screen. */
const GATE_TIME = 200;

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
  let open = true;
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
    if (again && before === lastState) return;
    last = action;
    lastText = text;
    send(action.type === 'Navigation/NAVIGATE' && !action.key ? { ...action, key: newKey() } : action);
    lastState = getState();
    onStep(action, before, lastState);
  }

  const leaveGuarded = (error: ApiFailure) => {
    if (error.status !== 401) return;
    session.clear();
    if (needsLogin(getCurrentScreen(getState()).routeName))
      apply({ type: 'Navigation/RESET', actions: [{ routeName: HOME }] });
  };

  async function applyForUser(action: NavigationAction, target: CurrentScreen) {
    setPending(target.routeName);
    try {
      await session.check();
    } catch (error) {
      const { status, response } = error as ApiFailure;
      if (status === 401) {
        session.clear();
        const params = { target: target.routeName, params: target.params };
        return apply({ type: 'Navigation/NAVIGATE', routeName: 'Login', params });
      }
      const isOffline = !response && offlineRoutes.has(target.routeName) && (await session.hasStoredUser());
      if (!isOffline) {
        const body = response?.body as { message?: string; error?: string } | undefined;
        Toast.info(body?.message || body?.error || '当前网络异常，请稍后重试');
        return undefined;
      }
    } finally {
      setPending(undefined);
    }
    return apply(action);
  }

  function dispatch(action: NavigationAction) {
    // The browser has moved already; the screens must follow.
    if (action.type !== 'Navigation/RESTORE') {
      if (!open) return;
      open = false;
      setTimeout(() => (open = true), GATE_TIME);
    }
    const next = getCurrentScreen(routerReducer(getState(), action));
    const isGuarded = needsLogin(next.routeName) && !session.user();
    if (isGuarded && !isBackward(action)) return void applyForUser(action, next);
    apply(action);
    // The way back doesn't wait: what it shows has been seen before.
    if (isGuarded) session.check().catch(leaveGuarded);
    return undefined;
  }

  /** For a step that no tap has asked for, and that must not get lost behind one. */
  async function dispatchInTurn(action: NavigationAction): Promise<void> {
    if (open) return dispatch(action);
    await delay(GATE_TIME);
    return dispatchInTurn(action);
  }

  return {
    dispatch,
    dispatchInTurn,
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
