export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

export interface ApiResponse<T = unknown> {
  status: number;
  statusCode: number;
  text: string;
  /** The answer's payload, out of its {success, data} envelope where it came in one. */
  body: T;
  headers: Record<string, string>;
  req: { url: string; method: Method };
  /** Somebody has signed in or out since the request was sent. */
  isOutdated: boolean;
}

/** The one way in which a request fails. Without an answer there is neither `status` nor `response`. */
export class ApiError extends Error {
  readonly isAjax = true;
  readonly status: number | undefined;
  readonly response: ApiResponse | undefined;
  /** What the shopper is told in place of the usual text. */
  notice?: string;

  constructor(message: string, response?: ApiResponse, options?: { cause?: unknown }) {
    super(message || (response ? `HTTP ${response.status}` : 'no answer'));
    this.name = 'ApiError';
    this.status = response?.status;
    this.response = response;
    Object.assign(this, options);
  }
}

/** A refusal, as of a record that doesn't exist: no retry would change it. */
export const isRefusal = (failure: unknown) =>
  failure instanceof ApiError && (failure.status === 400 || failure.status === 404);

/** The call needs a login, and there is none. */
export const isSignedOut = (failure: unknown) => failure instanceof ApiError && failure.status === 401;

/** The server's own words for a refusal. */
export const reasonOf = (failure: unknown) =>
  failure instanceof ApiError ? (failure.response?.body as { error?: string } | null)?.error : undefined;
