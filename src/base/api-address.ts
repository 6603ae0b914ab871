import { page } from '../platform/page';
import { cookieDomain } from './environment';

/**
 * Only a plain host name counts as foreign: a browser may resolve escapes, full-width letters or numbers to our host.
 */
function isForeign(authority: string) {
  const host = authority.replace(/\.*(:\d*)?$/, '');
  const own = [...cookieDomain, page.host.replace(/:\d+$/, '')];
  return /^([\w-]+\.)*[a-z][\w-]*$/.test(host) && !own.some((name) => `.${host}`.endsWith(`.${name}`));
}

/** Normalises first, because proxies and servers may decode escapes and ignore whitespace and `;parameters`. */
function isApiPath(path: string): boolean {
  const plain = path.replace(/%([\da-f]{2})/gi, (_, hex: string) => String.fromCharCode(parseInt(hex, 16)));
  if (plain !== path) return isApiPath(plain);
  const segments = path
    .replace(/\s|;[^/\\]*/g, '')
    .toLowerCase()
    .replace(/^[/\\]/, '')
    .split(/[/\\]/);
  const last = segments.lastIndexOf('api');
  // After an empty or dot segment, path normalisation could make a later `api` the first segment.
  return segments[0] === 'api' || (last > 0 && segments.slice(0, last).some((name) => /^\.*$/.test(name)));
}

/**
 * Whether a URL could point to `/api/` on one of the shop's hosts; true if in doubt. Some GET requests change data
 * and carry the user's cookies (CSRF), so such a URL is never loaded as a picture, a video or a linked page.
 */
export function isApiAddress(address: string): boolean {
  // Cleans up the URL as a browser's parser would.
  const text = address
    // oxlint-disable-next-line no-control-regex
    .replace(/^[\0- ]+|[\t\n\r]|[?#][\s\S]*/g, '')
    .replaceAll('\\', '/')
    .toLowerCase();
  const [, scheme, slashes = '', rest = ''] = /^([a-z][a-z\d+.-]*:)?(\/*)([\s\S]*)/.exec(text)!;
  if (scheme && !/^https?:/.test(scheme)) return false;
  // "https:x/y" is a relative path on an https page, but names the host x on any other.
  if (slashes.length < 2 && isApiPath(rest)) return true;
  const [authority = ''] = rest.split('/', 1);
  return (!!scheme || slashes.length > 1) && !isForeign(authority) && isApiPath(rest.slice(authority.length));
}

/**
 * The URL of a picture or video if it is safe to load, otherwise undefined. The value may come from an untrusted
 * link.
 */
export const mediaAddress = (address: unknown) =>
  typeof address === 'string' && address && !isApiAddress(address) ? address : undefined;
