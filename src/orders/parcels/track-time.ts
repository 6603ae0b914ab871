import { formatDate } from '../../base/format';

const FULL_TIME = /^(\d{4}-\d\d-\d\d) (\d\d:\d\d:\d\d)$/;

/** A courier's Beijing time in the device's zone, like the order's own times. Any other text stays as it is. */
export function trackTime(formatTime: string) {
  const [, day, time] = FULL_TIME.exec(formatTime) ?? [];
  const at = day && Date.parse(`${day}T${time}+08:00`);
  return at ? formatDate(at) : formatTime;
}
