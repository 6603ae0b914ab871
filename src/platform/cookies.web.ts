import { readable, type Cookies } from './cookie-jar';
import { deviceCookies } from './device-cookies';

/** A site reaches only its own cookies, whatever origin is named. */
const pageCookies: Cookies = {
  async setCookie({ cookies }) {
    document.cookie = cookies;
  },
  getCookies: async () =>
    readable(
      Object.fromEntries(
        document.cookie
          .split('; ')
          .filter(Boolean)
          .map((pair) => {
            const cut = pair.indexOf('=');
            return cut < 0 ? [pair, ''] : [pair.slice(0, cut), pair.slice(cut + 1)];
          }),
      ),
    ),
};

export const { setCookie, getCookies } = __PLATFORM__ === 'web' ? pageCookies : deviceCookies;
