/*
 * Checks how running activities are divided between a card's banner and its small tags, with a
 * fixed time in place of the clock.
 */
import { expect, it } from 'vitest';
import { splitActivityTags } from './activity-tags';
import type { ItemActivity } from './records';

const now = 1000;
/**
 * Runs from 0 to 2000, so it's active at `now` unless `time` says otherwise. The code doubles as
 * the tag.
 */
const activity = (code: string, tag = code, time = {}): ItemActivity => ({
  code,
  tag,
  startAt: 0,
  expiredAt: 2000,
  ...time,
});

// The end is exclusive: an activity that expires exactly at `now` is gone. With a banner, a second
// banner activity isn't shown as a small tag either.
it.each<[string, ItemActivity[], string | undefined, string[]]>([
  ['nothing', [], undefined, []],
  ['two of three tags', [activity('a'), activity('b'), activity('c')], undefined, ['a', 'b']],
  [
    'a flash sale with its coupons alone',
    [activity('full'), activity('simple'), activity('coupon', 'c1'), activity('coupon', 'c2')],
    '抢购中',
    ['c1', 'c2'],
  ],
  ['a presale', [activity('presell'), activity('full')], '预售中', []],
  ['the first under the picture', [activity('simpleCategory'), activity('presell')], '抢购中', []],
  ['an activity that has ended', [activity('simple', 'x', { expiredAt: now })], undefined, []],
  ['an activity to come', [activity('full', 'x', { startAt: now + 1 })], undefined, []],
  ['an activity without a start', [activity('simple', 'x', { startAt: null })], undefined, []],
])('shows %s', (_case, activities, under, small) => {
  const { activityUnderImg, activitiesSmall } = splitActivityTags(activities, now);
  expect([activityUnderImg?.tag, activitiesSmall.map(({ tag }) => tag)]).toEqual([under, small]);
});
