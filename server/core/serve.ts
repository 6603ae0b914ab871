/*
 * Matches each Node request to a family's handler and sends the reply. The request becomes a Call,
 * which gets its body, may meet a planned fault, passes the onCall hooks and then reaches the
 * handler. What is thrown on that path is turned into a reply by refuse, so success and failure
 * end in the same send.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { bare, envelope, Refusal, Reply, send, text } from './answer';
import { readBody } from './body';
import { Call, type Hooks } from './call';
import { visitorOf } from './cookies';
import { createRouter, type Match, type Routes } from './router';
import { state } from './state';
import { injectTrouble } from './trouble';

export interface Family extends Hooks {
  routes: Routes;
}

const MAX_FAULTS = 100;

/** Requests to missing endpoints, and handlers that crashed. Any entry fails a journey. */
export const faults = () => state('faults', (): string[] => []);

function recordFault(fault: string) {
  if (faults().length < MAX_FAULTS) faults().push(fault);
}

const refuse = (error: unknown, path: string): Reply => {
  if (!(error instanceof Refusal)) {
    console.error(`${path}:`, error);
    recordFault(`the stand-in crashed at ${path}: ${String(error)}`);
  }
  const { status, message } =
    error instanceof Refusal ? error : new Refusal(500, '服务器开小差了，请稍后重试');
  // A 413 is sent as plain text, because the upload controls compare the whole body with the message.
  return status === 413 ? text(message, status) : bare({ error: message }, status);
};

/** Creates the request handler for all families. The handler returns true if it has sent a response. */
export function serve(families: Family[]) {
  const find = createRouter(families.map(({ routes }) => routes));

  const answer = async (call: Call, match: Match | undefined): Promise<Reply> => {
    const { req, path } = call;
    // Recorded before faults are injected, so a missing endpoint is noted even when a planned
    // fault replaces the 404.
    if (!match && path.startsWith('/api/')) recordFault(`the stand-in lacks ${req.method} ${path}`);
    call.take(await readBody(req, path));
    // The switches are exempt, so calling one neither meets a planned fault nor uses it up.
    const planned = path.startsWith('/api/_stand-in/') ? undefined : await injectTrouble(call);
    if (planned) return planned;
    if (!match) throw new Refusal(404, `没有这个接口：${req.method} ${path}`);
    for (const { onCall } of families) onCall?.();
    const result = await match.handler(call);
    return result instanceof Reply ? result : envelope(result);
  };

  return (req: IncomingMessage, res: ServerResponse): boolean => {
    let url: URL;
    const params: Record<string, string> = {};
    let match: Match | undefined;
    try {
      url = new URL(req.url ?? '/', 'http://shop');
      // The path is matched while still encoded and decoded afterwards, so a %2F inside a
      // parameter does not add a segment.
      match = find(req.method ?? 'GET', url.pathname);
      for (const [name, value] of Object.entries(match?.params ?? {}))
        params[name] = decodeURIComponent(value);
    } catch {
      // Reached by an unparseable URL or a stray % in a matched parameter. There is no Call yet,
      // so the reply is sent directly.
      void send(req, res, bare({ error: '请求地址有误' }, 400));
      return true;
    }
    if (!match && !/^\/(api|picture)\//.test(url.pathname)) {
      visitorOf(req, res);
      return false;
    }
    const call = new Call(req, res, url, params, families);
    answer(call, match)
      .catch((error: unknown) => refuse(error, url.pathname))
      .then((reply) => send(req, res, reply))
      .catch((error: unknown) => {
        // Reached when making or sending the reply fails. Part of it may be out already, so the
        // connection is closed.
        console.error(`${url.pathname}:`, error);
        res.destroy();
      });
    return true;
  };
}
