import { twoDigits } from '../../app/hub';

/** Minutes and seconds; there is no field for hours. */
export function formatTime(milliseconds: number | null | undefined) {
  const seconds = Math.floor((milliseconds || 0) / 1000);
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}
