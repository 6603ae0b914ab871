/*
 * Passes measurements and events from the app to the native monitor module. As a request observer
 * it notes the start time of each request in `started`, and at the end turns it into a timing for
 * `sendRequest`. The reporting methods drop empty input and go through `report`, which waits for
 * consent; `init` calls the module itself. Results of native calls are not awaited.
 */
import { getEnv, schemes } from '../../base/environment';
import { formatDate } from '../../base/time';
import { sizeof } from '../../base/text';
import type { MonitorEvent, RequestTiming } from '../../platform/contracts';
import { isIOS } from '../../platform/flags';
import { native } from '../../platform/native';
import type { MonitorConfig } from '../common/records';
import type { ApiRequest, RequestObserver } from '../http/agent';
import { ifAgreed } from '../tracking/consent';

const module = native('RNMonitor');
/**
 * Keyed by request, so that two requests to one URL don't swap their times and an abandoned one doesn't leak.
 */
const started = new WeakMap<ApiRequest<unknown>, number>();

/**
 * `JSON.stringify` leaves out undefined members, so a request without data is measured by its
 * other fields alone.
 */
const sizeOfRequest = ({ method, url, header, data }: ApiRequest<unknown>) =>
  sizeof(JSON.stringify({ method, url, header, data }));

/** Sends nothing before the user has agreed to the privacy policy. */
const report: typeof module.call = async (operation, ...input) =>
  void ifAgreed(() => module.call(operation, ...input));

/** When the monitor uploads: on any network, or on Wi-Fi only. */
export const MonitorType = {
  // A getter, so the constant is read from the native module at each use and not when this file is
  // loaded.
  get REAL_TIME() {
    return module.constant('REAL_TIME');
  },
  get REAL_TIME_WIFI() {
    return module.constant('REAL_TIME_WIFI');
  },
};

/** Monitors the app on a phone: requests, page load times, events and errors. */
export const Monitor = {
  init(key: string, mode: string | number | undefined, collector = '') {
    void module.call('init', key, mode, collector);
  },
  // Does nothing without a key, so an empty or absent configuration leaves the monitor
  // uninitialised.
  initConfig({ velmoraKey, taCollectUrl = '' }: MonitorConfig = {}) {
    if (velmoraKey) Monitor.init(velmoraKey, MonitorType.REAL_TIME, `${schemes[getEnv()]}:${taCollectUrl}`);
  },
  requestStart(request) {
    if (module.present) started.set(request, Date.now());
  },
  requestEnd(response, request) {
    const since = started.get(request);
    // There is no start time if the module was absent when the request began, and no response if
    // it ended without one. Neither is reported.
    if (since === undefined || !response) return;
    // The query is cut off, so '/api/item?id=1' is reported as '/api/item', and an empty address
    // becomes a space. A missing or zero status counts as 200.
    Monitor.sendRequest({
      tt: String(Date.now() - since),
      url: response.req.url.split('?')[0] || ' ',
      me: request.method,
      st: String(response.status || 200),
      res: sizeof(response.text),
      req: sizeOfRequest(request),
    });
  },
  sendRequest(timing?: RequestTiming) {
    if (timing) void report('sendRequest', timing);
  },
  pageLoad(routeName: string, milliseconds: number) {
    if (routeName) void report('pageLoadTime', routeName, String(milliseconds));
  },
  onPageStart(page: string, extra?: object) {
    if (page) void report('onPageStart', page, extra);
  },
  // Uses no `this`, so it can be passed on as a bare callback, for example to `forEach`.
  onPageEnd(page: string) {
    if (page) void report('onPageEnd', page);
  },
  onEvent(event?: object) {
    if (event) void report('event', event);
  },
  onError(error?: object) {
    if (error) void report('onError', error);
  },
  onSignIn: (user: string) => void report('onSignIn', user),
  setErrorLog(log: unknown) {
    if (isIOS) void report('setErrorLog', log);
  },
  // Throws to the caller at once, whether or not the user has agreed, if the event or its id is
  // missing. Only the five fields named here are sent; others are left out.
  onCusEvent(event?: MonitorEvent) {
    if (!event) throw new Error('event info should not be null');
    const { eventId, eventName, eventPageName, extra, createTime } = event;
    if (!eventId) throw new Error('eventId should not be null');
    void report('onCusEvent', {
      eventId,
      eventName,
      eventPageName,
      extra,
      createTime: createTime ?? Monitor.getNowFormatDate(),
    });
  },
  /** In the collector's format: "2021/03/05 9:5:7". */
  getNowFormatDate() {
    // Date and time come from one reading of the clock, so they can't fall on different sides of
    // midnight.
    const now = new Date();
    return `${formatDate(now.getTime(), 'Y/M/D')} ${now.getHours()}:${now.getMinutes()}:${now.getSeconds()}`;
  },
} satisfies RequestObserver & Record<string, unknown>;
