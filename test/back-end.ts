import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, beforeEach, vi } from 'vitest';
import { api, forgetEverything } from '../server/api';

/**
 * The app's requests reach the stand-in back end, with a browser's cookies; each test finds the shop as it is at
 * its start. `meddle` runs before an answer is handed over: it can hold the answer back, or fail the request.
 */
export function startBackEnd() {
  const server = createServer((req, res) => void api(req, res));
  const plainFetch = fetch;
  const cookies = new Map<string, string>();
  const calm = (_path: string): Promise<void> | void => {};
  const backEnd = { meddle: calm };

  const shopFetch: typeof fetch = async (address, options = {}) => {
    const { port } = server.address() as AddressInfo;
    const headers = new Headers(options.headers);
    headers.set('cookie', [...cookies].map((pair) => pair.join('=')).join('; '));
    const answer = await plainFetch(`http://127.0.0.1:${port}${String(address)}`, { ...options, headers });
    for (const line of answer.headers.getSetCookie()) {
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? [];
      cookies.set(name, value);
    }
    await backEnd.meddle(String(address));
    return answer;
  };

  beforeAll(async () => {
    await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
    vi.stubGlobal('fetch', shopFetch);
  });
  afterAll(() => {
    vi.unstubAllGlobals();
    server.close();
  });
  beforeEach(() => {
    forgetEverything();
    cookies.clear();
    backEnd.meddle = calm;
  });
  return backEnd;
}
