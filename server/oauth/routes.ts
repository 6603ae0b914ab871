import { needPerson } from '../accounts/people';
import { Refusal, Reply } from '../core/answer';
import { defineRoutes } from '../core/router';
import { travelCallback } from '../pages/routes';
import { consentsOf, issueCode } from './grants';

const applications = new Map([['travel', { name: 'Norvel旅游频道', redirectUri: travelCallback }]]);

function needApplication(appId = '') {
  const application = applications.get(appId);
  if (!application) throw new Refusal(404, '应用不存在');
  return application;
}

export const routes = defineRoutes({
  'GET /api/oauth2/check': (call) => consentsOf(`user:${needPerson(call).id}`).has(call.query.appid ?? ''),
  'GET /api/user/common/oauth2/app/name': (call) => ({ result: needApplication(call.query.appId).name }),

  'GET /api/oauth2/code': (call) => {
    const { id } = needPerson(call);
    const { appid = '', redirect_uri, response_type, scope, state } = call.query;
    const own = needApplication(appid).redirectUri(call);
    // Any link can name an application; its code must reach nobody else.
    if (redirect_uri !== own) throw new Refusal(400, '回调地址与应用不符');
    if (response_type !== 'code' || !scope) throw new Refusal(400, '授权参数有误');
    consentsOf(`user:${id}`).add(appid);
    const query = new URLSearchParams({ code: issueCode(appid, id), ...(state && { state }) });
    return new Reply('text/plain', '', 302, { location: `${own}?${query}` });
  },
});
