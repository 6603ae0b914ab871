import { TurboModuleRegistry, type TurboModule } from 'react-native';
import type { SetCookie } from './cookie-jar';
import { isIOS } from './flags';
import { native } from './native';

const jar = native('CookieStore');

export const setDeviceCookie: SetCookie = async ({ options, origin, cookies }) => {
  if (!isIOS) {
    await jar.call('setFromResponse', origin, cookies);
    return;
  }
  // Clears the old cookie first: iOS keeps both if their domains are spelt differently.
  const present = await jar.call('get', options.origin);
  if (present && options.name in present) await jar.call('clearByName', options.name);
  await jar.call('set', options);
};

interface Networking extends TurboModule {
  clearCookies(onEnd: (hadAny: boolean) => void): void;
}

/** Phones: deletes all cookies, also those that other sites' pages have set in the app. */
export const clearDeviceCookies = () =>
  TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => {});
