import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** A handler throws this to send an error response. Use 401 only for "not signed in": it makes the app log out. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    text: string,
  ) {
    super(text);
  }
}

/** A response other than the usual `{success, data}`. A `Buffer` body supports range requests. */
export class Reply<Payload = unknown> {
  /** For the type check only: the type of the body that the app reads. */
  declare readonly payload: Payload;

  constructor(
    readonly type: string,
    readonly body: string | Buffer,
    readonly status = 200,
    readonly headers: Record<string, string> = {},
  ) {}
}

export const text = (body: string, status = 200) =>
  new Reply<string>('text/plain; charset=utf-8', body, status);
/** JSON without the `{success, data}` envelope. With a status it is an error, whose body isn't type-checked. */
export function bare<Payload>(body: Payload): Reply<Payload>;
export function bare(body: unknown, status: number): Reply<never>;
export function bare(body: unknown, status = 200) {
  return new Reply('application/json; charset=utf-8', JSON.stringify(body), status);
}
export const page = (html: string) => new Reply('text/html; charset=utf-8', html);
export const image = (type: string, body: string | Buffer) =>
  new Reply(type, body, 200, { 'cache-control': 'public, max-age=86400' });
export const redirect = (location: string) => new Reply('text/plain', '', 302, { location });

export const envelope = (data: unknown) => bare({ success: true, data: data ?? null });

const gzipped = promisify(gzip);
const brotlied = promisify(brotliCompress);

async function packed(req: IncomingMessage, reply: Reply): Promise<[Buffer, string?]> {
  const body = typeof reply.body === 'string' ? Buffer.from(reply.body) : reply.body;
  const accepts = String(req.headers['accept-encoding'] ?? '');
  if (reply.status === 206 || body.length < 1024 || !/^(text|application\/json|image\/svg)/.test(reply.type))
    return [body];
  if (/\bbr\b/.test(accepts))
    return [await brotlied(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }), 'br'];
  return /\bgzip\b/.test(accepts) ? [await gzipped(body), 'gzip'] : [body];
}

/** Serves a range request from a player or a resumed download. A request for several ranges gets the whole file. */
function inRange(req: IncomingMessage, reply: Reply): Reply {
  const { type, body, status } = reply;
  if (status !== 200 || typeof body === 'string') return reply;
  const headers = { ...reply.headers, 'accept-ranges': 'bytes' };
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(req.headers.range ?? '') ?? [];
  if (!from && !to) return new Reply(type, body, 200, headers);
  const size = body.length;
  // `bytes=-N` means the last N bytes.
  const start = from ? Number(from) : Math.max(size - Number(to), 0);
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (start > end) return new Reply(type, '', 416, { 'content-range': `bytes */${size}` });
  const range = `bytes ${start}-${end}/${size}`;
  return new Reply(type, body.subarray(start, end + 1), 206, { ...headers, 'content-range': range });
}

export async function send(req: IncomingMessage, res: ServerResponse, whole: Reply) {
  const reply = inRange(req, whole);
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
