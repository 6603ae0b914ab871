/*
 * Reads an item's coupons and promotions as plain lists, treating missing lists as empty and
 * dropping rows without an `activity`.
 */
import type { ItemActivities, OfferedActivity } from '../../item/records';

const rowsOf = (list: readonly OfferedActivity[] | null | undefined) =>
  list?.filter((row) => row?.activity) ?? [];

export const couponsOf = (activities: ItemActivities | null | undefined) => rowsOf(activities?.coupon);

/** An item's promotions, mall-wide ones first. */
export function promotionsOf(activities: ItemActivities | null | undefined) {
  // Filtering keeps this order within both the mall-wide and the remaining rows.
  const all = [activities?.deduction, activities?.emitFreeGift, activities?.emit].flatMap(rowsOf);
  return [...all.filter(({ platform }) => platform), ...all.filter(({ platform }) => !platform)];
}
