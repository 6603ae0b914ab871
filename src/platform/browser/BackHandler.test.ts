/*
 * Presses the back key through the same native event that the handler listens to, with a fake
 * module recording when the app would be left.
 */
import { expect, test, vi } from 'vitest';
import { BackHandler } from './BackHandler';
import { NativeModules, sendNativeEvent } from './modules';

test('the newest listener has the back key first; what nobody takes leaves the app', () => {
  const asked: string[] = [];
  const leaveApp = vi.fn<() => void>();
  NativeModules['DeviceEventManager'] = { invokeDefaultBackPressHandler: leaveApp };
  const listen = (name: string, takes: boolean) =>
    BackHandler.addEventListener('hardwareBackPress', () => {
      asked.push(name);
      return takes;
    });
  const subscriptions = [listen('navigator', true), listen('page', false), listen('dialog', true)];

  sendNativeEvent('hardwareBackPress');
  subscriptions[2]!.remove();
  sendNativeEvent('hardwareBackPress');
  // The first press stops at the dialog. After its removal, the page declines the second and the
  // navigator takes it.
  expect(asked).toEqual(['dialog', 'page', 'navigator']);
  expect(leaveApp).not.toHaveBeenCalled();

  subscriptions.forEach((subscription) => subscription.remove());
  sendNativeEvent('hardwareBackPress');
  expect(leaveApp).toHaveBeenCalledOnce();
  delete NativeModules['DeviceEventManager'];
});
