import type { SetCookie } from './cookie-jar';
import { setDeviceCookie } from './device-cookies';

/** A site can only write its own cookies, so the given origin is ignored. */
const setPageCookie: SetCookie = async ({ cookies }) => {
  document.cookie = cookies;
};

export const setCookie = __PLATFORM__ === 'web' ? setPageCookie : setDeviceCookie;
