import { setCookie } from '../platform/cookies';
import { getApiDomain, getApiOrigin } from './environment';

/** How long a scanned or linked channel token counts, in milliseconds: one day. */
const expireTimes = 86400000;

/** Keeps the token of the sales channel that a link or code came from; requests then carry it as a cookie. */
export function keepChannelToken(token: string): Promise<void> {
  const expires = new Date(Date.now() + expireTimes);
  const value = encodeURIComponent(token);
  const origin = getApiOrigin();
  return setCookie({
    options: {
      name: 'chtk',
      value,
      origin,
      domain: getApiDomain(),
      path: '/',
      expiration: expires.toISOString(),
    },
    origin,
    cookies: `chtk=${value}; path=/; expires=${expires.toUTCString()};`,
  });
}
