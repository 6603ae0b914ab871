import { TurboModuleRegistry, type TurboModule } from 'react-native';

interface SafeAreas extends TurboModule {
  getConstants(): { initialWindowMetrics?: object | null };
}

const CHECK_MS = 50;

/**
 * Resolves once the app has a window. Started in the background, for a silent notification, it has none yet, and the
 * system doesn't know its safe areas.
 */
export const windowOpened = () =>
  new Promise<void>((resolve) => {
    const areas = TurboModuleRegistry.get<SafeAreas>('RNCSafeAreaContext');
    const check = () => {
      if (!areas || areas.getConstants().initialWindowMetrics) resolve();
      else setTimeout(check, CHECK_MS);
    };
    check();
  });
