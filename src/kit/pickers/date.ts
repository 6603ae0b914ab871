import { twoDigits } from '../../base/time';
import type { PickerOption } from './wheel';

/** Year, month from 1 to 12, day. */
export type DateParts = [year: number, month: number, day: number];

const firstYear = 1900;
const standard: DateParts = [1990, 1, 1];

export const daysIn = (year: number, month: number) => new Date(year, month, 0).getDate();

const within = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));

/** Clamps to a valid date: changing 31 January to February gives the last day of February. */
export function toExisting([year, month, day]: DateParts, latestYear = Infinity): DateParts {
  const fitting = within(year, firstYear, latestYear);
  return [fitting, within(month, 1, 12), within(day, 1, daysIn(fitting, within(month, 1, 12)))];
}

/** Parses a date such as "1990-1-1"; a time after it is ignored. */
export function readDate(value?: string | DateParts | null, latestYear?: number): DateParts {
  const parts = typeof value === 'string' ? value.split('-').map((part) => parseInt(part, 10)) : value;
  if (parts?.length !== 3 || parts.some((part) => !Number.isFinite(part))) return standard;
  return toExisting(parts as DateParts, latestYear);
}

/** Formats a date as "2024-03-05". */
export const writeDate = (parts: DateParts) => parts.map(twoDigits).join('-');

const numbers = (from: number, to: number, unit: string): PickerOption<number>[] =>
  Array.from({ length: to - from + 1 }, (_, index) => ({
    value: from + index,
    label: `${from + index}${unit}`,
  }));

export const yearOptions = (latestYear: number) => numbers(firstYear, latestYear, '年');
export const monthOptions = numbers(1, 12, '月');
const longestMonth = numbers(1, 31, '日');
export const dayOptions = (days: number) => longestMonth.slice(0, days);
