import type { NetworkState } from './contracts';
import { watchConnection } from './connection';

// A device counts as connected until it says otherwise: a first page must not open with "no network".
let state: NetworkState = { isConnected: true, type: 'unknown' };
const watchers = new Set<(state: NetworkState) => void>();

watchConnection((next) => {
  if (next.isConnected === state.isConnected && next.type === state.type) return;
  state = { isConnected: next.isConnected, type: next.type };
  watchers.forEach((watcher) => watcher(state));
});

export const networkState = () => state;
export const isNetworkConnected = () => state.isConnected;
export const isWifi = () => ['wifi', 'WIFI', 'ethernet', 'ETHERNET'].includes(state.type);
/** Good enough for full pictures and big downloads. */
export const isHighSpeedNetwork = isWifi;

/** Calls back on every change until the returned function is called; fits `useSyncExternalStore`. */
export function watchNetwork(watcher: (state: NetworkState) => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}
