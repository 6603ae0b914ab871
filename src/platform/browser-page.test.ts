/*
 * Checks that `goBack` steps back when there is an earlier history entry and closes the window
 * when there is none.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { goBack } from './browser-page';

afterEach(() => void vi.unstubAllGlobals());

test.each([
  [2, 'back'],
  [1, 'close'],
])('going back with a history of %i: %s', (length, step) => {
  const steps: string[] = [];
  vi.stubGlobal('history', { length, back: () => steps.push('back') });
  vi.stubGlobal('close', () => steps.push('close'));
  goBack();
  expect(steps).toEqual([step]);
});
