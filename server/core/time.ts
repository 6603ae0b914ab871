export const MINUTE_MS = 60_000;
export const HOUR_MS = 60 * MINUTE_MS;
export const DAY_MS = 24 * HOUR_MS;

export const startOfToday = () => new Date().setHours(0, 0, 0, 0);
/** About that many days ago. The offset gives seeded records different times of day without changing their order. */
export const ago = (days: number) => Date.now() - Math.round((days + Math.sin(days * 2.3) / 8) * DAY_MS);
