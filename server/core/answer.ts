import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** What a handler throws to say no. 401 means "signed out" and nothing else: the app logs out on it. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    text: string,
  ) {
    super(text);
  }
}

/** An answer that isn't the usual `{success, data}`. */
export class Reply {
  constructor(
    readonly type: string,
    readonly body: string | Buffer,
    readonly status = 200,
    readonly headers: Record<string, string> = {},
  ) {}
}

export const text = (body: string, status = 200) => new Reply('text/plain; charset=utf-8', body, status);
/** JSON without the envelope. */
export const bare = (body: unknown, status = 200) =>
  new Reply('application/json; charset=utf-8', JSON.stringify(body), status);
export const page = (html: string) => new Reply('text/html; charset=utf-8', html);

export const envelope = (data: unknown) => bare({ success: true, data: data ?? null });

const gzipped = promisify(gzip);
const brotlied = promisify(brotliCompress);

async function packed(req: IncomingMessage, reply: Reply): Promise<[Buffer, string?]> {
  const body = Buffer.from(reply.body);
  const accepts = String(req.headers['accept-encoding'] ?? '');
  if (body.length < 1024 || !/^(text|application\/json|image\/svg)/.test(reply.type)) return [body];
  if (/\bbr\b/.test(accepts))
    return [await brotlied(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }), 'br'];
  return /\bgzip\b/.test(accepts) ? [await gzipped(body), 'gzip'] : [body];
}

export async function send(req: IncomingMessage, res: ServerResponse, reply: Reply) {
  const [body, encoding] = await packed(req, reply);
  if (res.destroyed || res.headersSent) return;
  res.writeHead(reply.status, {
    'content-type': reply.type,
    'content-length': body.length,
    'cache-control': 'no-store',
    'x-content-type-options': 'nosniff',
    vary: 'accept-encoding',
    ...(encoding && { 'content-encoding': encoding }),
    ...reply.headers,
  });
  res.end(req.method === 'HEAD' ? undefined : body);
}
