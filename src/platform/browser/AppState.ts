/*
 * Offers React Native's `AppState` interface in a browser. The tab's visibility changes are sent
 * as `appStateDidChange`, the same event that updates `state` and reaches subscribers, so other
 * senders of it are treated alike.
 */
import { DeviceEventEmitter, sendNativeEvent } from './modules';

type State = 'active' | 'inactive' | 'background';
const shown = (): State =>
  typeof document === 'undefined' || document.visibilityState === 'visible' ? 'active' : 'background';

let state = shown();
DeviceEventEmitter.addListener('appStateDidChange', (next: { app_state: State }) => {
  state = next.app_state;
});
if (typeof document !== 'undefined')
  document.addEventListener('visibilitychange', () =>
    sendNativeEvent('appStateDidChange', { app_state: shown() }),
  );

/** Reflects the browser tab's visibility and, in a preview, the simulated device's state. */
export const AppState = {
  isAvailable: true,
  // A getter, because a plain property would keep its value from load time.
  get currentState() {
    return state;
  },
  addEventListener: (event: 'change' | 'memoryWarning', listener: (state: State) => void) =>
    event === 'change'
      ? DeviceEventEmitter.addListener('appStateDidChange', (next: { app_state: State }) =>
          listener(next.app_state),
        )
      : DeviceEventEmitter.addListener(event, listener),
};
