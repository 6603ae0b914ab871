import type { Call } from './call';

/** `FRAME`: a page asked for by a frame, where the same address opened in a tab is the mobile site's. */
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'FRAME';
type RouteKey = `${Method} /${string}`;

type ParamsIn<Path extends string> = Path extends `${infer Head}/${infer Tail}`
  ? ParamsIn<Head> | ParamsIn<Tail>
  : Path extends `:${infer Name}`
    ? Name
    : never;

type Handler<Key extends string> = (call: Call<ParamsIn<Key>>) => unknown;
export type Routes = Record<string, (call: Call<never>) => unknown>;

/**
 * A family's table of endpoints. What a handler returns is the answer's `data`; `:name` stands for
 * one piece of the path and is typed in `call.params`.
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

export function createRouter(tables: Routes[]) {
  const routes: Route[] = [];
  const shapes = new Map<string, string>();
  for (const [key, handler] of tables.flatMap((table) => Object.entries(table))) {
    const [method = '', path = ''] = key.split(' ');
    const shape = key.replace(/:[^/]+/g, ':');
    if (shapes.has(shape))
      throw new Error(`Two endpoints answer the same call: ${shapes.get(shape)}, ${key}`);
    shapes.set(shape, key);
    routes.push({ key, method, pieces: path.split('/').slice(1), handler: handler as Route['handler'] });
  }
  // A written-out piece wins over a parameter in the same place: /item/comment before /item/:id.
  const order = (route: Route) => route.pieces.map((piece) => (piece.startsWith(':') ? 1 : 0)).join('');
  routes.sort((a, b) => (order(a) < order(b) ? -1 : 1));

  return (method: string, path: string): Match | undefined => {
    const wanted = method === 'HEAD' ? 'GET' : method;
    const pieces = path
      .replace(/(.)\/$/, '$1')
      .split('/')
      .slice(1);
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
