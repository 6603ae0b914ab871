import type { NetworkState } from './contracts';
import { native } from './native';

/** Reports the current network state, then every change. There is no unsubscribing. */
export function watchDevice(report: (state: NetworkState) => void) {
  const observer = native('NetworkObserver');
  let changed = false;
  observer.on('networkStateDidChange', (state) => {
    changed = true;
    report(state);
  });
  observer.call('getCurrentState').then(
    // A change event that arrived before this result is newer, so it wins.
    (state) => state && !changed && report(state),
    () => {
      // Ignored: the next change event reports the state.
    },
  );
}
