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

/**
 * On the mobile site the server checks the token and sets its cookie. It is asked past the agent, since a refusal
 * is nothing to tell the shopper.
 */
export const verifyChannelToken = (token: string): Promise<boolean> =>
  fetch(`/api/item/channel/verify?chtk=${encodeURIComponent(token)}`, { keepalive: true }).then(
    ({ ok }) => ok,
    () => false,
  );
