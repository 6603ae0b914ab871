import { afterAll, beforeAll, beforeEach, vi } from 'vitest';
import { api, resetState } from '../server/api';
import { serveDuringTests } from './http';

/**
 * The app's requests reach the stand-in back end, with a browser's cookies; each test finds the shop as it is at
 * its start. `meddle` runs before an answer is handed over: it can hold the answer back, or fail the request.
 * `intercept` runs before the back end sees a request, which keeps the cookies that it was sent with.
 */
export function startBackEnd() {
  const passThrough = (_path: string): Promise<void> | void => {};
  const backEnd = { meddle: passThrough, intercept: passThrough };
  const newBrowser = serveDuringTests(
    (req, res) => void Promise.resolve(backEnd.intercept(req.url!)).then(() => api(req, res)),
  );
  let browser = newBrowser();

  const shopFetch: typeof fetch = async (address, options) => {
    const answer = await browser(address, options);
    await backEnd.meddle(String(address));
    return answer;
  };

  beforeAll(() => void vi.stubGlobal('fetch', shopFetch));
  afterAll(() => void vi.unstubAllGlobals());
  beforeEach(() => {
    resetState();
    browser = newBrowser();
    backEnd.meddle = passThrough;
    backEnd.intercept = passThrough;
  });
  return backEnd;
}
