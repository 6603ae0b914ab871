import { isWeb } from '../../platform/flags';
import { isNetworkConnected } from '../../platform/network';
import { stringify } from '../../base/query';
import { ApiError, READ_TIMEOUT_MS, wordsOf, type ApiResponse, type Method } from './answer';
import { fetchOrTakeEarly } from './early';
import { signer } from './signer';
import type { SigningConfig } from './signing';
import { isUnanswered } from './unanswered';

export { ApiError, type ApiResponse } from './answer';

type Fields = object | string;

interface AgentConfig extends SigningConfig {
  domain: string;
  scheme?: 'http' | 'https';
  /** Sent with every request. */
  header?: Record<string, string>;
  /** Handles the failures of requests whose `then` has no rejection handler. */
  onError?: (error: ApiError) => unknown;
  /** Transforms a successful response, instead of the default unwrapping of its envelope. */
  deconstructData?: (response: ApiResponse) => void;
  send?: (url: string, init: RequestInit) => Promise<Response>;
}

export interface RequestObserver {
  requestStart?(request: ApiRequest<unknown>): void;
  /** Called once for each request; `response` is undefined if there was none. */
  requestEnd?(response: ApiResponse | undefined, request: ApiRequest<unknown>): void;
}

const WRITE_TIMEOUT_MS = 60_000;
/** An upload gets this long, and its pictures the time that they take at the slowest usable speed. */
const UPLOAD_TIMEOUT_MS = 30_000;
const SLOWEST_BYTES_PER_MS = 10;
/** A form doesn't tell its size, so it gets the time for the largest picture. */
const FORM_BYTES = 5_000_000;

let config: AgentConfig = { domain: '' };
let visits = 0;
let confirmations = 0;
const observers = new Set<RequestObserver>();

const bodyTypes = { form: 'application/x-www-form-urlencoded', json: 'application/json' };

const parsed = (text: string, type: string): unknown =>
  text && /[/+]json\b/.test(type) ? JSON.parse(text) : null;

/**
 * Detects a gateway's or a Wi-Fi portal's page. The content type isn't enough: servers also send plain text
 * as HTML.
 */
const isHtmlPage = (text: string, type: string) =>
  /^\s*</.test(text) || (type.includes('html') && /<\/\w/.test(text));

/** Unwraps `{success, data}` to its data. Any other body is returned unchanged. */
const unwrapped = (body: unknown) =>
  typeof body === 'object' && body !== null && 'success' in body ? (body as { data?: unknown }).data : body;

const isDeclined = (body: unknown) => (body as { success?: unknown } | null)?.success === false;

/** A request builder. The request is sent once, when it is first awaited. */
export class ApiRequest<T> implements PromiseLike<ApiResponse<T>> {
  readonly method: Method;
  url: string;
  readonly header: Record<string, string> = {};
  data: object | string | undefined;
  /** The original URL and the first query added to it. These are what gets signed. */
  readonly address: string;
  firstQuery = '';
  private timeoutMs: number | undefined;
  private takesFragments = false;
  isWrite = false;
  /** The key of the screen in front, which the shell notes at the start. */
  sentFrom?: string;
  /** It asks for something to be done, so `success: false` refuses it even without a reason. */
  private asksForAct = false;
  private result: Promise<ApiResponse<T>> | undefined;

  constructor(method: Method, url: string) {
    this.method = method;
    this.url = this.address = url;
  }

  /** Appends to the URL's query: a record, or a raw query string. */
  query(fields: Fields): this {
    const text = typeof fields === 'string' ? fields : stringify(fields);
    this.firstQuery ||= text;
    if (text) this.url += (this.url.includes('?') ? '&' : '?') + text;
    return this;
  }

  /** Sets the body. A record is sent as JSON unless `type('form')` was called; a string is sent as a form. */
  send(body?: Fields): this {
    this.data = body;
    return this;
  }

  set(name: string, value: string): this;
  set(headers: Record<string, string>): this;
  set(name: string | Record<string, string>, value = ''): this {
    Object.assign(
      this.header,
      typeof name === 'string' ? { [name.toLowerCase()]: value } : withLowerCaseNames(name),
    );
    return this;
  }

  type(type: keyof typeof bodyTypes | (string & {})): this {
    return this.set('content-type', bodyTypes[type as keyof typeof bodyTypes] ?? type);
  }

  /** Overrides the default timeout; 0 for none, as for a download. */
  timeout(ms: number): this {
    this.timeoutMs = ms;
    return this;
  }

  /** Accepts HTML fragments as the response. A whole HTML page is still treated as a failure. */
  fragments(): this {
    this.takesFragments = true;
    return this;
  }

  /** The request asks for something to be done. Unless it is `repeatable`, it may not be repeated blindly. */
  asks({ repeatable = false, mayDecline = false } = {}): this {
    this.isWrite = !repeatable;
    this.asksForAct = !mayDecline;
    return this;
  }

  // oxlint-disable-next-line unicorn/no-thenable -- awaiting a request is what sends it
  then<A = ApiResponse<T>, B = never>(
    success?: ((response: ApiResponse<T>) => A | PromiseLike<A>) | null,
    failure?: ((error: ApiError) => B | PromiseLike<B>) | null,
  ): Promise<A | B> {
    this.result ??= this.isWrite ? this.runWrite() : this.run();
    return this.result.then(success, failure ?? (config.onError as typeof failure));
  }

  catch<B = never>(failure?: ((error: ApiError) => B | PromiseLike<B>) | null): Promise<ApiResponse<T> | B> {
    return this.then(null, failure);
  }

