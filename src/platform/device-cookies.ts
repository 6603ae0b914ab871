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
