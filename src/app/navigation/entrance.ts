import type { Navigator } from './container';
import { getCurrentScreen } from './state';
import type { NavigationAction, NavigationState } from './types';

interface EntranceOptions {
  getState: () => NavigationState;
  subscribe: (listener: () => void) => () => void;
  navigator: Navigator;
}

/** For what comes from outside: links, tapped notifications, what an earlier run left unfinished. */
export function createEntrance({ getState, subscribe, navigator }: EntranceOptions) {
  const isAsking = () => getState().routes.some(({ routeName }) => ['Privacy', 'Guide'].includes(routeName));
  /** Once the user is through consent and guide. */
  const ready = () =>
    new Promise<void>((resolve) => {
      if (!isAsking()) return resolve();
      const leave = subscribe(() => {
        if (isAsking()) return;
        leave();
        resolve();
      });
      return undefined;
    });
  return {
    ready,
    /** It replaces the advertisement, whose timer would otherwise lead home. */
    async open(action: NavigationAction) {
      await ready();
      const overAd = getCurrentScreen(getState()).routeName === 'Advertisement';
      navigator.dispatch(overAd ? { ...action, preAction: { type: 'Navigation/BACK' } } : action);
    },
  };
}
export type Entrance = ReturnType<typeof createEntrance>;
