/*
 * Checks the reading, splitting and formatting of times. Results that depend on the zone are
 * handled in two ways: parsing runs in a fixed zone, while the other tests build their moments
 * from local date parts and so hold in any zone.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { formatDate, formatPeriod, fromNow, parseTime, timeLeft, timeOf } from './time';

// Keeps the stubbed zone and the frozen clock from leaking into later tests.
afterEach(() => {
  vi.unstubAllEnvs();
  vi.useRealTimers();
});

// Texts without a zone are read as Shanghai time, 8 hours ahead of UTC, so 24:00 on the 31st is
// 16:00 UTC that day. With +0530, 08:30 becomes 03:00 UTC. Rows without a second entry must be
// refused: February 29 of 2026, for one, would roll over into March.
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
  // For the refused texts `time` is undefined, and so is the expected result.
  expect(parseTime(text)).toBe(time && Date.parse(time));
});

// 90,061 seconds are 86,400 + 3600 + 60 + 1, one of each unit. A started second is not counted, so
// 5999 ms give 5.
it.each([
  [90_061_000, 1, [1, 1, 1]],
  [5999, 0, [0, 0, 5]],
  [-1, 0, [0, 0, 0]],
])('%i ms are %i days and %j', (time, days, clock) => expect(timeLeft(time)).toEqual({ days, clock }));

it('dates come from moments and from texts', () => {
  const moment = new Date(2021, 2, 4, 9, 5, 7).getTime();
  expect(formatDate(moment)).toBe('2021-03-04 09:05:07');
  expect(formatDate(String(moment), 'M-D h:m')).toBe('03-04 09:05');
  expect(formatDate('2021-03-04', 'Y.M.D')).toBe('2021.03.04');
  // Only the first Y is replaced; the last one stays a letter.
  expect(formatDate('2021-03-04 10:00:00', 'Y年M月D日 h:m Y')).toBe('2021年03月04日 10:00 Y');
  expect(formatDate('2021-13-45', 'Y.M.D')).toBe('2021-13-45');
  for (const none of [undefined, null, 0, '0', '', Number.NaN]) expect(formatDate(none)).toBe('');
});

it.each([
  ['2021-03-04', '2021-05-06', '2021.03.04~2021.05.06'],
  ['2021-03-04', null, '2021.03.04起'],
  [null, '2021-05-06', '至2021.05.06'],
  [null, undefined, ''],
])('the period from %s to %s', (from, to, text) => expect(formatPeriod(from, to, '~')).toBe(text));

it('how long ago', () => {
  // Now is 09:05 on March 4. Both midnights belong to the day they begin, so 00:00 on the 3rd is
  // still yesterday and 23:59 on the 2nd is shown as a date.
  vi.useFakeTimers({ now: new Date(2021, 2, 4, 9, 5) });
  expect(fromNow(new Date(2021, 2, 4).getTime())).toBe('00:00');
  expect(fromNow(new Date(2021, 2, 3, 23, 59).getTime())).toBe('昨天');
  expect(fromNow(new Date(2021, 2, 3).getTime())).toBe('昨天');
  expect(fromNow(new Date(2021, 2, 2, 23, 59).getTime())).toBe('2021年03月02日');
  expect(fromNow(undefined)).toBe('');
});

// A text starting with 2021 is read as a date, since leading numbers below 10000 are taken for
// years. The number 0 stays a valid time here, although `formatDate` treats it as missing.
it.each([
  [1_614_820_000_000, 1_614_820_000_000],
  ['1614820000000', 1_614_820_000_000],
  ['2021-03-04 09:05:07', new Date(2021, 2, 4, 9, 5, 7).getTime()],
  [0, 0],
  [null, NaN],
  ['soon', NaN],
])("the server's time %s is %s", (time, milliseconds) => expect(timeOf(time)).toBe(milliseconds));
