import type { Request } from 'playwright-core';
import { expect } from 'vitest';
import { faultOf, fittingParams, rooms, visitsOf, type Visit } from '../../test/addresses';
import { journey } from '../journey';
import type { Flavour, Shopper } from './shopper';
import { faults } from './standards';

const SETTLE_TIMEOUT_MS = 20_000;
const FADE_TIMEOUT_MS = 2000;
/** A link that leads to a home tab, or that the app refuses during its first steps, opens no new screen. */
const LINK_TIMEOUT_MS = 2000;
/** A courier refuses to track a letter that it hasn't picked up yet; its invoice shows all the same. */
const MAY_BE_UNKNOWN = '/express/track/query';
export const SWEEP_LIMIT_SECONDS = 400;

/** Runs in the page. Returns the state of the top screen after two more frames. */
async function look() {
  await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
  // A simulated phone may ask for a permission first.
  [...document.querySelectorAll('button')].find(({ innerText }) => innerText === '允许')?.click();
  const isSeen = (element: Element) => {
    const { width, height, top, left } = element.getBoundingClientRect();
    return width > 0 && height > 0 && top < innerHeight && left >= 0 && left < innerWidth;
  };
  const layers = [...document.querySelectorAll<HTMLElement>('[role=dialog], [role=alertdialog]')];
  const main = [...document.querySelectorAll('main')].findLast(isSeen);
  const has = (parts: string) =>
    [main, ...layers].some((area) => [...(area?.querySelectorAll(parts) ?? [])].some(isSeen));
  const text = [main, ...layers].map((area) => area?.innerText.replace('跳到页面底部', '')).join('\n');
  if (has('[aria-busy=true], [role=progressbar]:not([aria-valuenow])')) return { text, state: 'waiting' };
  // A title alone is no content.
  const hasArticle = () =>
    [...(main?.querySelectorAll('div') ?? [])].some(({ shadowRoot }) =>
      shadowRoot?.querySelector('p, li, img'),
    );
  const hasContent =
    main && (text.trim().includes('\n') || hasArticle() || has('img, iframe, input, textarea, video'));
  return { text, state: hasContent ? 'drawn' : 'blank' };
}

/** Runs in the page. Contrast can't be checked during a fade. */
function fadesEnded(timeoutMs: number) {
  const fades = document.getAnimations().filter(({ effect }) => effect?.getTiming().iterations !== Infinity);
  const ended = Promise.allSettled(fades.map(({ finished }) => finished)).then(() => {});
  return Promise.race([ended, new Promise<void>((done) => setTimeout(done, timeoutMs))]);
}

/** Runs in the page. */
const hasOther = (screens: Element[]) =>
  [...document.querySelectorAll('main')].some((main) => !screens.includes(main));

/**
 * Opens the addresses one by one and reports their faults: on the site each as a fresh page load, on a phone as links within
 * the running app.
 */
export async function sweep(
  { device, flavour, open, page }: Shopper,
  visits: readonly Visit[],
  { byStandards = true } = {},
) {
  const running = new Set<Request>();
  const refused: string[] = [];
  page.on(
    'request',
    (request) => ['fetch', 'xhr', 'script'].includes(request.resourceType()) && running.add(request),
  );
  page.on('requestfinished', (request) => running.delete(request));
  page.on('requestfailed', (request) => running.delete(request));
  page.on('response', (response) => {
    const { pathname } = new URL(response.url());
    if (running.has(response.request()) && response.status() >= 400 && !pathname.endsWith(MAY_BE_UNKNOWN))
      refused.push(`${response.status()} for ${pathname}`);
  });
  /** Many addresses show the same screen: its other names, the not-found page. */
  const judged = new Set<string>();

  async function follow(address: string) {
    const screens = flavour === 'web' ? [] : await page.$$('main');
    if (!screens.length) return open(address);
    await device.openLink(address);
    await page.waitForFunction(hasOther, screens, { timeout: LINK_TIMEOUT_MS }).catch(() => open(address));
  }

  async function settle(visit: Visit) {
    const end = Date.now() + SETTLE_TIMEOUT_MS;
    let last = { text: '', state: 'blank' };
    // Needs several calm checks in a row: one response can trigger the next request.
    for (let calm = 0; calm < 3 && Date.now() < end;) {
      const now = await page.evaluate(look).catch(() => ({ text: '', state: 'leaving' }));
      last = now;
      // The not-found page closes by itself, so stop at once.
      if (now.text.includes('找不到页面') && visit.wanted === 'content') break;
      const isAtRest = now.state === 'drawn' && !running.size;
      calm = isAtRest && (visit.wanted !== 'login' || !faultOf(now.text, visit)) ? calm + 1 : 0;
    }
    return last;
  }

  async function faultsAt(visit: Visit) {
    running.clear();
    refused.length = 0;
    await follow(visit.address);
    const { text, state } = await settle(visit);
    const fault = state === 'drawn' ? faultOf(text, visit) : state;
    if (fault) return [fault];
    if (visit.wanted === 'content') {
      const { pathname } = new URL(page.url());
      if (flavour === 'web' && !pathname.toLowerCase().endsWith(visit.address.split('?')[0]!.toLowerCase()))
        return [`ends at ${pathname}`];
      if (refused.length) return [...refused];
    }
    const screen = text.replace(/\d秒/, '');
    if (!byStandards || judged.has(screen)) return [];
    judged.add(screen);
    await page.evaluate(fadesEnded, FADE_TIMEOUT_MS);
    // Some fades are driven by scripts, so check again: a real fault also shows in the second run.
    const found = await faults(page);
    return found.some((one) => /^(color-contrast|target-size)/.test(one)) ? faults(page) : found;
  }

  const wrong: string[] = [];
  for (const visit of visits)
    for (const fault of await faultsAt(visit)) wrong.push(`${visit.address}: ${fault}`);
  return wrong;
}

/** Opens every route by its address, with fitting parameters and without any. */
export function openEveryRoute(flavour: Flavour, { asGuest = false } = {}) {
  for (const [room, routeNames] of rooms)
    journey(
      `Every address of ${room} opens${asGuest ? ' for a guest' : ''} (${flavour})`,
      async (shopper) => {
        const { page, signIn, shop } = shopper;
        await signIn();
        const fitting = await fittingParams(async (path, data) =>
          (await page.request.fetch(shop + path, data && { method: 'POST', data })).text(),
        );
        if (asGuest) await page.context().clearCookies();
        const visits = routeNames.flatMap((routeName) => visitsOf(routeName, fitting, asGuest));
        expect(await sweep(shopper, visits, { byStandards: !asGuest })).toEqual([]);
      },
      { flavour, limit: SWEEP_LIMIT_SECONDS },
    );
}
