/*
 * Serves member profiles, levels, points, the daily check-in and the codes for sample machines.
 * Handlers for personal data take the member from `needPerson`, not from an id in the request.
 * Level and points aren't stored: they are worked out from past points, check-ins, completed
 * orders and refunds on each request, so a refund shows at once. The level list is reversed as a
 * copy, because `levelFor` needs the original ascending.
 */
import { randomInt } from 'node:crypto';
import { formatDate } from '../../src/base/time';
import { needPerson } from '../accounts/people';
import { Refusal } from '../core/answer';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { state } from '../core/state';
import { SHOPPER } from '../stand-in/shoppers';
import { levelFor, levels } from './levels';
import { expiringPointsOf, GAIN, pointRecordsOf, pointsOf, signedAt, signIn, spentBy } from './points';

/** The sample machines by phrase, each with the ids of the members who have already used it. */
const machines = new Map<string, number[]>([
  ['bookmark', []],
  ['tea', [SHOPPER.id]],
]);

export const routes = defineRoutes({
  'GET /api/member/profile': (call) => {
    const { id, avatarUrl: avatar, nickname, mobile } = needPerson(call);
    // The level follows the money spent, in fen, and not the points: 45_000 fen gives 秀才, even if
    // points have expired since.
    const { level, name, logo, equityList } = levelFor(spentBy(id));
    return { avatar, nickname, mobile, point: pointsOf(id), memberLevel: { level, name, logo }, equityList };
  },
  'GET /api/quiran/member/profile/info': (call) => {
    const { id, mobile } = needPerson(call);
    const { name, logo } = levelFor(spentBy(id));
    return { levelName: name, levelLogo: logo, point: pointsOf(id), mobile };
  },
  'GET /api/user/profile/current': (call) => {
    const { level, name, logo } = levelFor(spentBy(needPerson(call).id));
    return { memberLevel: { level, name, logo } };
  },
  'GET /api/member/level/list': () => ({ data: levels.toReversed() }),
  'GET /api/member/summary/detail/sum-rest-trade-amount': (call) => spentBy(needPerson(call).id),
  'GET /api/quiran/member/point/list': (call) => pageOf(pointRecordsOf(needPerson(call).id), call.query),
  'GET /api/member/point/history': (call) => pageOf(pointRecordsOf(needPerson(call).id), call.query),
  'GET /api/member/point/up/list': (call) =>
    pageOf(
      pointRecordsOf(needPerson(call).id).filter(({ type }) => type === GAIN),
      call.query,
    ),
  'GET /api/member/point/down/list': (call) =>
    pageOf(
      pointRecordsOf(needPerson(call).id).filter(({ type }) => type !== GAIN),
      call.query,
    ),
  'GET /api/member/point/expired': (call) => ({ point: expiringPointsOf(needPerson(call).id) }),
  'GET /api/quiran/member/level/list': () => levels,
  'GET /api/quiran/member/event/record/sign/list': (call) => {
    const { createdStartAt = '', createdEndAt = '' } = call.query;
    // Times are formatted first and then compared as text with the bounds, which works because the
    // format runs from year down to second. The first ten characters are the day.
    const days = signedAt(`user:${needPerson(call).id}`)
      .map((time) => formatDate(time, 'Y-M-D h:m:s'))
      .filter((time) => createdStartAt <= time && time <= createdEndAt)
      .map((time) => ({ day: time.slice(0, 10) }));
    return pageOf(days, call.query);
  },
  /** Always checks in the signed-in user; the user in the request is ignored. */
  'POST /api/quiran/member/event/record/sign': (call) => ({ success: signIn(needPerson(call).id) }),

  'POST /api/user/wizardcode': (call) => {
    const { id, mobile } = needPerson(call);
    const { phrase = '', mobile: given } = call.body();
    // Checked before the phrase, so a wrong phone number gets the 403 whether or not the machine
    // exists.
    if (given !== mobile) throw new Refusal(403, '手机号与当前账号不符');
    const served = machines.get(phrase);
    // Unknown phrases get a normal answer with an `error` field, not a `Refusal`.
    if (!served) return { error: '活动不存在或已结束' };
    if (served.includes(id)) return { used: '1' };
    // The code is kept under member and phrase, so asking again returns the same one. The upper
    // bound of `randomInt` is exclusive, which gives 100000 to 999999, always six digits.
    return {
      used: '0',
      code: state(`sample code of ${id} at ${phrase}`, () => String(randomInt(100_000, 1_000_000))),
    };
  },
});
