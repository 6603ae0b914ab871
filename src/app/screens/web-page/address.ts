import { getUrlForUrlJump, getUrlParams } from '../../../base/address';
import { sllnReg } from '../../../base/constants';
import { getApiOrigin, getEnv, schemes } from '../../../base/environment';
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

function isInnerLink(link: string) {
  const target = getUrlForUrlJump(link);
  return target !== false && target.isInnerUrl;
}

/** Parses a web page's URL. Only http and https are accepted. */
export function pageAddress(uri: unknown): PageAddress | undefined {
  if (typeof uri !== 'string') return undefined;
  const text = uri.trim();
  const full = /^\/(?!\/)/.test(text) ? origin() + text : text;
  const { scheme = page.scheme || 'https', host, port, path, query, hash } = getUrlParams(full);
  if (!host || !/^https?$/i.test(scheme)) return undefined;
  const authority = `${host.toLowerCase()}${port ? `:${port}` : ''}`;
  const rest = `${path ?? ''}${query === undefined ? '' : `?${query}`}${hash === undefined ? '' : `#${hash}`}`;
  // Without the path: a file for download counts as an outer link, but its host belongs to the shop all the same.
  const site = `https://${authority}/`;
  // The shop's pages get the login, and the learning partner's the phone number: a link must not have them sent in clear.
  const isEncrypted = (isInnerLink(site) || sllnReg.test(site)) && schemes[getEnv()] === 'https';
  const address = `${isEncrypted ? 'https' : scheme.toLowerCase()}://${authority}/${rest}`;
  return {
    address,
    isInner: isInnerLink(address),
    host: authority,
    path: path ?? '',
    isPdf: !!path?.endsWith('.pdf'),
  };
}
