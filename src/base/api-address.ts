import { page } from '../platform/page';
import { cookieDomain } from './environment';

/** Only an ordinary name can be told to be foreign: browsers read escapes, wide letters and numbers as other hosts. */
function isForeign(authority: string) {
  const host = authority.replace(/\.*(:\d*)?$/, '');
  const own = [...cookieDomain, page.host.replace(/:\d+$/, '')];
  return /^([\w-]+\.)*[a-z][\w-]*$/.test(host) && !own.some((name) => `.${host}`.endsWith(`.${name}`));
}

/** Proxies and servers each undo escapes, and pass over blanks and `;parameters`, in their own way. */
function isApiPath(path: string): boolean {
  const plain = path.replace(/%([\da-f]{2})/gi, (_, hex: string) => String.fromCharCode(parseInt(hex, 16)));
  if (plain !== path) return isApiPath(plain);
  const segments = path
    .replace(/\s|;[^/\\]*/g, '')
    .toLowerCase()
    .replace(/^[/\\]/, '')
    .split(/[/\\]/);
  const last = segments.lastIndexOf('api');
  // After an empty or a dot segment, any `api` may come to be the first.
  return segments[0] === 'api' || (last > 0 && segments.slice(0, last).some((name) => /^\.*$/.test(name)));
}

/**
 * Whether an address may lie under `/api/` of one of the shop's hosts; in doubt it does. Some GET calls change things
 * and the viewer's cookies go with them, so such an address is never loaded as a picture or a film, nor as a page that
 * a link has named.
 */
export function isApiAddress(address: string): boolean {
  // As a browser reads it.
  const text = address
    // oxlint-disable-next-line no-control-regex
    .replace(/^[\0- ]+|[\t\n\r]|[?#][\s\S]*/g, '')
    .replaceAll('\\', '/')
    .toLowerCase();
  const [, scheme, slashes = '', rest = ''] = /^([a-z][a-z\d+.-]*:)?(\/*)([\s\S]*)/.exec(text)!;
  if (scheme && !/^https?:/.test(scheme)) return false;
  // "https:x/y" is a path on a page of that scheme, and names a host on any other.
  if (slashes.length < 2 && isApiPath(rest)) return true;
  const [authority = ''] = rest.split('/', 1);
  return (!!scheme || slashes.length > 1) && !isForeign(authority) && isApiPath(rest.slice(authority.length));
}

/** The address of a picture or a film, if it may be loaded. A link can give any value in its place. */
export const mediaAddress = (address: unknown) =>
  typeof address === 'string' && address && !isApiAddress(address) ? address : undefined;
