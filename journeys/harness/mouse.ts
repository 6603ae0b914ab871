import type { Page } from 'playwright-core';

/** Presses the mouse at a point, moves it by a distance and lets go. */
export async function drag({ mouse }: Page, [x, y]: [number, number], [dx, dy]: [number, number]) {
  await mouse.move(x, y);
  await mouse.down();
  await mouse.move(x + dx, y + dy, { steps: 4 });
  await mouse.up();
}
