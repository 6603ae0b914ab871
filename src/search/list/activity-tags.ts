import { timeOf } from '../../app/hub';
import { theme } from '../../kit';
import type { ItemActivity, SearchItem } from './records';

/** Activities shown as a banner on the picture's lower edge. Their price replaces the item's. */
const underPicture: Record<string, { tag: string; color: string }> = {
  simple: { tag: '抢购中', color: theme.activity_tag_simple },
  simpleCategory: { tag: '抢购中', color: theme.activity_tag_simple },
  presell: { tag: '预售中', color: theme.activity_tag_presell },
};
const MAX_SMALL_TAGS = 2;

const isRunning = ({ startAt, expiredAt }: ItemActivity, now: number) =>
  timeOf(startAt) <= now && now < timeOf(expiredAt);

/** Splits an item's activities into a card's banner and tags. With a banner, only coupon tags are shown. */
export function splitActivityTags(activities: readonly ItemActivity[] | null | undefined, now = Date.now()) {
  const running = (activities ?? []).filter((activity) => isRunning(activity, now));
  const main = running.find(({ code = '' }) => code in underPicture);
  const others = running.filter(({ code = '' }) => !(code in underPicture) && (!main || code === 'coupon'));
  return {
    activityUnderImg: main && { ...main, ...underPicture[main.code!]! },
    activitiesSmall: others.slice(0, MAX_SMALL_TAGS),
  };
}

/** The price that a card shows: that of the activity in its banner, if there is one. */
export const currentPriceOf = ({ activities, lowPrice }: SearchItem) =>
  splitActivityTags(activities).activityUnderImg?.discountPrice ?? lowPrice;