  private encoded(): string | FormData | undefined {
    const { data } = this;
    if (data === undefined || data instanceof FormData) return data;
    if (typeof data === 'string') {
      this.header['content-type'] ??= bodyTypes.form;
      return data;
    }
    this.header['content-type'] ??= bodyTypes.json;
    return this.header['content-type'] === bodyTypes.form ? stringify(data) : JSON.stringify(data);
  }

  private usualTimeoutMs(body: string | FormData = '') {
    if (this.method === 'GET') return READ_TIMEOUT_MS;
    const isForm = body instanceof FormData;
    if (!isForm && !/^[^?]*\/upload\b/.test(this.url)) return WRITE_TIMEOUT_MS;
    return UPLOAD_TIMEOUT_MS + (isForm ? FORM_BYTES : body.length) / SLOWEST_BYTES_PER_MS;
  }

  private runWrite() {
    const isOffline = !isNetworkConnected();
    return this.run().catch((failure: ApiError) => {
      // Without a network, the request never left the device.
      if (!isOffline && isUnanswered(failure)) {
        failure.isLostWrite = true;
        failure.notice = '未收到结果，操作可能已经成功，请确认后再试';
      }
      // The login has been renewed since, so nobody is asked for it.
      if (failure.status === 401 && failure.response!.isOutdated) failure.notice = '操作失败，请重试';
      throw failure;
    });
  }

  private async run(): Promise<ApiResponse<T>> {
    // Read the configuration now: the environment may have changed since the request was built.
    const { domain, scheme = 'http', header, deconstructData, send = fetchOrTakeEarly } = config;
    const visit = visits;
    const confirmation = confirmations;
    // Browsers resolve relative URLs themselves, and URLs of outside services are already absolute.
    if (!isWeb && !/^https?:/i.test(this.url)) {
      const origin = `${scheme}://${domain}`;
      this.url = origin + this.url;
      if (config.sign && signer) this.set(await signer.signatureHeaders(origin, this, config));
    }
    const body = this.encoded();
    Object.assign(this.header, withLowerCaseNames(header ?? {}));
    for (const observer of observers) observer.requestStart?.(this);

    const ended = (answer?: ApiResponse) => {
      for (const observer of observers) observer.requestEnd?.(answer, this);
    };
    const abort = new AbortController();
    const timeoutMs = this.timeoutMs ?? this.usualTimeoutMs(body);
    const timer = timeoutMs ? setTimeout(() => abort.abort(), timeoutMs) : undefined;
    let response: ApiResponse<T> | undefined;
    try {
      // Cookies are sent automatically, by the browser or by the phone's cookie jar.
      const answer = await send(this.url, {
        method: this.method,
        headers: this.header,
        body,
        signal: abort.signal,
      });
      const text = await answer.text();
      const headers = Object.fromEntries(answer.headers.entries());
      response = {
        status: answer.status,
        statusCode: answer.status,
        text,
        body: undefined as T,
        headers,
        req: { url: this.url, method: this.method },
        isOutdated: visit !== visits || (answer.status === 401 && confirmation !== confirmations),
        sentFrom: this.sentFrom,
      };
      response.body = parsed(text, headers['content-type'] ?? '') as T;
    } catch (cause) {
      // An error response keeps its status even if its body is truncated or can't be parsed.
      if (!response || response.status < 400) {
        ended();
        throw new ApiError(cause instanceof Error ? cause.message : String(cause), undefined, { cause });
      }
    } finally {
      clearTimeout(timer);
    }
    const isFragment = this.takesFragments && !/<(!doctype|html|body)\b/i.test(response.text);
    if (!isFragment && isHtmlPage(response.text, response.headers['content-type'] ?? '')) {
      // The page isn't from the shop, so its status means nothing: a 404 isn't "gone", and a 200 isn't
      // "done".
      ended(response.status < 400 ? undefined : response);
      throw new ApiError('an HTML page in place of the answer');
    }
    ended(response);
    const isRefused = isDeclined(response.body) && (this.asksForAct || !!wordsOf(response.body));
    if (response.status >= 400 || isRefused) throw new ApiError(response.text, response);
    if (deconstructData) deconstructData(response);
    else response.body = unwrapped(response.body) as T;
    return response;
  }
}

const withLowerCaseNames = (headers: Record<string, string>) =>
  Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]));

const request =
  (method: Method) =>
  <T = unknown>(address: string) =>
    new ApiRequest<T>(method, address);

/** The one HTTP client of the app. Services reach it through `api`, which knows the endpoints. */
export const agent = {
  get: request('GET'),
  post: request('POST'),
  put: request('PUT'),
  delete: request('DELETE'),
  /** Replaces the whole configuration, except a token set by `updateConfig`. */
  init(next: AgentConfig) {
    config = isWeb ? next : { 'Tavlin-Token': config['Tavlin-Token'], ...next };
    if (signer && config.sign) void signer.renewExpiredToken(config, { isStart: true });
    return agent;
  },
  /** Each given field replaces the current one entirely, including `header`. */
  updateConfig(changes: Partial<AgentConfig>) {
    config = { ...config, ...changes };
  },
  /** Call on login or logout: marks the responses to earlier requests as outdated. */
  newVisit() {
    visits += 1;
    globalThis.earlyAnswers?.clear();
  },
  /** Returns a function that tells whether a login has begun or ended since. */
  watchVisit() {
    const visit = visits;
    return () => visit !== visits;
  },
  /** Call when the server has confirmed the login: a 401 to an earlier request is from before another tab's login. */
  loginConfirmed() {
    confirmations += 1;
  },
  /** Observes all requests, across configuration changes. Used by the monitor and the error handler. */
  watch(observer: RequestObserver) {
    observers.add(observer);
    return () => void observers.delete(observer);
  },
};
