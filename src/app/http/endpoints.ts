import { agent, type ApiRequest } from './agent';
import { ApiError, type ApiResponse, type Method } from './answer';

/**
 * Every call of the back end. Each feature adds its own by declaration merging, and both its services and the
 * stand-in's handlers are checked against them:
 *
 *   'POST /api/orders/:id/cancel': { query: {...}; body: {...}; answer: Order };
 *
 * `query` goes into the address, `body` as JSON (a `FormData` as it is), `form` form-encoded. `answer` is the
 * payload, whether or not it comes in an envelope; it is left out where the app doesn't read it.
 *
 * Everything but a GET asks for something to be done. An exception declares `reads: true` or, for a GET, `writes: true`,
 * and its calls repeat the word. If the response to such a request is lost, the shopper reads that it may have succeeded,
 * and what the screens show is loaded again, unless it may just be sent again (`repeatable: true`: a login, a code, a
 * report).
 *
 * Answered with `success: false`, such a request is refused. Where that means no more than "nothing done", which the caller
 * tells the shopper itself, it has `mayDecline: true` and resolves with null, unless the server gives a reason. For a read,
 * `success: false` is a failure only with a reason.
 */
export interface Endpoints {}

/** The back end takes an id as a number or a text, and sends either. */
export type Id = number | string;

export type Endpoint = keyof Endpoints;

export type AnswerOf<Call extends Endpoint> = Endpoints[Call] extends { answer: infer Answer }
  ? Answer
  : unknown;

/** What a call sends as its `query`, `body` or `form`. */
export type InputOf<Call extends Endpoint, Kind extends 'query' | 'body' | 'form'> = NonNullable<
  Endpoints[Call][Kind & keyof Endpoints[Call]]
>;

/** The names of a path's `:name` parameters. */
export type ParamsIn<Path extends string> = Path extends `${infer Head}/${infer Tail}`
  ? ParamsIn<Head> | ParamsIn<Tail>
  : Path extends `:${infer Name}`
    ? Name
    : never;

interface Options {
  headers?: Record<string, string>;
  /** Overrides the agent's default timeout; 0 for none. */
  timeoutMs?: number;
  /**
   * The list whose null rows must be kept, if it isn't named `data`; 'answer' if the response itself is that
   * list. Its type must allow null rows.
   */
  keepNullRowsIn?: string;
  repeatable?: true;
  reads?: true;
  writes?: true;
  mayDecline?: true;
}

type Input<Call extends Endpoint> = Omit<Endpoints[Call], 'answer'> &
  Options &
  ([ParamsIn<Call>] extends [never] ? unknown : { params: Record<ParamsIn<Call>, string | number> });

type Arguments<Call extends Endpoint> = {} extends Input<Call> ? [input?: Input<Call>] : [input: Input<Call>];

interface AnyInput extends Options {
  params?: Record<string, string | number>;
  query?: object;
  body?: object;
  form?: object;
}

/**
 * An id may come from a link. "." and ".." would traverse the path even when encoded once, so encode them
 * twice.
 */
const segmentOf = (id: string | number) => encodeURIComponent(id).replace(/^\.(?=\.?$)/, '%252E');

/**
 * For callers that need more than the payload, such as the response's `text` or `headers`. Null rows are
 * kept.
 */
export function apiRequest<Call extends Endpoint>(call: Call, ...[input]: Arguments<Call>) {
  const { params = {}, query = {}, body, form, headers = {}, timeoutMs, ...rest } = (input ?? {}) as AnyInput;
  const [method, path] = call.split(' ') as [Method, string];
  const address = path.replace(/:(\w+)/g, (_, name: string) => segmentOf(params[name]!));
  const request = agent[method.toLowerCase() as Lowercase<Method>](address).query(query).set(headers);
  if (form) request.type('form');
  if (timeoutMs !== undefined) request.timeout(timeoutMs);
  if (method === 'GET' ? rest.writes : !rest.reads) request.asks(rest);
  return request.send(form ?? body) as ApiRequest<AnswerOf<Call>>;
}

function withoutNullRows(value: unknown, name: string, keptIn: string): unknown {
  if (Array.isArray(value))
    return value
      .filter((row) => row !== null || name === keptIn)
      .map((row) => withoutNullRows(row, '', keptIn));
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, field]) => [key, withoutNullRows(field, key, keptIn)]),
  );
}

/**
 * Calls an endpoint and resolves with its payload: `api('GET /api/orders/:id', { params: { id } })`.
 * Null rows are dropped from every list at any depth, except from a list named `data`: that is a page's rows
 * (`PageAnswer`), which the paging counts to find the next page.
 */
export function api<Call extends Endpoint>(call: Call, ...input: Arguments<Call>): Promise<AnswerOf<Call>> {
  const { keepNullRowsIn = 'data' } = (input[0] ?? {}) as AnyInput;
  return apiRequest(call, ...input).then((response) => {
    const answer = withoutNullRows(response.body, 'answer', keepNullRowsIn) as typeof response.body;
    if (typeof answer === 'object' && answer) responses.set(answer, response);
    return answer;
  });
}

const responses = new WeakMap<object, ApiResponse>();
/** The response that a payload came with. */
export const responseOf = (answer: object) => responses.get(answer);

/** For a record that a screen requires: an empty response becomes a failure, so the screen offers a retry. */
export function required<Answer>(answer: Answer): NonNullable<Answer> {
  if (!answer) throw new ApiError('an empty answer');
  return answer;
}
