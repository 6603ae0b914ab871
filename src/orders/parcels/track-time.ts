import { formatDate } from '../../base/format';

const FULL_TIME = /^(\d{4}-\d\d-\d\d) (\d\d:\d\d:\d\d)$/;

/**
 * Converts a courier's Beijing time to the device's zone, like the order's own times. Other text is
 * unchanged.
 */
export function trackTime(formatTime: string) {
  const [, day, time] = FULL_TIME.exec(formatTime) ?? [];
  const at = day && Date.parse(`${day}T${time}+08:00`);
  return at ? formatDate(at) : formatTime;
}
