import { expect, test } from 'vitest';
import { readDate, toExisting } from './date';
import type { DateParts } from './date';

test.each<[DateParts, DateParts]>([
  [
    [2001, 2, 31],
    [2001, 2, 28],
  ],
  [
    [2000, 2, 31],
    [2000, 2, 29],
  ],
  [
    [1900, 2, 29],
    [1900, 2, 28],
  ],
  [
    [2001, 4, 31],
    [2001, 4, 30],
  ],
  [
    [2001, 12, 31],
    [2001, 12, 31],
  ],
])('%j stands on %j', (turned, existing) => {
  expect(toExisting(turned)).toEqual(existing);
});

test.each<[string | undefined, DateParts]>([
  ['1990-01-01 08:00', [1990, 1, 1]],
  ['2003-7-9', [2003, 7, 9]],
  ['2199-7-9', [2026, 7, 9]],
  ['', [1990, 1, 1]],
  [undefined, [1990, 1, 1]],
  ['保密', [1990, 1, 1]],
])('%j reads as %j', (text, date) => {
  expect(readDate(text, 2026)).toEqual(date);
});
