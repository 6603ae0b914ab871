/*
 * Derives the online flag and the app's network state from one kept connection type. A panel
 * choice stores the type and then runs tell, which is also handed over as the `started` hook.
 */
import type { NetworkState } from '../../src/platform/contracts';
import { connection, type Connection } from '../connection';
import type { Simulate } from '../device';

declare module '../device' {
  interface Controls {
    network: Connection;
  }
}

const network: Simulate = (device) => {
  const current = connection(device);
  const state = (): NetworkState => ({ isConnected: current.get() !== 'none', type: current.get() });
  const tell = () => {
    // The flag changes before the event, so a listener that reacts at once already meets the new
    // state.
    device.online = state().isConnected;
    device.send('networkStateDidChange', state());
  };
  device.online = state().isConnected;
  return {
    modules: { NetworkObserver: { getCurrentState: async () => state() } },
    controls: {
      network: {
        row: '网络',
        run(type) {
          current.set(type);
          tell();
        },
        choices: () => [
          ['wifi', 'Wi-Fi'],
          ['cellular', '移动数据'],
          ['none', '无网络'],
        ],
        chosen: current.get,
      },
    },
    started: tell,
  };
};
export default network;
