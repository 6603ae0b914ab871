/*
 * Passes permission and toast calls to the module that `system` returns. Without one, `check`
 * gives false, `request` gives 'denied' and `show` does nothing.
 */
import { system } from './system';

export const PermissionsAndroid = {
  RESULTS: { GRANTED: 'granted', DENIED: 'denied', NEVER_ASK_AGAIN: 'never_ask_again' },
  check: async (name: string) => (await system('PermissionsAndroid')?.checkPermission(name)) ?? false,
  request: async (name: string) => (await system('PermissionsAndroid')?.requestPermission(name)) ?? 'denied',
};

export const ToastAndroid = {
  SHORT: 2,
  LONG: 3.5,
  show: (text: string, seconds: number) => system('ToastAndroid')?.show(text, seconds),
};
