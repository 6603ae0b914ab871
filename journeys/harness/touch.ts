import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';

type Phase = 'touchStart' | 'touchMove' | 'touchEnd';

/** Simulates touches, for swipes and long presses. A touch may have its own timestamp, in seconds. */
export async function fingerOn(page: Page) {
  const session = await page.context().newCDPSession(page);
  return (type: Phase, point?: { x: number; y: number }, timestamp?: number) =>
    session.send('Input.dispatchTouchEvent', { type, timestamp, touchPoints: point ? [point] : [] });
}

/**
 * What has just opened or closed over a page takes no touches for a moment. Playwright's own taps wait, and may scroll
 * meanwhile; raw ones fail.
 */
export const opened = (page: Page) => page.waitForTimeout(450);

/**
 * Two quick taps where the control stands. Playwright waits for the page between the steps of its own double click,
 * which makes two slow taps of it on a busy machine.
 */
export async function doubleTap(control: Locator) {
  const finger = await fingerOn(control.page());
  await control.click({ trial: true });
  const { x, y, width, height } = (await control.boundingBox())!;
  const sent: Promise<unknown>[] = [];
  for (let tap = 0; tap < 2; tap += 1) {
    sent.push(finger('touchStart', { x: x + width / 2, y: y + height / 2 }));
    await wait(40);
    sent.push(finger('touchEnd'));
    await wait(80);
  }
  await Promise.all(sent);
}
