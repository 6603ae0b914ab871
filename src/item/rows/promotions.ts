/*
 * Flattens an item's activities into lists whose rows are sure to have an activity, so callers can
 * read its fields unchecked; missing lists count as empty.
 */
import type { ItemActivities, OfferedActivity } from '../records';

const withActivity = (list: readonly OfferedActivity[] | null | undefined) =>
  list?.filter((row) => row.activity) ?? [];

export const couponsOf = (activities: ItemActivities | null | undefined) => withActivity(activities?.coupon);

/** An item's promotions, mall-wide ones first. */
export function promotionsOf(activities: ItemActivities | null | undefined) {
  // Both halves keep this order among themselves.
  const all = [activities?.deduction, activities?.emitFreeGift, activities?.emit].flatMap(withActivity);
  return [...all.filter(({ platform }) => platform), ...all.filter(({ platform }) => !platform)];
}
