import { getUrlParams } from '../../../base/address';
import { appScheme, ebookScheme } from '../../../base/constants';
import { getEbookHost, getMallAppDomain } from '../../../base/environment';
import type { AppTarget } from '../../app-download';
import type { Params } from '../../navigation/types';

const downloadPages = [
  '/activity/app-ios',
  '/activity/app-android',
  '/activity/app-ebook-ios',
  '/activity/app-ebook-android',
];
export const isDownloadPage = (href: string) => downloadPages.some((path) => href.includes(path));

/** The app named by the last friend-help page. It also applies to the pages after that. */
let namedApp: unknown;

/** Whether to offer the reading app (for ebooks and their site) instead of the shop's own app. */
export function isEbook(
  { href, host }: AppTarget,
  { app_name: appName, itemType = 'mall' }: Params,
): boolean {
  if (namedApp === 'mall' || namedApp === 'ebook') return namedApp === 'ebook';
  if (href.includes('friendHelp')) {
    namedApp = appName;
    return (appName ?? itemType) !== 'mall';
  }
  return itemType === 'ebook' || (host === getEbookHost() && host !== getMallAppDomain());
}

/** The link that opens the app at a page of the site. */
export function appAddress({ href, host }: AppTarget, ebook: boolean): string {
  const { path = '', query, params } = getUrlParams(href);
  const asked = params['href'];
  const page = typeof asked === 'string' ? (asked.startsWith('http') ? '' : asked) : path;
  const [scheme, site] = ebook ? [ebookScheme, getEbookHost()] : [appScheme, host];
  return `${scheme}${site}/${page}${query ? `?${query}` : ''}`;
}
