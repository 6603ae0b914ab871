import { chromium } from 'playwright-core';
import { findChromium } from '../../build/chromium.mjs';
import { serveSite } from '../../build/site.mjs';

const browserFlags = [
  '--disable-dev-shm-usage',
  '--disable-gpu',
  '--lang=zh-CN',
  // These save CPU time. A page lives only seconds, too short for the optimising compiler to pay off.
  '--in-process-gpu',
  '--num-raster-threads=1',
  '--js-flags=--max-optimized-bytecode-size=0',
];

/** One shop and one browser for each worker; its journeys run one after the other. */
let opened: ReturnType<typeof open> | undefined;

async function open() {
  const built = new URL('../../dist/server/api.js', import.meta.url).href;
  const { api, faults, resetState }: typeof import('../../server/api') = await import(
    /* @vite-ignore */ built
  );
  const port = await serveSite({ port: 0, answer: api });
  const browser = await chromium.launch({ executablePath: findChromium(), args: browserFlags });
  return { shop: `http://localhost:${port}`, browser, faults, resetState };
}

/** Returns the shop with its state reset, whatever earlier journeys did. */
export async function freshShop() {
  const { shop, browser, faults, resetState } = await (opened ??= open());
  resetState();
  return { shop, browser, faults };
}
