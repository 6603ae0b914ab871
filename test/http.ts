import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll } from 'vitest';

const plainFetch = fetch;

/**
 * Serves `listener` while the file's tests run. Returns a factory of `fetch` functions, each with its own cookie jar.
 */
export function serveDuringTests(listener: RequestListener) {
  const server = createServer(listener);
  beforeAll(() => new Promise<void>((done) => server.listen(0, '127.0.0.1', done)));
  afterAll(() => void server.close());

  return (): typeof fetch => {
    const cookies = new Map<string, string>();
    return async (path, options = {}) => {
      const { port } = server.address() as AddressInfo;
      const headers = new Headers(options.headers);
      if (!headers.has('cookie'))
        headers.set('cookie', [...cookies].map((pair) => pair.join('=')).join('; '));
      const answer = await plainFetch(`http://127.0.0.1:${port}${String(path)}`, { ...options, headers });
      for (const line of answer.headers.getSetCookie()) {
        const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? [];
        if (value) cookies.set(name, value);
        else cookies.delete(name);
      }
      return answer;
    };
  };
}

/**
 * Makes calls such as "PUT /api/cart" with one browser's `fetch`. An error response doesn't throw; it has a `status`.
 */
export const callsOf =
  (browser: typeof fetch) =>
  async (call: string, body?: unknown, headers: Record<string, string> = {}) => {
    const [method, path] = call.split(' ');
    const answer = await browser(path!, {
      method,
      headers: { 'content-type': 'application/json', ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const text = await answer.text();
    const json: { data?: any; error?: string } = text.startsWith('{') ? JSON.parse(text) : {};
    return { status: answer.status, text, ...json };
  };
