import { TurboModuleRegistry, type TurboModule } from 'react-native';
import { appActivity } from './app-state';

interface SafeAreas extends TurboModule {
  getConstants(): { initialWindowMetrics?: object | null };
}

const CHECK_MS = 50;
/** In the foreground the app starts after a second in any case, if only with safe areas of 0. */
const MAX_ACTIVE_CHECKS = 20;

/**
 * Resolves once the app has a window. Started in the background, for a silent notification, it has none yet, and the
 * system doesn't know its safe areas.
 */
export const windowOpened = () =>
  new Promise<void>((resolve) => {
    const areas = TurboModuleRegistry.get<SafeAreas>('RNCSafeAreaContext');
    let activeChecks = 0;
    const check = () => {
      if (appActivity() === 'active') activeChecks += 1;
      const isOpen = !areas || areas.getConstants().initialWindowMetrics;
      if (isOpen || activeChecks > MAX_ACTIVE_CHECKS) resolve();
      else setTimeout(check, CHECK_MS);
    };
    check();
  });
