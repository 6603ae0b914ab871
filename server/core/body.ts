import type { IncomingMessage } from 'node:http';
import { Refusal } from './answer';

const MEGABYTE = 1024 * 1024;
/** Pictures travel as base64 text in JSON, a third longer than the picture. */
const limits = { upload: 15 * MEGABYTE, other: MEGABYTE };

export interface UploadedFile {
  field: string;
  name: string;
  bytes: Buffer;
}

export interface Body {
  /** The fields of a JSON or form body; a JSON list or value as it came. */
  value: unknown;
  files: UploadedFile[];
}

export const malformed = () => new Refusal(400, '请求内容格式有误');

/** For fields that are stored and shown as they came: each is a text, or absent. */
export function needTexts(...fields: unknown[]) {
  if (fields.some((field) => typeof (field ?? '') !== 'string')) throw malformed();
}

/** A field of such a name would make `String(value)` throw, or replace the prototype of what it is copied into. */
function withoutBuiltIns(name: string, value: unknown) {
  if (name === 'toString' || name === '__proto__') throw malformed();
  return value;
}

function read(req: IncomingMessage, limit: number): Promise<Buffer> {
  return new Promise((resolve, reject) => {
    const chunks: Buffer[] = [];
    let size = 0;
    req.on('data', (chunk: Buffer) => {
      size += chunk.length;
      // The rest is read and dropped: a socket closed half way would hide the answer from the app.
      if (size <= limit) chunks.push(chunk);
      else chunks.length = 0;
    });
    req.on('end', () =>
      size > limit ? reject(new Refusal(413, 'request entity too large')) : resolve(Buffer.concat(chunks)),
    );
    // The caller has left half way, which is no fault of the server.
    req.on('error', () => reject(malformed()));
  });
}

const fieldsOf = (pairs: Iterable<[string, string]>) => {
  const fields: Record<string, string> = Object.create(null);
  for (const [key, value] of pairs) fields[key] = value;
  return fields;
};

export function parseMultipart(bytes: Buffer, boundary: string): Body {
  const fields: [string, string][] = [];
  const files: UploadedFile[] = [];
  const mark = Buffer.from(`--${boundary}`);
  let start = bytes.indexOf(mark);
  while (start >= 0) {
    const end = bytes.indexOf(mark, start + mark.length);
    if (end < 0) break;
    const part = bytes.subarray(start + mark.length + 2, end - 2);
    const gap = part.indexOf('\r\n\r\n');
    const head = part.subarray(0, Math.max(gap, 0)).toString();
    const field = /\bname="([^"]*)"/.exec(head)?.[1];
    const name = /\bfilename="([^"]*)"/.exec(head)?.[1];
    const content = part.subarray(gap + 4);
    if (field !== undefined && name === undefined) fields.push([field, content.toString()]);
    else if (field !== undefined && name !== undefined) files.push({ field, name, bytes: content });
    start = end;
  }
  return { value: fieldsOf(fields), files };
}

export async function readBody(req: IncomingMessage, path: string): Promise<Body> {
  if (req.method === 'GET' || req.method === 'HEAD') return { value: {}, files: [] };
  const bytes = await read(req, /\/upload\b/.test(path) ? limits.upload : limits.other);
  const type = req.headers['content-type'] ?? '';
  const boundary = /boundary="?([^";]+)/.exec(type)?.[1];
  if (type.startsWith('multipart/form-data') && boundary) return parseMultipart(bytes, boundary);
  const body = bytes.toString();
  if (type.startsWith('application/x-www-form-urlencoded'))
    return { value: fieldsOf(new URLSearchParams(body)), files: [] };
  if (!body.trim()) return { value: {}, files: [] };
  try {
    return { value: JSON.parse(body, withoutBuiltIns), files: [] };
  } catch {
    throw malformed();
  }
}
