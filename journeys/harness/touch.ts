import type { Page } from 'playwright-core';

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
