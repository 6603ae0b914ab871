import { afterAll, beforeAll, beforeEach, vi } from 'vitest';
import { api, forgetEverything } from '../server/api';
import { serveDuringTests } from './http';

/**
 * The app's requests reach the stand-in back end, with a browser's cookies; each test finds the shop as it is at
 * its start. `meddle` runs before an answer is handed over: it can hold the answer back, or fail the request.
 */
export function startBackEnd() {
  const newBrowser = serveDuringTests((req, res) => void api(req, res));
  let browser = newBrowser();
  const calm = (_path: string): Promise<void> | void => {};
  const backEnd = { meddle: calm };

  const shopFetch: typeof fetch = async (address, options) => {
    const answer = await browser(address, options);
    await backEnd.meddle(String(address));
    return answer;
  };

  beforeAll(() => void vi.stubGlobal('fetch', shopFetch));
  afterAll(() => void vi.unstubAllGlobals());
  beforeEach(() => {
    forgetEverything();
    browser = newBrowser();
    backEnd.meddle = calm;
  });
  return backEnd;
}
