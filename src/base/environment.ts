import { CurrentEnv } from '../platform/environment-switch';
import { isWeb } from '../platform/flags';
import { page } from '../platform/page';
import { environmentIds, settings, type EnvId } from './settings';

export type { EnvId } from './settings';

/** In a local run, every environment uses the server that served the page. */
const local = settings.environment === 'local';
type Hosts = Partial<Record<EnvId, string>>;
const forAll = <T>(value: (id: EnvId) => T) =>
  Object.fromEntries(environmentIds.map((id) => [id, value(id)])) as Record<EnvId, T>;
const hostOf = (hosts: Hosts, id: EnvId) => (local && page.host) || hosts[id] || hosts.production || '';

/** The API host of each environment. */
export const networkDomain = forAll((id) => hostOf(settings.apiHosts, id));
export const schemes = forAll((id) => {
  if (local) return page.scheme || 'http';
  return id === 'local' ? 'http' : 'https';
});
/** For absolute URLs that don't depend on the environment. */
export const scheme = schemes.production;

const withoutPort = (host: string) => host.replace(/:\d+$/, '');
/** The brand's own hosts in all environments. A link to one of them, or to a subdomain, is inner. */
export const cookieDomain = [
  ...new Set([
    ...settings.innerHosts,
    ...Object.values(networkDomain).map(withoutPort),
    ...Object.values(settings.mallHosts).map(withoutPort),
    ...Object.values(settings.ebookHosts).map(withoutPort),
  ]),
];

const first: EnvId = isWeb ? settings.environment : ((CurrentEnv as EnvId | undefined) ?? 'production');
let env: EnvId | undefined;
/** The environment chosen in the native switch, else the one this process started with. */
export const getEnv = (): EnvId => env ?? first;
export const setEnv = (id: EnvId) => {
  env = id;
};

export const getApiDomain = () => networkDomain[getEnv()];
/** The API origin of the current environment, without a trailing slash. */
export const getApiOrigin = () => `${schemes[getEnv()]}://${getApiDomain()}`;

export const getEbookHost = () => hostOf(settings.ebookHosts, getEnv());
/** The ebook site's origin. Its test environments have no HTTPS. */
export const getEbookUrl = () =>
  `${['dev', 'test', 'prepub'].includes(getEnv()) ? 'http' : scheme}://${getEbookHost()}`;
export const getMallAppDomain = () => hostOf(settings.mallHosts, getEnv());
