import { mkdirSync } from 'node:fs';
import { test } from 'vitest';
import { Shopper, type Flavour } from './harness/shopper';
import { freshShop } from './harness/world';

export interface JourneyOptions {
  /** The mobile site, or one of the previews. */
  flavour?: Flavour;
  /** Seconds; a journey that takes longer has failed. */
  limit?: number;
  /** Errors that belong to the journey, as they read in the console. */
  expected?: RegExp;
}

/** The app reports a refused call itself; the browser's own line about it says nothing more. */
const aboutCall = (text: string, address: string) =>
  text.startsWith('Failed to load resource') && /\/api\/|ERR_INTERNET_DISCONNECTED/.test(address + text);

/**
 * What a shopper does, from a start to an end, in a browser and a shop of its own:
 *
 *   journey('A book goes into the cart', async ({ open, tap, see }) => {
 *     await open('/items/1001');
 *     await tap('加入购物车');
 *     await see('已加入购物车');
 *   });
 *
 * An error in the console or an unhandled rejection fails it, too.
 */
export function journey(
  name: string,
  walk: (shopper: Shopper) => Promise<void>,
  { flavour = 'web', limit = 20, expected }: JourneyOptions = {},
) {
  test(name, { timeout: limit * 1000 }, async ({ onTestFailed, onTestFinished }) => {
    const { shop, browser } = await freshShop();
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      isMobile: true,
      hasTouch: true,
      locale: 'zh-CN',
      timezoneId: 'Asia/Shanghai',
    });
    onTestFinished(() => context.close());
    const page = await context.newPage();
    // A step that waits in vain is named by its own error, before the whole journey's time is up.
    page.setDefaultTimeout(Math.min(8000, limit * 500));

    const errors: string[] = [];
    const report = (text: string) => {
      if (!expected?.test(text)) errors.push(text);
    };
    page.on('pageerror', (error) => report(error.stack ?? error.message));
    page.on('console', (message) => {
      const { url } = message.location();
      if (message.type() === 'error' && !aboutCall(message.text(), url)) report(`${message.text()} (${url})`);
    });
    onTestFailed(async () => {
      const picture = `dist/journeys/${name.replaceAll(/[^\p{L}\p{N}]+/gu, '-')}.png`;
      mkdirSync('dist/journeys', { recursive: true });
      await page.screenshot({ path: picture }).catch(() => {});
      console.error([`${name}: ended at ${page.url()}, see ${picture}`, ...errors].join('\n'));
    });

    await walk(new Shopper(page, context, shop, flavour));
    if (errors.length > 0) throw new Error(`errors in the console:\n${errors.join('\n')}`);
  });
}
