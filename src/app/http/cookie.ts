import { getApiOrigin } from '../../base/environment';
import { setPageCookie } from '../../platform/browser-page';
import { getCookies } from '../../platform/cookies';

/** Cookies of the API's origin. Only a browser's page writes any here; a phone's come with the answers. */
export const cookie = {
  setItem: setPageCookie,
  getItem: async (name: string) => (await getCookies(getApiOrigin()))[name],
};
