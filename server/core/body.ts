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
  /** The fields of a JSON or form body. A JSON array or primitive is passed on unchanged. */
  value: unknown;
  files: UploadedFile[];
}

export const malformed = () => new Refusal(400, '请求内容格式有误');

/** Refuses the request unless each field is a string or absent. For fields that are stored unchanged. */
export function needTexts(...fields: unknown[]) {
  if (fields.some((field) => typeof (field ?? '') !== 'string')) throw malformed();
}

/** A field with one of these names would make `String(value)` throw, or replace an object's prototype when copied. */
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
      // Past the limit, keep reading and discard: closing the socket early would hide the 413 from the app.
      if (size <= limit) chunks.push(chunk);
      else chunks.length = 0;
    });
    req.on('end', () =>
      size > limit ? reject(new Refusal(413, 'request entity too large')) : resolve(Buffer.concat(chunks)),
    );
    // The client aborted the request; this isn't a server fault.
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
