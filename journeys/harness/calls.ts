import type { Page } from 'playwright-core';

/** Holds the calls to an address back until `release`, so that a journey decides how slow the line is. */
export async function holdCalls(page: Page, pattern: string) {
  const held = { count: 0, release() {} };
  const released = new Promise<void>((resolve) => (held.release = resolve));
  await page.route(pattern, async (route) => {
    held.count++;
    await released;
    await route.continue();
  });
  return held;
}

/** The bodies of the calls whose path ends so, as the app sends them from now on. */
export function sentTo(page: Page, ending: string) {
  const bodies: Record<string, any>[] = [];
  page.on('request', (request) => request.url().endsWith(ending) && bodies.push(request.postDataJSON()));
  return bodies;
}
