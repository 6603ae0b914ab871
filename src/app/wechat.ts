import { leavePage, setPageCookie } from '../platform/browser-page';
import { page } from '../platform/page';

declare module './http/endpoints' {
  interface Endpoints {
    /** The browser itself goes there, and is sent on to WeChat. */
    'GET /api/authorize': { query: { social_provider_id: string; redirectPath: string } };
  }
}

/** Inside WeChat a visitor signs in through WeChat; the server brings them back to the given path. */
export function wechatAuthorize(path: string) {
  setPageCookie('wechat-mp-callback-uri', path);
  const back = encodeURIComponent(`${page.scheme}://${page.host}/auth/wechat-mp`);
  leavePage(`/api/authorize?social_provider_id=wechat-mp&redirectPath=${back}`);
}
