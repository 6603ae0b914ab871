import { dropOf } from '.';
import type { Item } from './records';

/** A promotion on a single item: a price drop ("simple") or a presale with a deposit. */
interface ItemActivity {
  id: number;
  code: 'simple' | 'presell';
  label: string;
  startAt: number;
  expiredAt: number;
  /** The item's price during the activity. */
  price: number;
  deposit?: number;
  downloadStartAt?: number;
}

/** The item's running or announced activity, if any. */
export function activityOf(item: Item, now = Date.now()): ItemActivity | undefined {
  const { presale, plannedDrop } = item;
  if (presale && now < presale.expiredAt)
    return { id: item.id * 10 + 2, code: 'presell', label: '预售', price: item.price, ...presale };
  const drop = plannedDrop && now < plannedDrop.expiredAt ? plannedDrop : dropOf(item, now);
  return drop && { id: item.id * 10 + 1, code: 'simple', label: '限时特惠', ...drop };
}

/** The reduced price, if a price drop has begun. */
export function dropPriceOf(item: Item, now = Date.now()): number | undefined {
  const activity = activityOf(item, now);
  return activity?.code === 'simple' && activity.startAt <= now ? activity.price : undefined;
}
