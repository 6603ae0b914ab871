/*
 * Runs an activity in which friends help a user to earn coupons. The list of helpers is kept per
 * starting user, and its length is the progress that the page shows. Each call first goes through
 * `read`, which checks the activity and the starter. Adding a helper can reach a level, and the
 * coupon for it then goes to the starter, not to the helper.
 */
import type { Help as HelpRequest } from '../../src/item/endpoints';
import type { FriendHelpAnswer, Helper } from '../../src/item/friend-help/records';
import type { ItemActivities } from '../../src/item/records';
import { personById } from '../accounts/people';
import { itemNamed, type Item } from '../catalogue';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { defineRoutes } from '../core/router';
import { state } from '../core/state';
import { DAY_MS } from '../core/time';
import { giveCoupon } from '../coupons/held';

const activity = { id: 7001, code: 'friendHelp', label: '好友助力', desc: '邀请好友助力，领取优惠券' };
/**
 * `helpNum` is the total number of helpers needed, not the number since the previous level.
 */
const levels = [
  { helpNum: 3, helpAward: '满30减5元优惠券', couponId: 507 },
  { helpNum: 6, helpAward: '满50减12元优惠券', couponId: 508 },
];
const rules =
  '<p>1. 发起助力后，把链接分享给好友。</p><p>2. 每位好友可为您助力一次。</p><p>3. 达到人数后，优惠券自动放入您的账户。</p>';

/** One ebook can be had for less with the help of friends. */
export const helpActivityOf = (item: Item): ItemActivities =>
  item.id === itemNamed('呐喊', 3).id
    ? {
        friendHelp: [
          {
            activity: { ...activity, startAt: Date.now() - 3 * DAY_MS, expiredAt: Date.now() + 20 * DAY_MS },
          },
        ],
      }
    : {};

/**
 * `helperId` serves to recognise a repeated helper; the list call leaves it out of its answer.
 */
type Help = Helper & { helperId: number };
/** The friends who have helped, by the user who started the activity. */
const helpers = (userId: number) => state(`helpers of ${userId}`, (): Help[] => []);

/**
 * Converts the ids to numbers, so strings work too. A missing `helpUserId` becomes NaN, which
 * equals no helper's id.
 */
function read(call: Call<never>) {
  const { userId, helpUserId, activityId } = call.body<HelpRequest>();
  if (Number(activityId) !== activity.id || !personById(Number(userId))) throw new Refusal(404, '活动不存在');
  return { userId: Number(userId), helpUserId: Number(helpUserId) };
}

export const routes = defineRoutes({
  'POST /api/quiran/member/event/record/help/list': (call): FriendHelpAnswer => {
    const { userId } = read(call);
    // `read` has already refused unknown starters, so the person exists here.
    const starter = personById(userId)!;
    return {
      sponsorInfo: {
        avatarUrl: starter.avatarUrl,
        nickname: starter.nickname,
        alreadyHelpNum: helpers(userId).length,
      },
      activityInfo: {
        activityName: activity.desc,
        helpRule: rules,
        helpSponsorList: levels.map(({ helpNum, helpAward }) => ({ helpNum, helpAward })),
        helpAssistant: '',
      },
      helpRecordInfoList: helpers(userId).map(({ avatarUrl }) => ({ avatarUrl })),
      effective: true,
    };
  },
  /** The helper is always the signed-in user; the request's `helpUserId` is ignored. */
  'POST /api/quiran/member/event/record/help': (call) => {
    const { userId } = read(call);
    const helper = personById(call.needUser().id);
    const rows = helpers(userId);
    // Nobody can help themselves or help the same starter twice. These cases answer false instead
    // of raising a refusal.
    if (!helper || helper.id === userId || rows.some(({ helperId }) => helperId === helper.id)) return false;
    rows.push({ helperId: helper.id, avatarUrl: helper.avatarUrl });
    // The exact match gives each coupon once, as rows are added one at a time: the third helper
    // brings the first, the fourth and fifth nothing, the sixth the second.
    const reached = levels.find(({ helpNum }) => helpNum === rows.length);
    if (reached) giveCoupon(`user:${userId}`, reached.couponId);
    return true;
  },
  'POST /api/quiran/member/check/exists/help': (call) => {
    // Here the request's `helpUserId` does count, unlike in the call above.
    const { userId, helpUserId } = read(call);
    return helpers(userId).some(({ helperId }) => helperId === helpUserId);
  },
});
