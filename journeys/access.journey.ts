/*
 * Walks through the app with mouse and keyboard to check its links, focus and accessible names.
 * The journeys start from the home page, where the first visible item link serves as the sample
 * card, and read the focus through `focusedName`.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { fillCart } from './harness/cart';
import { journey } from './journey';

/**
 * Falls back to the tag name, so a focused main element without a label reads as `MAIN`.
 */
const focusedName = (page: Page) =>
  page.evaluate(() => document.activeElement?.getAttribute('aria-label') ?? document.activeElement?.tagName);
const firstCard = (page: Page) => page.locator('a[href^="/items/"]:visible').first();

journey(
  'A card is a link: a click stays in the app, a click with Ctrl opens a tab',
  async ({ open, page }) => {
    await open('/');
    const href = await firstCard(page).getAttribute('href');
    const home = page.url();
    // The wait starts together with the click, since a tab that opens before anyone listens would
    // be missed.
    const [tab] = await Promise.all([
      page.context().waitForEvent('page'),
      firstCard(page).click({ modifiers: ['Control'] }),
    ]);
    await tab.waitForURL(`**${href}*`);
    await tab.close();
    expect(page.url()).toBe(home);

    // Counts from here, after the home page has loaded. Moving within the app fires no load event,
    // so one full page load would make this 1.
    let loads = 0;
    page.on('load', () => loads++);
    await firstCard(page).click();
    await page.getByRole('button', { name: '立即购买' }).waitFor();
    expect([new URL(page.url()).pathname, loads]).toEqual([href, 0]);
  },
);

journey(
  'The focus goes to the new page, and with Back to the link that opened it',
  async ({ open, back, page }) => {
    await open('/');
    const name = await firstCard(page).getAttribute('aria-label');
    const heading = page.getByRole('main').getByRole('heading', { level: 1 });
    expect(await heading.textContent()).toBe('首页');
    await firstCard(page).press('Enter');
    await page.getByRole('button', { name: '立即购买' }).waitFor();
    expect(name).toContain(await heading.textContent());
    // Polled, because the focus may move a moment after the page shows.
    await expect.poll(() => focusedName(page)).toBe('MAIN');
    await back();
    await expect.poll(() => focusedName(page)).toBe(name);
  },
);

journey('The Tab key reaches the header and the bottom bar without the list', async (shopper) => {
  const { open, see, page } = shopper;
  // Presses the keys in order and returns what has the focus after the last one.
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
    return focusedName(page);
  };
  await open('/');
  await firstCard(page).waitFor();
  // Holds the second and third stops, and search may be either. Two steps back then lead to the
  // first stop.
  const stops = [await press('Tab', 'Tab'), await press('Tab')];
  expect(stops).toContainEqual(expect.stringContaining('搜索'));
  expect(await press('Shift+Tab', 'Shift+Tab', 'Enter')).toBe('首页');

  await fillCart(shopper, [{ name: '呐喊' }]);
  await open('/indexcart');
  await see('全选');
  expect(await press('Tab', 'Enter')).toBe('全选');
});

journey("A card's name holds the words that it shows", async ({ open, page }) => {
  await open('/');
  await firstCard(page).waitFor();
  // Gathers the words a link shows but its label lacks. The label `A B` with the text `A C` leaves
  // `C`, and the test fails naming that word.
  const unnamed = await page.locator('a[href][aria-label]').evaluateAll((links) =>
    links.flatMap((link) => {
      const name = link.getAttribute('aria-label') ?? '';
      return (link as HTMLElement).innerText.split(/\s+/).filter((word) => !name.includes(word));
    }),
  );
  expect(unnamed).toEqual([]);
});
