import { parseJson } from '../../base/query';

/** After this time without an answer, a read has failed. */
export const READ_TIMEOUT_MS = 20_000;

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

export interface ApiResponse<T = unknown> {
  status: number;
  statusCode: number;
  text: string;
  /** The response's payload, unwrapped from its `{success, data}` envelope if it has one. */
  body: T;
  headers: Record<string, string>;
  req: { url: string; method: Method };
  /** The user has signed in or out since the request was sent. */
  isOutdated: boolean;
  /** The key of the screen that was in front when the request was sent. */
  sentFrom?: string;
}

/** The error of every failed request. With no response, `status` and `response` are undefined. */
export class ApiError extends Error {
  readonly isAjax = true;
  readonly status: number | undefined;
  readonly response: ApiResponse | undefined;
  /** Shown to the shopper instead of the default error text. */
  notice?: string;
  /** The request changes something and got no response, so the server may have carried it out. */
  isLostWrite = false;

  constructor(message: string, response?: ApiResponse, options?: { cause?: unknown }) {
    super(message || (response ? `HTTP ${response.status}` : 'no answer'));
    this.name = 'ApiError';
    this.status = response?.status;
    this.response = response;
    Object.assign(this, options);
  }
}

/** A refusal, such as for a record that doesn't exist. A retry wouldn't help. */
export const isRefusal = (failure: unknown) =>
  failure instanceof ApiError && (failure.status === 400 || failure.status === 404);

/** The request needs a login, and the user isn't signed in. */
export const isSignedOut = (failure: unknown) => failure instanceof ApiError && failure.status === 401;

/** For an endpoint that serves guests too, and tells only in its response that the login has expired. */
export const signedOutError = (response: ApiResponse | undefined) =>
  new ApiError('signed out', { ...response, status: 401, statusCode: 401 } as ApiResponse);

const textIn = (value: unknown) => (typeof value === 'string' && value.trim() ? value : undefined);

/**
 * The words in the body of a refusal: its `error`, or else its `message`. The file service sends its whole answer
 * as the `error`: `{"message":"兑换码已过期","code":1}`.
 */
export function wordsOf(body: unknown): string | undefined {
  const { error, message } = (body ?? {}) as { error?: unknown; message?: unknown };
  const inner = typeof error === 'string' && /^\s*\{/.test(error) ? parseJson(error) : error;
  return (inner && typeof inner === 'object' ? wordsOf(inner) : textIn(inner)) ?? textIn(message);
}

/** What there is to say about a failed request, mostly in the server's words. Undefined if it said nothing. */
export const reasonOf = (failure: unknown) =>
  failure instanceof ApiError ? (failure.notice ?? wordsOf(failure.response?.body)) : undefined;
