/*
 * Opens an item on a screen 402 points wide and expects the play button's caption to keep more
 * than 50 of them.
 */
import { expect, test } from 'vitest';
import { startPhone } from './phone';

test('a button that fills its row does so at widths where phones work out a share above the whole', async () => {
  const screen = { width: 402, height: 874, scale: 3 };
  const phone = await startPhone('ios', { signedIn: true, openedBy: 'daverezoda:///items/241102', screen });
  const caption = await phone.see('立即播放');
  expect(phone.mounting.placeOf(caption).width).toBeGreaterThan(50);
});
