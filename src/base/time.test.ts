import { afterEach, expect, it, vi } from 'vitest';
import { parseTime, timeLeft } from './time';

afterEach(() => void vi.unstubAllEnvs());

it.each([
  ['2026-12-26', '2026-12-25T16:00:00.000Z'],
  ['2026/1/2 8:05', '2026-01-02T00:05:00.000Z'],
  ['2026-12-26 08:30:15', '2026-12-26T00:30:15.000Z'],
  ['2026-12-31 24:00:00', '2026-12-31T16:00:00.000Z'],
  ['2026-12-26T08:30:00.000Z', '2026-12-26T08:30:00.000Z'],
  ['2026-12-26T08:30:00.000+0530', '2026-12-26T03:00:00.000Z'],
  ['2026-12-26 08:30:00-03:30', '2026-12-26T12:00:00.000Z'],
  ...['2026-13-45', '2026-02-29', '2026-00-10', '2026-12-26 08:61', '2026', '保密', ''].map((text) => [text]),
])('in Shanghai %j is %s', (text, time) => {
  vi.stubEnv('TZ', 'Asia/Shanghai');
  expect(parseTime(text)).toBe(time && Date.parse(time));
});

it.each([
  [90_061_000, 1, [1, 1, 1]],
  [5999, 0, [0, 0, 5]],
  [-1, 0, [0, 0, 0]],
])('%i ms are %i days and %j', (time, days, clock) => expect(timeLeft(time)).toEqual({ days, clock }));
