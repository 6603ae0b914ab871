import type { Page } from 'playwright-core';

type Phase = 'touchStart' | 'touchMove' | 'touchEnd';

/** A finger on the screen, for swipes and long presses. A touch may carry its own time, in seconds. */
export async function fingerOn(page: Page) {
  const session = await page.context().newCDPSession(page);
  return (type: Phase, point?: { x: number; y: number }, timestamp?: number) =>
    session.send('Input.dispatchTouchEvent', { type, timestamp, touchPoints: point ? [point] : [] });
}
