import { getUrlParams } from '../../../base/address';
import { getApiDomain } from '../../../base/environment';
import { pageAddress } from './address';
import type { Params } from '../../navigation/types';

const ruleNames = ['AliPay', 'oauth', 'goldCardCashier'] as const;
export type RuleName = (typeof ruleNames)[number];
const isRule = (name: string): name is RuleName => (ruleNames as readonly string[]).includes(name);
/** `false`: intercept no URLs. A name or a list: apply only those rules. */
export type UseRules = false | string | readonly string[];

const onShop = (host: string, path: string, wanted: string) =>
  host === getApiDomain() && path.replace(/\/+$/, '') === wanted;

const rules: Record<RuleName, (host: string, path: string) => boolean> = {
  // The result page of a web payment.
  AliPay: (_, path) => `/${path}`.includes('/payresult'),
  // Match on host and path only: a foreign page could include these paths elsewhere in its own URL.
  oauth: (host, path) => onShop(host, path, 'oauth/authorize'),
  goldCardCashier: (host, path) => onShop(host, path, 'checkout'),
};

/** The rules that match a web page's URL. The app intercepts such URLs and opens its own screens. */
export function matchRules(url: string, useRules?: UseRules): RuleName[] {
  if (useRules === false) return [];
  const asked = [useRules ?? []].flat();
  const at = pageAddress(url);
  if (!at) return [];
  const names = asked.length && asked[0] !== '' ? asked : ruleNames;
  return names.filter(isRule).filter((name) => rules[name](at.host, at.path));
}

/** A URL's query parameters; undefined if the URL has a fragment. */
export function requestOf(url: string): Params | undefined {
  const { hash, params } = getUrlParams(url);
  return hash ? undefined : params;
}
