/*
 * Runs the network state against a fake device module, from the assumed connection through the
 * first answer to later events. The state lives in the module `network`, so the steps build on
 * each other and their order matters.
 */
import { NativeModules } from 'react-native';
import { expect, test, vi } from 'vitest';
import { eventually } from '../../test/eventually';
import { sendNativeEvent } from './browser/modules';
import type { NetworkState } from './contracts';

vi.mock('./connection', async () => ({
  watchConnection: (await import('./device-connection')).watchDevice,
}));

test('a device counts as connected until it answers, then follows its events', async () => {
  let answer = (_state: NetworkState) => {};
  NativeModules.NetworkObserver = {
    getCurrentState: () => new Promise<NetworkState>((resolve) => (answer = resolve)),
  };
  // Imported only now, because `network` starts watching as it loads, and the fake must be in
  // place first.
  const { isNetworkConnected, isWifi, networkState, watchNetwork } = await import('./network');
  expect([isNetworkConnected(), isWifi()]).toEqual([true, false]);

  answer({ isConnected: false, type: 'none' });
  await eventually(() => expect(isNetworkConnected()).toBe(false));

  const seen: string[] = [];
  const leave = watchNetwork(() => seen.push(networkState().type));
  for (const type of ['cellular', 'cellular', 'ETHERNET'])
    sendNativeEvent('networkStateDidChange', { isConnected: true, type });
  leave();
  // Leaving ends only this listener: the state still moves on to 'wifi', as the last check shows.
  sendNativeEvent('networkStateDidChange', { isConnected: true, type: 'wifi' });
  // The repeated 'cellular' changes neither field, so three events give two entries.
  expect(seen).toEqual(['cellular', 'ETHERNET']);
  expect([isNetworkConnected(), isWifi()]).toEqual([true, true]);
});
