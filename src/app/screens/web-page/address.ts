import { getUrlForUrlJump, getUrlParams } from '../../../base/address';
import { getApiOrigin } from '../../../base/environment';
import { page } from '../../../platform/page';

interface PageAddress {
  /** Written anew from its parts, so that what was examined is what gets loaded. */
  address: string;
  /** One of the shop's own sites. */
  isInner: boolean;
  host: string;
  path: string;
  isPdf: boolean;
}

const origin = () => (page.host ? `${page.scheme}://${page.host}` : getApiOrigin());

/** Where a web page may be loaded from: http and https, nothing else. */
export function pageAddress(uri: unknown): PageAddress | undefined {
  if (typeof uri !== 'string') return undefined;
  const text = uri.trim();
  const full = /^\/(?!\/)/.test(text) ? origin() + text : text;
  const { scheme = page.scheme || 'http', host, port, path, query, hash } = getUrlParams(full);
  if (!host || !/^https?$/i.test(scheme)) return undefined;
  const authority = `${host.toLowerCase()}${port ? `:${port}` : ''}`;
  const rest = `${path ?? ''}${query === undefined ? '' : `?${query}`}${hash === undefined ? '' : `#${hash}`}`;
  const address = `${scheme.toLowerCase()}://${authority}/${rest}`;
  const target = getUrlForUrlJump(address);
  return {
    address,
    isInner: target !== false && target.isInnerUrl,
    host: authority,
    path: path ?? '',
    isPdf: !!path?.endsWith('.pdf'),
  };
}
