import type { Footprint } from '../../accounts/user-data/records';
import { DAY_MS, formatDate } from '../../app/hub';

const dayOf = (time: number) => formatDate(time, 'Y-M-D');

export function dayHeading(
  { visitAt, visitAtFormat }: Pick<Footprint, 'visitAt' | 'visitAtFormat'>,
  now = Date.now(),
) {
  const day = visitAt && dayOf(visitAt);
  if (day === dayOf(now)) return '今天';
  return day === dayOf(now - DAY_MS) ? '昨天' : visitAtFormat;
}
