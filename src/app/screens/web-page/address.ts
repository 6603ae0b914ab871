import { getUrlForUrlJump, getUrlParams } from '../../../base/address';
import { getApiOrigin } from '../../../base/environment';
import { page } from '../../../platform/page';

interface PageAddress {
  /** Rebuilt from its parsed parts, so that the checked URL is exactly the one that loads. */
  address: string;
  /** One of the shop's own sites. */
  isInner: boolean;
  host: string;
  path: string;
  isPdf: boolean;
}

const origin = () => (page.host ? `${page.scheme}://${page.host}` : getApiOrigin());

/** Parses a web page's URL. Only http and https are accepted. */
export function pageAddress(uri: unknown): PageAddress | undefined {
  if (typeof uri !== 'string') return undefined;
  const text = uri.trim();
  const full = /^\/(?!\/)/.test(text) ? origin() + text : text;
  const { scheme = page.scheme || 'https', host, port, path, query, hash } = getUrlParams(full);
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
