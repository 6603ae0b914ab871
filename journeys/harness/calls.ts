import type { Page } from 'playwright-core';

/** Delays requests that match the pattern until `release` is called. */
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

/** Collects, from now on, the bodies of requests whose URL has this ending. */
export function sentTo(page: Page, ending: string) {
  const bodies: Record<string, any>[] = [];
  page.on('request', (request) => request.url().endsWith(ending) && bodies.push(request.postDataJSON()));
  return bodies;
}
