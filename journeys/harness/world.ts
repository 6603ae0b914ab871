import { chromium } from 'playwright-core';
import { inject } from 'vitest';
import { serveSite } from '../../build/site.mjs';

/** One shop and one connection to the browser for each worker; its journeys run one after the other. */
let opened: ReturnType<typeof open> | undefined;

async function open() {
  const built = new URL('../../dist/server/api.js', import.meta.url).href;
  const { api, faults, forgetEverything }: typeof import('../../server/api') = await import(
    /* @vite-ignore */ built
  );
  const port = await serveSite({ port: 0, answer: api });
  const browser = await chromium.connect(inject('browser'));
  return { shop: `http://localhost:${port}`, browser, faults, forgetEverything };
}

/** The shop as it is at its start, whatever earlier journeys did in it. */
export async function freshShop() {
  const { shop, browser, faults, forgetEverything } = await (opened ??= open());
  forgetEverything();
  return { shop, browser, faults };
}
