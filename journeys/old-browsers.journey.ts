/*
 * Checks the shop in browsers that lack something it would like to use, and the message shown when
 * it can't start at all. Such a browser is imitated by deleting functions before the page's
 * scripts run or by altering the scripts on their way to it. Both have to be arranged before the
 * page is opened, as a script that has already run is not affected.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { newerFunctions } from '../build/old-browsers.mjs';
import { journey } from './journey';

/** Runs in the page. */
function deleteFunctions(table: Record<string, string[]>) {
  for (const [path, names] of Object.entries(table)) {
    // Walks the dotted path from `window`: `Array.prototype`, for instance, leads to `Array` and
    // then to its prototype, from which the names are deleted.
    const owner = path.split('.').reduce<object>((object, key) => Reflect.get(object, key), window);
    for (const name of names) Reflect.deleteProperty(owner, name);
  }
}

const changeScripts = (page: Page, change: (code: string) => string) =>
  page.route('**/assets/*.js', async (route) => {
    // Fetches the real script first, so the page gets the current build with just the given
    // change.
    const code = await (await route.fetch()).text();
    await route.fulfill({ contentType: 'text/javascript', body: change(code) });
  });

journey('A book is bought in a browser without the newer functions', async (shopper) => {
  const { page, openSignedIn, tap, see } = shopper;
  // Playwright sends the function to the page as text, so `deleteFunctions` can use its argument
  // and the page's globals, but nothing from this module.
  await page.addInitScript(deleteFunctions, newerFunctions);
  await openSignedIn('/');
  await tap(/小王子.*¥/);
  await tap('加入购物车');
  await page.getByRole('dialog').getByRole('button', { name: '加入购物车' }).tap();
  await tap(/^购物车，/);
  await tap('去结算(1)');
  await tap('提交订单');
  await tap('模拟支付');
  await see('支付成功');
});

journey(
  'Without `inert`, the page under a sheet is out of reach all the same',
  async ({ page, open, tap }) => {
    // Renaming the attribute simulates a browser without `inert`.
    await changeScripts(page, (code) => code.replaceAll(/\binert\b(?!-)/g, 'unknown'));
    const covered = page.getByRole('main');
    await open('/items/111101');
    await tap('加入购物车');
    // Role queries skip what is hidden from assistive technology, so "detached" means hidden in
    // that sense; the element may well stay in the DOM.
    await covered.waitFor({ state: 'detached' });
    for (const key of ['Shift+Tab', 'Tab'])
      for (let presses = 0; presses < 10; presses++) {
        await page.keyboard.press(key);
        // Checked after every key press, in both directions, since focus could slip under the
        // sheet for a single step.
        expect(await page.locator('[unknown] :focus').count()).toBe(0);
      }
    await tap('关闭');
    await covered.waitFor();
  },
);

/**
 * Three ways to keep the shop from starting: a script is cut off, a stray `@` makes every script a
 * syntax error, or a built-in that the code needs is gone.
 */
const troubles: Record<string, (page: Page) => Promise<unknown>> = {
  "doesn't come": (page) => page.route('**/assets/vendor-*.js', (route) => route.abort()),
  "doesn't parse": (page) => changeScripts(page, (code) => `${code}\n@`),
  throws: (page) => page.addInitScript(() => Reflect.deleteProperty(window, 'WeakMap')),
};
for (const [name, cause] of Object.entries(troubles))
  journey(
    `The page says that it can't start when a script ${name}`,
    async ({ page, open, see }) => {
      await cause(page);
      await open('/items/111101');
      await see('页面无法打开');
    },
    { expected: /Failed to load|Invalid or unexpected token|WeakMap/ },
  );
