import { redirect, Refusal, Reply } from '../core/answer';
import { html } from '../core/html';
import { defineRoutes } from '../core/router';
import { travelCallback } from '../pages/routes';
import { consentsOf, issueCode } from './grants';

const applications = new Map([['travel', { name: 'Norvel旅游频道', redirectUri: travelCallback }]]);

/** The code endpoint is opened as a page, so its errors are HTML for the user to read. */
function refusalPage(status: number, reason: string) {
  const { type, body } = html('授权失败', `<h1>授权失败</h1><p>${reason}</p>`, true);
  return new Reply(type, body, status);
}

export const routes = defineRoutes({
  'GET /api/oauth2/check': (call) => consentsOf(call.needOwner()).has(call.query.appid ?? ''),
  'GET /api/user/common/oauth2/app/name': (call) => {
    const application = applications.get(call.query.appId ?? '');
    if (!application) throw new Refusal(404, '应用不存在');
    return { result: application.name };
  },

  'GET /api/oauth2/code': (call) => {
    const {
      user,
      query: { appid = '', redirect_uri, response_type, scope, state },
    } = call;
    if (!user) return refusalPage(401, '登录已失效，请返回后重新授权');
    const own = applications.get(appid)?.redirectUri(call);
    if (!own) return refusalPage(404, '应用不存在');
    // Any link can name an application, so the code is only sent to that application's registered callback.
    if (redirect_uri !== own) return refusalPage(400, '回调地址与应用不符');
    if (response_type !== 'code' || !scope) return refusalPage(400, '授权参数有误');
    // Requests from a partner on a subdomain carry the user's cookie, so the partner could authorise itself.
    if (call.req.headers['sec-fetch-site'] === 'same-site')
      return refusalPage(403, '请在书店的授权页面确认授权');
    consentsOf(`user:${user.id}`).add(appid);
    const query = new URLSearchParams({ code: issueCode(appid, user.id), ...(state && { state }) });
    return redirect(`${own}?${query}`);
  },
});
