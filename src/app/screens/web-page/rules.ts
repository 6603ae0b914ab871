import { getUrlParams } from '../../../base/address';
import { getApiDomain } from '../../../base/environment';
import { pageAddress } from './address';
import type { Params } from '../../navigation/types';

const ruleNames = ['AliPay', 'oauth', 'goldCardCashier'] as const;
export type RuleName = (typeof ruleNames)[number];
const isRule = (name: string): name is RuleName => (ruleNames as readonly string[]).includes(name);
/** `false`: the page keeps all of its addresses. A name or a list: those rules alone. */
export type UseRules = false | string | readonly string[];

const onShop = (host: string, path: string, wanted: string) =>
  host === getApiDomain() && path.replace(/\/+$/, '') === wanted;

const rules: Record<RuleName, (host: string, path: string) => boolean> = {
  // The result page of a web payment.
  AliPay: (_, path) => `/${path}`.includes('/payresult'),
  // A foreign page could name these addresses in its own, so that host and path decide and no text elsewhere.
  oauth: (host, path) => onShop(host, path, 'oauth/authorize'),
  goldCardCashier: (host, path) => onShop(host, path, 'checkout'),
};

/** Which addresses of a web page the app answers with screens of its own. */
export function matchRules(url: string, useRules?: UseRules): RuleName[] {
  if (useRules === false) return [];
  const asked = [useRules ?? []].flat();
  const at = pageAddress(url);
  if (!at) return [];
  const names = asked.length && asked[0] !== '' ? asked : ruleNames;
  return names.filter(isRule).filter((name) => rules[name](at.host, at.path));
}

/** What an address asks its screen for; an address with a fragment asks for nothing. */
export function requestOf(url: string): Params | undefined {
  const { hash, params } = getUrlParams(url);
  return hash ? undefined : params;
}
