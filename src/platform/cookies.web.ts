import type { SetCookie } from './cookie-jar';
import { setDeviceCookie } from './device-cookies';

/** A site writes only its own cookies, whatever origin is named. */
const setPageCookie: SetCookie = async ({ cookies }) => {
  document.cookie = cookies;
};

export const setCookie = __PLATFORM__ === 'web' ? setPageCookie : setDeviceCookie;
