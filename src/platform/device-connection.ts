import type { NetworkState } from './contracts';
import { native } from './native';

/** Reports the present state, then each change, for the life of the process. */
export function watchDevice(report: (state: NetworkState) => void) {
  const observer = native('NetworkObserver');
  let changed = false;
  observer.on('networkStateDidChange', (state) => {
    changed = true;
    report(state);
  });
  observer.call('getCurrentState').then(
    // A change event that arrived before this answer is newer, so it wins.
    (state) => state && !changed && report(state),
    () => undefined,
  );
}
