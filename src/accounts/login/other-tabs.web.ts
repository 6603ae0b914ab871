import { isWeb } from '../../app/hub';
import { LAST_USER_KEY } from '../../app/session';
import { onAppActivity } from '../../platform/app-state';

/** Calls back when another tab may have signed in or out. */
export function watchOtherTabs(listener: () => void): void {
  if (!isWeb) return;
  globalThis.addEventListener?.('storage', ({ key }) => key === LAST_USER_KEY && listener());
  // Also check on activation: a sleeping tab misses that event, and an expired login sends none.
  onAppActivity((activity) => activity === 'active' && listener());
}
