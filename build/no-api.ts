import type { IncomingMessage, ServerResponse } from 'node:http';

/** Stands in for the back end until there is one. */
export function api(request: IncomingMessage, response: ServerResponse): boolean {
  if (!request.url?.startsWith('/api')) return false;
  response.writeHead(404, { 'content-type': 'application/json' }).end('{"error":"没有这个接口"}');
  return true;
}
