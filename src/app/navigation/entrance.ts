import type { Navigator } from './container';
import { getCurrentScreen } from './state';
import type { NavigationAction, NavigationState } from './types';

interface EntranceOptions {
  getState: () => NavigationState;
  subscribe: (listener: () => void) => () => void;
  navigator: Navigator;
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
    /** Replaces the splash advertisement, whose timer would otherwise navigate home. */
    async open(action: NavigationAction) {
      await ready();
      const overAd = getCurrentScreen(getState()).routeName === 'Advertisement';
      navigator.dispatch(overAd ? { ...action, preAction: { type: 'Navigation/BACK' } } : action);
    },
  };
}
export type Entrance = ReturnType<typeof createEntrance>;
