import { AppState, type AppStateStatus } from 'react-native';

type AppActivity = AppStateStatus;
export const appActivity = (): AppActivity => AppState.currentState;

/** The app comes to the front ("active") or leaves it; a browser's tab likewise. */
export function onAppActivity(listener: (activity: AppActivity) => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
