import { setCookie } from '../platform/cookies';
import { getApiDomain, getApiOrigin } from './environment';
import { dateAt } from './time';

/** How long a channel token from a link or a scanned code is valid, in milliseconds: one day. */
const expireTimes = 86400000;

/** Stores the token of the sales channel that a link or code came from, as a cookie for later requests. */
export function keepChannelToken(token: string): Promise<void> {
  const expires = dateAt(Date.now() + expireTimes);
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

/**
 * On the mobile site the server verifies the token and sets the cookie. Uses `fetch` instead of the agent, so
 * that a failure isn't shown to the shopper.
 */
export const verifyChannelToken = (token: string): Promise<boolean> =>
  fetch(`/api/item/channel/verify?chtk=${encodeURIComponent(token)}`, { keepalive: true }).then(
    ({ ok }) => ok,
    () => false,
  );
