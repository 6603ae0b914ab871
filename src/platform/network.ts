import type { NetworkState } from './contracts';
import { watchConnection } from './connection';
import { createWatchers } from './watchers';

// Assumes a connection until the first report, so that the first page doesn't flash "no network".
let state: NetworkState = { isConnected: true, type: 'unknown' };
const { notify, watch } = createWatchers();

watchConnection((next) => {
  if (next.isConnected === state.isConnected && next.type === state.type) return;
  state = { isConnected: next.isConnected, type: next.type };
  notify();
});

export const networkState = () => state;
export const isNetworkConnected = () => state.isConnected;
/** Lessons ask before they use mobile data, ebooks before they use anything but Wi-Fi. */
export const isCellular = () => state.type === 'cellular';
export const isWifi = () => ['wifi', 'WIFI', 'ethernet', 'ETHERNET'].includes(state.type);
/** Whether the network is fast enough for full-quality pictures and large downloads. */
export const isHighSpeedNetwork = isWifi;

/** Subscribes to network changes and returns the function that unsubscribes. Suits `useSyncExternalStore`. */
export const watchNetwork = watch;
