import { isWeb } from '../../platform/flags';
import { stringify } from '../../base/query';
import { ApiError, type ApiResponse, type Method } from './answer';
import { fetchOrTakeEarly } from './early';
import { signer } from './signer';
import type { SigningConfig } from './signing';

export { ApiError, type ApiResponse } from './answer';

type Fields = object | string;

interface AgentConfig extends SigningConfig {
  domain: string;
  scheme?: 'http' | 'https';
  /** Sent with every request. */
  header?: Record<string, string>;
  /** Takes the failures of requests whose `then` has no handler for them. */
  onError?: (error: ApiError) => unknown;
  /** Changes a successful response, in place of taking its body out of the envelope. */
  deconstructData?: (response: ApiResponse) => void;
  send?: (url: string, init: RequestInit) => Promise<Response>;
}

export interface RequestObserver {
  requestStart?(request: ApiRequest<unknown>): void;
  /** Called once for each request, without a response when none came. */
  requestEnd?(response: ApiResponse | undefined, request: ApiRequest<unknown>): void;
}

export const READ_TIMEOUT_MS = 20_000;
const WRITE_TIMEOUT_MS = 60_000;

let config: AgentConfig = { domain: '' };
let visits = 0;
const observers = new Set<RequestObserver>();

const bodyTypes = { form: 'application/x-www-form-urlencoded', json: 'application/json' };

const parsed = (text: string, type: string): unknown =>
  text && /[/+]json\b/.test(type) ? JSON.parse(text) : null;

/** A gateway's or a Wi-Fi login's page. The type alone doesn't tell: servers send plain sentences as HTML, too. */
const isHtmlPage = (text: string, type: string) =>
  /^\s*</.test(text) || (type.includes('html') && /<\/\w/.test(text));

/** {success, data} gives its data; a plain list or text stays itself. */
const unwrapped = (body: unknown) =>
  typeof body === 'object' && body !== null && 'success' in body ? (body as { data?: unknown }).data : body;

/** A request in the making. It is sent, once, when somebody asks for its result. */
export class ApiRequest<T> implements PromiseLike<ApiResponse<T>> {
  readonly method: Method;
  url: string;
  readonly header: Record<string, string> = {};
  data: object | string | undefined;
  /** The address as it was given, and the first query added to it: these are signed. */
  readonly address: string;
  firstQuery = '';
  private timeoutMs: number | undefined;
  private takesFragments = false;
  private result: Promise<ApiResponse<T>> | undefined;

  constructor(method: Method, url: string) {
    this.method = method;
    this.url = this.address = url;
  }

  /** Adds to the address: a record, or a query text as it is. */
  query(fields: Fields): this {
    const text = typeof fields === 'string' ? fields : stringify(fields);
    this.firstQuery ||= text;
    if (text) this.url += (this.url.includes('?') ? '&' : '?') + text;
    return this;
  }

  /** The body: a record goes as JSON unless `type('form')` asks otherwise, a text as a form. */
  send(body?: Fields): this {
    this.data = body;
    return this;
  }

  set(name: string, value: string): this;
  set(headers: Record<string, string>): this;
  set(name: string | Record<string, string>, value = ''): this {
    Object.assign(this.header, typeof name === 'string' ? { [name.toLowerCase()]: value } : lowered(name));
    return this;
  }

  type(type: keyof typeof bodyTypes | (string & {})): this {
    return this.set('content-type', bodyTypes[type as keyof typeof bodyTypes] ?? type);
  }

  /** In place of the usual limit; 0 for none, as for a download. */
  timeout(ms: number): this {
    this.timeoutMs = ms;
    return this;
  }

  /** The answer is pieces of HTML; a whole page is still not the shop's. */
  fragments(): this {
    this.takesFragments = true;
    return this;
  }

  // oxlint-disable-next-line unicorn/no-thenable -- awaiting a request is what sends it
  then<A = ApiResponse<T>, B = never>(
    success?: ((response: ApiResponse<T>) => A | PromiseLike<A>) | null,
    failure?: ((error: ApiError) => B | PromiseLike<B>) | null,
  ): Promise<A | B> {
    this.result ??= this.run();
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

  /** An upload takes as long as its size and the line ask. */
  private usualTimeoutMs() {
    if (this.method === 'GET') return READ_TIMEOUT_MS;
    return this.data instanceof FormData || /^[^?]*\/upload\b/.test(this.url) ? 0 : WRITE_TIMEOUT_MS;
  }

  private async run(): Promise<ApiResponse<T>> {
    // The configuration of this moment, since the environment may have changed after the request was built.
    const { domain, scheme = 'http', header, deconstructData, send = fetchOrTakeEarly } = config;
    const visit = visits;
    // A browser knows its site; addresses of outside services are complete.
    if (!isWeb && !/^https?:/i.test(this.url)) {
      const origin = `${scheme}://${domain}`;
      this.url = origin + this.url;
      if (config.sign && signer) this.set(await signer.signatureHeaders(origin, this, config));
    }
    const body = this.encoded();
    Object.assign(this.header, lowered(header ?? {}));
    for (const observer of observers) observer.requestStart?.(this);

    const ended = (answer?: ApiResponse) => {
      for (const observer of observers) observer.requestEnd?.(answer, this);
    };
    const abort = new AbortController();
    const timeoutMs = this.timeoutMs ?? this.usualTimeoutMs();
    const timer = timeoutMs ? setTimeout(() => abort.abort(), timeoutMs) : undefined;
    let response: ApiResponse<T> | undefined;
    try {
      // Cookies travel by themselves: the browser's for its site, the device's own jar on a phone.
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
        isOutdated: visit !== visits,
      };
      response.body = parsed(text, headers['content-type'] ?? '') as T;
    } catch (cause) {
      // An answer that broke off, or an error page that isn't what it claims, still has its status.
      if (!response || response.status < 400) {
        ended();
        throw new ApiError(cause instanceof Error ? cause.message : String(cause), undefined, { cause });
      }
    } finally {
      clearTimeout(timer);
    }
    const isFragment = this.takesFragments && !/<(!doctype|html|body)\b/i.test(response.text);
    if (!isFragment && isHtmlPage(response.text, response.headers['content-type'] ?? '')) {
      // Neither its status nor its text is the shop's: a 404 doesn't mean "gone", nor a 200 "done".
      ended(response.status < 400 ? undefined : response);
      throw new ApiError('an HTML page in place of the answer');
    }
    ended(response);
    if (response.status >= 400) throw new ApiError(response.text, response);
    if (deconstructData) deconstructData(response);
    else response.body = unwrapped(response.body) as T;
    return response;
  }
}

const lowered = (headers: Record<string, string>) =>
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
  /** Replaces the whole configuration, except a token that `updateConfig` has given. */
  init(next: AgentConfig) {
    config = isWeb ? next : { 'Tavlin-Token': config['Tavlin-Token'], ...next };
    if (signer && config.sign) void signer.renewExpiredToken(config, { isStart: true });
    return agent;
  },
  /** Each given field replaces the present one whole, `header` too. */
  updateConfig(changes: Partial<AgentConfig>) {
    config = { ...config, ...changes };
  },
  /** Somebody has signed in or out: answers to what was asked before are outdated. */
  newVisit() {
    visits += 1;
    globalThis.earlyAnswers?.clear();
  },
  /** For what follows all requests, whatever the configuration becomes: the monitor, the error handler. */
  watch(observer: RequestObserver) {
    observers.add(observer);
    return () => void observers.delete(observer);
  },
};
