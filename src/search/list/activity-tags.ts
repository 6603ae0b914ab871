import { theme } from '../../kit';
import type { ItemActivity } from './records';

/** Activities that speak from the picture's lower edge, and whose price is the item's price. */
const underPicture: Record<string, { tag: string; color: string }> = {
  simple: { tag: '抢购中', color: theme.activity_tag_simple },
  simpleCategory: { tag: '抢购中', color: theme.activity_tag_simple },
  presell: { tag: '预售中', color: theme.activity_tag_presell },
};
const MAX_SMALL_TAGS = 2;

const isRunning = ({ startAt, expiredAt }: ItemActivity, now: number) =>
  startAt !== undefined && startAt <= now && now < (expiredAt ?? 0);

/** What a card tells of an item's activities. Beside one under the picture only coupons have room. */
export function splitActivityTags(
  activities: readonly (ItemActivity | null)[] | null | undefined,
  now = Date.now(),
) {
  const running = (activities ?? []).filter(
    (activity): activity is ItemActivity => !!activity && isRunning(activity, now),
  );
  const main = running.find(({ code = '' }) => code in underPicture);
  const others = running.filter(({ code = '' }) => !(code in underPicture) && (!main || code === 'coupon'));
  return {
    activityUnderImg: main && { ...main, ...underPicture[main.code!]! },
    activitiesSmall: others.slice(0, MAX_SMALL_TAGS),
  };
}
