import type { NetworkState } from './contracts';
import { watchConnection } from './connection';

// Assumes a connection until the first report, so that the first page doesn't flash "no network".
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
/** Whether the network is fast enough for full-quality pictures and large downloads. */
export const isHighSpeedNetwork = isWifi;

/** Subscribes to network changes and returns the function that unsubscribes. Suits `useSyncExternalStore`. */
export function watchNetwork(watcher: (state: NetworkState) => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}
