import type { Navigator } from './navigator';
import { routeEntry } from './routes';
import { getCurrentScreen, newKey, routerReducer } from './state';
import type { CurrentScreen, NavigationAction, NavigationState } from './types';

const targetOf = ({ routeName, params }: CurrentScreen) => JSON.stringify([routeName, params]);

interface EntranceOptions {
  getState: () => NavigationState;
  subscribe: (listener: () => void) => () => void;
  navigator: Pick<Navigator, 'dispatch'>;
}

/**
 * Opens screens for outside triggers: links, tapped notifications, and work left unfinished by an earlier
 * run.
 */
export function createEntrance({ getState, subscribe, navigator }: EntranceOptions) {
  const isOnboarding = () =>
    getState().routes.some(({ routeName }) => ['Privacy', 'Guide'].includes(routeName));
  /** Resolves once the consent screen and the guide are closed. */
  const ready = () =>
    new Promise<void>((resolve) => {
      if (!isOnboarding()) return resolve();
      const unsubscribe = subscribe(() => {
        if (isOnboarding()) return;
        unsubscribe();
        resolve();
      });
      return undefined;
    });
  return {
    ready,
    /**
     * Replaces the splash advertisement, whose timer would otherwise navigate home. If the page is already open on top,
     * it opens anew in its own place, with what has come since. Only a form stays as it is.
     */
    async open(action: NavigationAction) {
      await ready();
      const top = getCurrentScreen(getState());
      const next = getCurrentScreen(routerReducer(getState(), action));
      const isThere = top.step > 0 && targetOf(top) === targetOf(next);
      if (isThere && routeEntry(top.routeName)?.inProgress) return;
      const replaces = isThere || top.routeName === 'Advertisement';
      // With a key of its own, the navigator doesn't take the step for a repetition.
      const step = action.type === 'Navigation/NAVIGATE' ? { ...action, key: newKey() } : action;
      navigator.dispatch(replaces ? { ...step, preAction: { type: 'Navigation/BACK' } } : step);
    },
  };
}
export type Entrance = ReturnType<typeof createEntrance>;
