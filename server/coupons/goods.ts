/*
 * Connects activities and items in both directions: from an activity's id to the items on sale
 * that it covers, and from an item to the coupons and promotions on its page.
 */
import type { ItemActivities } from '../../src/item/records';
import { isMallPromotion, promotionsOf, type Promotion } from '../cart/promotions';
import { allItems, type Item } from '../catalogue';
import { DAY_MS, startOfToday } from '../core/time';
import { couponsOfItem, findActivity } from './activities';

/** The items that a coupon or a cart promotion applies to. */
export function itemsOfActivity(activityId: unknown): Item[] {
  // Coupon activities are tried first, so a promotion sharing an id with one would not be found.
  // An unknown id gives an empty list.
  const scope = findActivity(activityId)?.scope;
  const covers = (item: Item) =>
    scope ? scope.covers(item) : promotionsOf(item).some(({ id }) => id === Number(activityId));
  return allItems.filter((item) => item.status === 1 && item.price > 0 && covers(item));
}

/** The coupons and promotions that an item's page shows. */
export function activitiesOfItem(item: Item): ItemActivities {
  const today = startOfToday();
  // Counted from today, so a promotion shown here is always running, with three weeks left.
  const period = { startAt: today - 7 * DAY_MS, expiredAt: today + 21 * DAY_MS };
  const having = (code: Promotion['code']) =>
    promotionsOf(item)
      .filter((promotion) => promotion.code === code)
      .map((promotion) => ({
        platform: isMallPromotion(promotion),
        activity: { id: promotion.id, code, label: promotion.label, desc: promotion.describe, ...period },
      }));
  return {
    coupon: couponsOfItem(item),
    deduction: having('deduction'),
    emit: having('emit'),
    emitFreeGift: having('emitFreeGift'),
  };
}
