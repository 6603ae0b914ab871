import type { AnswerOf, Endpoint, InputOf, ParamsIn } from '../../src/app/http/endpoints';
import type { Reply } from './answer';
import type { Call } from './call';

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';
type RouteKey = `${Method} /${string}`;

type FieldsOf<Input> = Input extends unknown ? keyof Input & string : never;

/** A form's fields all arrive as text. */
type BodyOf<Key extends Endpoint> = [InputOf<Key, 'body'>] extends [never]
  ? Record<FieldsOf<InputOf<Key, 'form'>>, string>
  : InputOf<Key, 'body'>;

/** The `Call` of a declared endpoint, with typed path parameters, query names and body fields. */
export type CallOf<Key extends Endpoint> = Call<ParamsIn<Key>, FieldsOf<InputOf<Key, 'query'>>, BodyOf<Key>>;

/** `undefined` is sent as null. */
type Result<Answer> = Answer | Reply<Answer> | (null extends Answer ? undefined : never);
type FreeHandler<Key extends string> = (call: Call<ParamsIn<Key>>) => unknown;

type Handler<Key extends string> = Key extends Endpoint
  ? (call: CallOf<Key>) => Result<AnswerOf<Key>> | Promise<Result<AnswerOf<Key>>>
  : Key extends `${Method} /api/_stand-in/${string}`
    ? FreeHandler<Key>
    : Key extends `${Method} /api/${string}`
      ? 'This call is not declared in Endpoints'
      : FreeHandler<Key>;

export type Routes = Record<string, (call: Call<never>) => unknown>;

/**
 * Defines a family's endpoints. A handler's return value is the response's `data`. `:name` matches one path
 * segment and is typed in `call.params`. Routes under `/api/` are checked against `Endpoints`; pages,
 * pictures and the switches under `/api/_stand-in/` need no declaration.
 */
export const defineRoutes = <Key extends RouteKey>(table: { [K in Key]: Handler<K> }): Routes =>
  table as unknown as Routes;

interface Route {
  key: string;
  method: string;
  pieces: string[];
  handler: (call: Call) => unknown;
}

export interface Match {
  handler: Route['handler'];
  params: Record<string, string>;
}

/** A trailing slash is ignored. */
const piecesOf = (path: string) =>
  path
    .replace(/(.)\/$/, '$1')
    .split('/')
    .slice(1);

export function createRouter(tables: Routes[]) {
  const routes: Route[] = [];
  const shapes = new Map<string, string>();
  for (const [key, handler] of tables.flatMap((table) => Object.entries(table))) {
    const [method = '', path = ''] = key.split(' ');
    const shape = key.replace(/:[^/]+/g, ':');
    if (shapes.has(shape))
      throw new Error(`Two endpoints answer the same call: ${shapes.get(shape)}, ${key}`);
    shapes.set(shape, key);
    routes.push({ key, method, pieces: piecesOf(path), handler: handler as Route['handler'] });
  }
  // A literal segment wins over a parameter in the same position: /item/comment before /item/:id.
  const order = (route: Route) => route.pieces.map((piece) => (piece.startsWith(':') ? 1 : 0)).join('');
  routes.sort((a, b) => (order(a) < order(b) ? -1 : 1));

  return (method: string, path: string): Match | undefined => {
    const wanted = method === 'HEAD' ? 'GET' : method;
    const pieces = piecesOf(path);
    for (const route of routes) {
      if (route.method !== wanted || route.pieces.length !== pieces.length) continue;
      const params: Record<string, string> = {};
      const fits = route.pieces.every((piece, i) => {
        if (!piece.startsWith(':')) return piece === pieces[i];
        params[piece.slice(1)] = pieces[i]!;
        return pieces[i] !== '';
      });
      if (fits) return { handler: route.handler, params };
    }
    return undefined;
  };
}
