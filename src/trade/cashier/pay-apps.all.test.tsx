/*
 * Tests the bridge to the pay apps with a fake native module. The fakes are installed after
 * `PayMent` is imported, so the tests also rely on the module being looked up at the time of a
 * call.
 */
import { Linking, NativeModules } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { isIOS } from '../../platform/flags';
import { PayMent } from './pay-apps';

// The fake module is global and would otherwise leak into the next test.
afterEach(() => {
  delete NativeModules.RNPayBridgeModule;
  vi.restoreAllMocks();
});

test('the available channels are those that answer, in their order', async () => {
  // Four of the six channels asked get undefined and are left out. "2" is asked before "50", which
  // gives the expected order.
  const answers: Record<string, object> = {
    50: { isInstall: true, subChannel: '["501"]' },
    2: { isInstall: false },
  };
  NativeModules.RNPayBridgeModule = { checkSupport: async (channel: string) => answers[channel] };
  expect(await PayMent.getAvailablePayChannels()).toEqual([
    { isInstall: false },
    { isInstall: true, subChannel: isIOS ? ['501'] : '["501"]' },
  ]);
});

test.each([
  ['init', 'init'],
  ['addCardWallet', 'addCardWallet'],
  ['isAppleWalletTiedCard', 'getTiedCardStatus'],
  ['openApplePaymentSetup', 'openApplePaymentSetup'],
] as const)('%s calls %s, and is quiet without the module', async (operation, method) => {
  const openURL = vi.spyOn(Linking, 'openURL');
  expect(await PayMent[operation](1, 2)).toBeUndefined();
  NativeModules.RNPayBridgeModule = { [method]: vi.fn() };
  await PayMent[operation](1, 2);
  expect(NativeModules.RNPayBridgeModule[method]).toHaveBeenCalledOnce();
  expect(openURL).not.toHaveBeenCalled();
});

// With the module present but lacking the method, the URL is the fallback. Without any module
// nothing opens, as the test above shows.
test("a module without its own setup opens the system's wallet", async () => {
  const openURL = vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  NativeModules.RNPayBridgeModule = {};
  await PayMent.openApplePaymentSetup();
  expect(openURL).toHaveBeenCalledWith('shoebox://');
});
