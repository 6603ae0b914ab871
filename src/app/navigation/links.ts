import { getUrlForUrlJump, getUrlParams, isAppSettingUrl } from '../../base/address';
import { isApiAddress } from '../../base/api-address';
import { isWeb } from '../../platform/flags';
import { openUrlUnchecked } from '../../platform/linking';
import { leavePage } from '../../platform/browser-page';
import { page } from '../../platform/page';
import { api } from '../http/endpoints';
import { stepTo } from './address';
import { matchPath } from './routes';
import type { NavigationAction, Params } from './types';

const askServer = async (target: string) =>
  !!(await api('GET /api/converter/app/outer-url', { query: { target } }));

/** Asks the server whether an address outside the shop may be opened. One under the shop's own API never may. */
export const isLinkSafety_async = async (target: string): Promise<boolean> =>
  !isApiAddress(target) && askServer(target);

export interface JumpOptions {
  /** Phones: called in place of opening an outer link. */
  outerHook?: () => void;
  /** Receives the resolved route in place of the navigation. */
  innerHook?: (route: { routeName: string; params: Params }) => void;
  /** Phones: shows an outer link in the in-app web page, with these parameters when there are any. */
  webPageOption?: true | Params;
}

type Go = (action: NavigationAction) => void;

function jumpInside(url: string, dispatch: Go, innerHook: JumpOptions['innerHook']) {
  const { path, params: query } = getUrlParams(url);
  const match = matchPath(path || 'index');
  if (!match) return false;
  const step = stepTo(match, query);
  if (innerHook) return innerHook({ routeName: step.routeName, params: step.params });
  dispatch(step);
  return true;
}

async function leaveSite(url: string) {
  const address = url.startsWith('http')
    ? url
    : url.startsWith('//')
      ? `${page.scheme}:${url}`
      : `${page.scheme}://${page.host}${url.startsWith('/') ? '' : '/'}${url}`;
  if (await isLinkSafety_async(address)) leavePage(address);
  return true;
}

/**
 * Opens an address that has been classified: an inner one as a screen, an outer one outside, and only after
 * the server has called it safe. True means success; a scanner, for one, reports anything else as unknown.
 */
export async function urlJump(
  url: string | undefined,
  isInner: boolean,
  dispatch: Go,
  { outerHook, innerHook, webPageOption }: JumpOptions = {},
): Promise<boolean | void> {
  if (url === undefined || url === null) return false;
  if (isInner) return jumpInside(url, dispatch, innerHook);
  if (isWeb) return leaveSite(url);
  if (outerHook) {
    outerHook();
    return true;
  }
  const address = /^https?:/.test(url) ? url : `http:${url}`;
  if (webPageOption) {
    const given = webPageOption !== true && Object.keys(webPageOption).length > 0;
    const params = given ? webPageOption : { title: ' ', uri: address, useRules: false };
    if (await isLinkSafety_async(address))
      dispatch({ type: 'Navigation/NAVIGATE', routeName: 'WebPage', params: { ...params, isChecked: true } });
    return undefined;
  }
  openUrlSafely(address).catch((error) => console.log('An error occurred', error));
  return true;
}

/**
 * The one way in which an address leaves the app: inner, harmless or declared safe by the server. Only the address of
 * a file that the back end has issued (an invoice, an update) may lie under the shop's API.
 */
export async function openUrlSafely(url: string, { isIssued = false } = {}): Promise<void> {
  const target = getUrlForUrlJump(url);
  if (!isIssued && (isApiAddress(url) || (target && isApiAddress(target.truthUrl)))) return;
  // What was found to be inner is opened, not the text: a browser could read "//Evil.com/x" differently.
  if (target && target.isInnerUrl) await openUrlUnchecked(target.truthUrl);
  else if (isAppSettingUrl(url) || (await askServer(url))) await openUrlUnchecked(url);
}

/** Any link of a banner, a code, a push or a page: told apart, then opened. */
export async function openLink(link: string | undefined, dispatch: Go, options?: JumpOptions) {
  const target = getUrlForUrlJump(link);
  return target ? urlJump(target.truthUrl, target.isInnerUrl, dispatch, options) : false;
}
