import { leavePage, setPageCookie } from '../platform/browser-page';
import { page } from '../platform/page';

declare module './http/endpoints' {
  interface Endpoints {
    /** Opened as a page; redirects to WeChat. */
    'GET /api/authorize': { query: { social_provider_id: string; redirectPath: string } };
  }
}

/** Inside WeChat, the user signs in through WeChat; the server then redirects to the given path. */
export function wechatAuthorize(path: string) {
  setPageCookie('wechat-mp-callback-uri', path);
  const back = encodeURIComponent(`${page.scheme}://${page.host}/auth/wechat-mp`);
  leavePage(`/api/authorize?social_provider_id=wechat-mp&redirectPath=${back}`);
}
