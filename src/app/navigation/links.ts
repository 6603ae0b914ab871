import { getUrlForUrlJump, getUrlParams, isAppSettingUrl, withScheme } from '../../base/address';
import { isApiAddress } from '../../base/api-address';
import { Toast, shieldTaps } from '../../kit';
import { isWeb } from '../../platform/flags';
import { openUrlUnchecked } from '../../platform/linking';
import { leavePage } from '../../platform/browser-page';
import { page } from '../../platform/page';
import { api } from '../http/endpoints';
import { stepTo } from './address';
import { watchPlace } from './commands';
import { matchPath } from './routes';
import type { NavigationAction, Params } from './types';

const askServer = async (target: string) =>
  !!(await api('GET /api/converter/app/outer-url', { query: { target } }));

/** Asks the server whether a URL outside the shop may be opened. URLs under the shop's own API never may. */
export const isLinkSafety_async = async (target: string): Promise<boolean> =>
  !isApiAddress(target) && askServer(target);

/** For a link whose check or opening has failed: without a message the tap would seem to do nothing. */
export function reportLinkFailure(failure: unknown) {
  // Log only the message: the request's URL can contain a secret.
  console.log('[link]', String(failure));
  Toast.info('链接打开失败，请稍后重试');
  return false;
}

/**
 * Whether an outer link may be opened. A failed check shows a toast and counts as unsafe, and a shopper who has gone
 * on during the check isn't taken away any more.
 */
export async function mayOpen(target: string) {
  const hasGoneOn = watchPlace();
  const isSafe = await isLinkSafety_async(target).catch(
    (failure) => !hasGoneOn() && reportLinkFailure(failure),
  );
  return isSafe && !hasGoneOn();
}

export interface JumpOptions {
  /** Phones: called instead of opening an outer link. */
  outerHook?: () => void;
  /** Called with the resolved route instead of navigating. */
  innerHook?: (route: { routeName: string; params: Params }) => void;
  /** Phones: shows an outer link in the in-app browser, with these parameters if given. */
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
  if (await mayOpen(address)) leavePage(address);
  return true;
}

/**
 * Opens a classified URL: an inner one as a screen, an outer one externally once the server has declared it
 * safe. Resolves with true on success; the scanner reports anything else as an unknown code.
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
  const address = withScheme(url);
  if (webPageOption) {
    const given = webPageOption !== true && Object.keys(webPageOption).length > 0;
    const params = given ? webPageOption : { title: ' ', uri: address, useRules: false };
    if (await mayOpen(address))
      dispatch({ type: 'Navigation/NAVIGATE', routeName: 'WebPage', params: { ...params, isChecked: true } });
    return undefined;
  }
  void openUrlSafely(address);
  return true;
}

/**
 * The only way to open a URL outside the app. It must be inner, harmless, or declared safe by the server.
 * Only the URL of a file issued by the back end (an invoice, an update) may be under the shop's API.
 * Never rejects: a failure is shown to the shopper.
 */
export async function openUrlSafely(url: string, { isIssued = false } = {}): Promise<void> {
  const target = getUrlForUrlJump(url);
  if (!isIssued && (isApiAddress(url) || (target && isApiAddress(target.truthUrl)))) return;
  const hasGoneOn = watchPlace();
  shieldTaps();
  try {
    // Open the parsed URL, not the original text: a browser could read "//Evil.com/x" differently.
    const address = target ? withScheme(target.truthUrl) : url;
    if ((target && target.isInnerUrl) || isAppSettingUrl(url)) await openUrlUnchecked(address);
    else if ((await askServer(address)) && !hasGoneOn()) await openUrlUnchecked(address);
  } catch (failure) {
    reportLinkFailure(failure);
  }
}

/** Classifies and opens any link from a banner, a scanned code, a push or a page. */
export async function openLink(link: string | undefined, dispatch: Go, options?: JumpOptions) {
  const target = getUrlForUrlJump(link);
  return target ? urlJump(target.truthUrl, target.isInnerUrl, dispatch, options) : false;
}
