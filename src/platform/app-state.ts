import { AppState, type AppStateStatus } from 'react-native';

type AppActivity = AppStateStatus;
export const appActivity = (): AppActivity => AppState.currentState;

/** Subscribes to the app, or the browser tab, entering ("active") or leaving the foreground. */
export function onAppActivity(listener: (activity: AppActivity) => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}
