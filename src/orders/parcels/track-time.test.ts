/*
 * Sets the device's zone through `TZ` to check which times are converted and which text is left
 * alone.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { trackTime } from './track-time';

afterEach(() => void vi.unstubAllEnvs());

// London is at UTC in March, so 07:09:10 in Beijing is 23:09:10 the day before.
test.each([
  ['Asia/Shanghai', '2026-03-05 07:09:10', '2026-03-05 07:09:10'],
  ['Europe/London', '2026-03-05 07:09:10', '2026-03-04 23:09:10'],
  ['Europe/London', '3月5日 07:09', '3月5日 07:09'],
  ['Europe/London', '2026-13-45 07:09:10', '2026-13-45 07:09:10'],
])("in %s the courier's %s reads %s", (zone, reported, shown) => {
  vi.stubEnv('TZ', zone);
  expect(trackTime(reported)).toBe(shown);
});
