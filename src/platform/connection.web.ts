/*
 * Reports the network state, on the web once at the start and then at each browser event,
 * elsewhere through `watchDevice`.
 */
import { watchDevice } from './device-connection';
import type { ConnectionType, NetworkState } from './contracts';

interface BrowserConnection extends EventTarget {
  type?: ConnectionType;
}

function watchBrowser(report: (state: NetworkState) => void) {
  // There is no window when rendering on a server.
  if (typeof window === 'undefined') return;
  const connection = (navigator as { connection?: BrowserConnection }).connection;
  const tell = () =>
    report({
      isConnected: navigator.onLine,
      type: navigator.onLine ? (connection?.type ?? 'unknown') : 'none',
    });
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  // Not every browser has this object; without it, the type is `unknown` while online.
  connection?.addEventListener?.('change', tell);
  tell();
}

export const watchConnection = __PLATFORM__ === 'web' ? watchBrowser : watchDevice;
