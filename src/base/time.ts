export const DAY_MS = 86_400_000;

export const twoDigits = (value: number) => String(value).padStart(2, '0');

const TIME_TEXT =
  /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[ T]([01]?\d|2[0-4]):([0-5]\d)(?::([0-5]\d)(?:\.\d+)?)?(Z|[+-]\d\d:?\d\d)?)?$/;

/** The only use of `new Date(…)` with one argument. Its type keeps texts out. */
// oxlint-disable-next-line dates/no-text
export const dateAt = (milliseconds: number) => new Date(milliseconds);

/**
 * Reads "2026-12-26" or "2026-12-26 08:30:00", in the device's zone unless the text names one. Gives undefined for
 * an impossible date and for any other text. By its parts, because the phones' engine reads no "2026/12/26", and
 * every engine takes a plain "2026-12-26" for midnight in UTC.
 */
export function parseTime(text: string): number | undefined {
  const [, ...parts] = TIME_TEXT.exec(text) ?? [];
  const zone = parts.pop();
  const [year = 0, month = 0, day, hour, minute, second] = parts.map((part) => Number(part ?? 0));
  if (!year || new Date(year, month - 1, day).getMonth() !== month - 1) return undefined;
  if (!zone) return new Date(year, month - 1, day, hour, minute, second).getTime();
  // "+05:30" as 530, and "Z" as 0.
  const offset = Number(zone.replace(':', '')) || 0;
  const offsetMinutes = Math.trunc(offset / 100) * 60 + (offset % 100);
  return Date.UTC(year, month - 1, day, hour, minute, second) - offsetMinutes * 60_000;
}

/** Splits a duration into days and [hours, minutes, seconds]. All are zero for a negative duration. */
export function timeLeft(milliseconds: number) {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000));
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  return { days: Math.floor(hours / 24), clock: [hours % 24, minutes % 60, seconds % 60] as const };
}

type Time = number | string | null | undefined;

const millisecondsOf = (time: number | string) => {
  const leading = Number.parseInt(String(time), 10);
  // A leading number below 10000 is the year of a date string, not a timestamp.
  if (leading >= 10000) return leading;
  return typeof time === 'number' ? time : parseTime(time);
};

/**
 * A time that the server sent as milliseconds or as a date's text. NaN if there is none: then no comparison with it
 * holds.
 */
export const timeOf = (time: Time) =>
  time === null || time === undefined ? NaN : (millisecondsOf(time) ?? NaN);

/**
 * Replaces the first occurrence of each of Y, M, D, h, m and s in `format`, in local time. A text that names no time
 * is returned as it is. A missing time gives an empty text: today's date would be a false one.
 */
export function formatDate(time: Time, format = 'Y-M-D h:m:s'): string {
  if (!time || time === '0') return '';
  const milliseconds = millisecondsOf(time);
  if (milliseconds === undefined) return String(time);
  const date = dateAt(milliseconds);
  const fields = {
    Y: date.getFullYear(),
    M: date.getMonth() + 1,
    D: date.getDate(),
    h: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
  };
  return Object.entries(fields).reduce(
    (text, [letter, value]) => text.replace(letter, twoDigits(value)),
    format,
  );
}

/** "2026.12.01-2027.01.01", also for a period that has only one end, or none. */
export function formatPeriod(from: Time, to: Time, mark = '-') {
  const [start, end] = [from, to].map((time) => formatDate(time, 'Y.M.D'));
  if (start && end) return start + mark + end;
  return start ? `${start}起` : end && `至${end}`;
}

/** The time of day for today, "昨天" for yesterday, otherwise the date. */
export function fromNow(time?: number | null): string {
  if (!time) return '';
  const today = new Date();
  today.setHours(0, 0, 0, 0);
  if (time >= today.getTime()) return formatDate(time, 'h:m');
  const yesterday = new Date(today.getFullYear(), today.getMonth(), today.getDate() - 1);
  return time >= yesterday.getTime() ? '昨天' : formatDate(time, 'Y年M月D日');
}
