import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';

export const COOKIE_MAX_AGE_S = 180 * 24 * 3600;

export function cookiesIn({ headers }: IncomingMessage): Record<string, string> {
  const cookies: Record<string, string> = {};
  for (const pair of (headers.cookie ?? '').split('; ')) {
    const cut = pair.indexOf('=');
    if (cut > 0) cookies[pair.slice(0, cut)] = pair.slice(cut + 1);
  }
  return cookies;
}

export function setCookie(res: ServerResponse, name: string, value: string, seconds: number, flags = '') {
  const cookie = [`${name}=${value}`, 'Path=/', `Max-Age=${seconds}`, 'SameSite=Lax', flags];
  res.appendHeader('set-cookie', cookie.filter(Boolean).join('; '));
}

/**
 * The id of the browser or device, whether signed in or not. The cookie is already set with the HTML page:
 * the page's first API requests run in parallel, and would otherwise each get a different id.
 */
export function visitorOf(req: IncomingMessage, res: ServerResponse): string {
  const { visitor = '' } = cookiesIn(req);
  if (/^[\w-]{36}$/.test(visitor)) return visitor;
  const newcomer = randomUUID();
  // Pictures and scripts may be cached for many visitors, so they must not set the cookie.
  const isPersonal = req.url?.startsWith('/api/') || req.headers.accept?.includes('text/html');
  if (isPersonal) setCookie(res, 'visitor', newcomer, COOKIE_MAX_AGE_S, 'HttpOnly');
  return newcomer;
}
