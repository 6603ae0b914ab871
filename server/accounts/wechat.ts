import { randomUUID } from 'node:crypto';
import { redirect, Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { cookiesIn } from '../core/cookies';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { signInAs } from './login';
import { newPerson, people } from './people';

const RETURN_PATH = '/auth/wechat-mp';
/** The WeChat account that every visitor of the stand-in has. */
const IDENTITY = 'stand-in-wechat';

/** The authorisation code that WeChat issued to this browser. Valid once, and only in this browser. */
const grant = owned('wechat grant', (): { code?: string } => ({}));

/** The page to return to after the login. Only paths of this site are accepted, to prevent an open redirect. */
function formerPage({ req }: Call<never>) {
  const site = 'http://site.invalid';
  const path = new URLSearchParams(`path=${cookiesIn(req)['wechat-mp-callback-uri'] ?? ''}`).get('path')!;
  const url = URL.canParse(path, site) ? new URL(path, site) : undefined;
  return url?.origin === site ? url.pathname.replace(/^\/+/, '/') + url.search : '/';
}

export const wechatRoutes = defineRoutes({
  // The real flow shows WeChat's consent page here; the stand-in redirects straight back.
  'GET /api/authorize': ({ query: { social_provider_id, redirectPath = '' }, req, guest }) => {
    const back = URL.canParse(redirectPath) ? new URL(redirectPath) : undefined;
    if (
      social_provider_id !== 'wechat-mp' ||
      back?.pathname !== RETURN_PATH ||
      back.host !== req.headers.host
    )
      throw new Refusal(400, '授权地址有误');
    const code = randomUUID();
    grant(guest).code = code;
    return redirect(`${RETURN_PATH}?code=${code}`);
  },
  'GET /auth/wechat-mp': (call) => {
    const given = grant(call.guest);
    if (!given.code || given.code !== call.query.code) throw new Refusal(400, '第三方授权失败，请重试');
    delete given.code;
    const person = people().find(({ social }) => social.wechat === IDENTITY);
    signInAs(call, person ?? newPerson({ social: { wechat: IDENTITY } }));
    return redirect(formerPage(call));
  },
});
