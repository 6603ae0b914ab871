export const DAY_MS = 86_400_000;

export const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Splits a duration into days and [hours, minutes, seconds]. All are zero for a negative duration. */
export function timeLeft(milliseconds: number) {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000));
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  return { days: Math.floor(hours / 24), clock: [hours % 24, minutes % 60, seconds % 60] as const };
}
