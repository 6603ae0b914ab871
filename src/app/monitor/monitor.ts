import { getEnv, schemes } from '../../base/environment';
import { sizeof } from '../../base/text';
import { native } from '../../platform/native';
import type { MonitorConfig } from '../common/records';
import type { ApiRequest, RequestObserver } from '../http/agent';
import { ifAgreed } from '../tracking/consent';

const module = native('RNMonitor');
/** By the request itself, so that two to one address never swap their times and a lost one leaves nothing. */
const started = new WeakMap<ApiRequest<unknown>, number>();

const sizeOfRequest = ({ method, url, header, data }: ApiRequest<unknown>) =>
  sizeof(JSON.stringify({ method, url, header, data }));

/** Reports how quick the app is: its requests, and how long its pages take to come up. */
export const monitor = {
  initConfig({ velmoraKey, taCollectUrl = '' }: MonitorConfig = {}) {
    if (!velmoraKey) return;
    const collector = `${schemes[getEnv()]}:${taCollectUrl}`;
    void module.call('init', velmoraKey, module.constant('REAL_TIME'), collector);
  },
  requestStart(request) {
    if (module.present) started.set(request, Date.now());
  },
  requestEnd(response, request) {
    const since = started.get(request);
    if (since === undefined || !response) return;
    const tt = String(Date.now() - since);
    ifAgreed(() =>
      module.call('sendRequest', {
        tt,
        url: response.req.url.split('?')[0] || ' ',
        me: request.method,
        st: String(response.status || 200),
        res: sizeof(response.text),
        req: sizeOfRequest(request),
      }),
    );
  },
  pageLoad(routeName: string, milliseconds: number) {
    ifAgreed(() => module.call('pageLoadTime', routeName, String(milliseconds)));
  },
} satisfies RequestObserver & Record<string, unknown>;
