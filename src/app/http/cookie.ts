import { networkDomain, schemes, type EnvId } from '../../base/environment';
import { CurrentEnv } from '../../platform/environment-switch';
import { native } from '../../platform/native';

const ignore = (..._input: unknown[]) => {};

/** Reads the device's cookies for the back end that the app started with. To write, use `setCookie`. */
export const cookie = {
  async getItem(name: string): Promise<string | undefined> {
    const id = (CurrentEnv as EnvId | undefined) ?? 'production';
    const domain = networkDomain[id];
    const origin = /^https?:/.test(domain) ? domain : `${schemes[id]}://${domain}`;
    return (await native('CookieStore').call('get', origin))?.[name];
  },
  setItem: ignore,
  removeItem: ignore,
  hasItem: ignore,
  keys: ignore,
};
