import { afterAll, beforeAll, beforeEach, vi } from 'vitest';
import { api, resetState } from '../server/api';
import { serveDuringTests } from './http';

/**
 * Routes the app's requests to the stand-in back end, with a cookie jar, and resets the back end for each test.
 * `beforeResponse` runs before a response is delivered, and can delay it or fail the request.
 * `intercept` runs before the back end handles a request, whose cookies are already fixed by then.
 */
export function startBackEnd() {
  const passThrough = (_path: string): Promise<void> | void => {};
  const backEnd = { beforeResponse: passThrough, intercept: passThrough };
  const newBrowser = serveDuringTests(
    (req, res) => void Promise.resolve(backEnd.intercept(req.url!)).then(() => api(req, res)),
  );
  let browser = newBrowser();

  const shopFetch: typeof fetch = async (address, options) => {
    const answer = await browser(address, options);
    await backEnd.beforeResponse(String(address));
    return answer;
  };

  beforeAll(() => void vi.stubGlobal('fetch', shopFetch));
  afterAll(() => {
    // A spy on `fetch` would put this file's `shopFetch` back when Vitest ends it.
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });
  beforeEach(() => {
    resetState();
    browser = newBrowser();
    backEnd.beforeResponse = passThrough;
    backEnd.intercept = passThrough;
  });
  return backEnd;
}
