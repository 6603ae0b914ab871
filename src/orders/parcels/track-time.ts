import { formatDate, parseTime } from '../../app/hub';

/**
 * Converts a courier's Beijing time to the device's zone, like the order's own times. Other text is
 * unchanged.
 */
export function trackTime(formatTime: string) {
  const at = parseTime(`${formatTime}+08:00`);
  return at ? formatDate(at) : formatTime;
}
