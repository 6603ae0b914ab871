import { mkdirSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { test } from 'vitest';
import { Shopper, newPhoneContext, type Flavour } from './harness/shopper';
import { freshShop } from './harness/world';

export interface JourneyOptions {
  /** The mobile site, or one of the previews. */
  flavour?: Flavour;
  /** Seconds; a journey that takes longer has failed. */
  limit?: number;
  /** Previews only. 'now': freshly installed, so the app first asks for consent. 'before': already used. */
  installed?: 'now' | 'before';
  /** Matches the errors that this journey expects in the console or in the report. */
  expected?: RegExp;
}

/** The app reports a failed request itself, so the browser's console line about it is ignored. */
const aboutCall = /^Failed to load resource.*(\/api\/|ERR_INTERNET_DISCONNECTED)/;

async function photograph(page: Page, name: string) {
  const picture = `dist/journeys/${name.replaceAll(/[^\p{L}\p{N}]+/gu, '-')}.png`;
  mkdirSync('dist/journeys', { recursive: true });
  await page.screenshot({ path: picture, timeout: 5000 }).catch(() => {});
  return picture;
}

/**
 * What a shopper does, from a start to an end, in a browser and a shop of its own:
 *
 *   journey('A book goes into the cart', async ({ open, tap, see }) => {
 *     await open('/items/111101');
 *     await tap('加入购物车');
 *     await see('已加入购物车');
 *   });
 *
 * An error in the console or an unhandled rejection fails it, too. So does a call to an endpoint that the stand-in
 * lacks, and a handler that crashes.
 */
export function journey(
  name: string,
  walk: (shopper: Shopper) => Promise<void>,
  { flavour = 'web', limit = 60, installed = 'before', expected }: JourneyOptions = {},
) {
  test(name, { timeout: (limit + 15) * 1000 }, async () => {
    const { shop, browser, faults } = await freshShop();
    const context = await newPhoneContext(browser, flavour, installed);
    const page = await context.newPage();
    // Steps time out before the whole journey does, so that the error names the step.
    page.setDefaultTimeout(limit * 350);

    const errors: string[] = [];
    page.on('console', (message) => {
      const text = `${message.text()} (${message.location().url})`;
      if (message.type() === 'error' && !aboutCall.test(text) && !expected?.test(text)) errors.push(text);
    });
    const allErrors = () => [...errors, ...new Set(faults().filter((fault) => !expected?.test(fault)))];
    let timer: NodeJS.Timeout | undefined;
    const broken = new Promise<never>((_, fail) => {
      timer = setTimeout(() => fail(new Error(`not at its end after ${limit} seconds`)), limit * 1000);
      // Fail at once on a crash, instead of waiting for a later step to time out.
      page.on('pageerror', (error) => {
        if (!expected?.test(error.message)) fail(new Error(`error in the page: ${error.stack}`));
      });
    });

    try {
      await Promise.race([walk(new Shopper(page, context, shop, flavour)), broken]);
      if (allErrors().length > 0) throw new Error(`errors on the way:\n${allErrors().join('\n')}`);
    } catch (error) {
      const picture = await photograph(page, name);
      console.error([`${name}: ended at ${page.url()}, see ${picture}`, ...allErrors()].join('\n'));
      throw error;
    } finally {
      clearTimeout(timer);
      await context.close();
    }
  });
}
