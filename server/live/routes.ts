/*
 * Answers the web client's requests about live rooms: details, reservations, items, the word check
 * and reports. The handlers find their room through `needRoom`, so an unknown id ends in its 404.
 * Reservations are stored on the room itself, and reports in a list of their own. The exported
 * table also includes the routes for the video and chat service.
 */
import { liveStatus, type LiveReportRecord } from '../../src/course/live/records';
import { personById } from '../accounts/people';
import { itemNamed } from '../catalogue';
import { listed } from '../catalogue/listed';
import { bare, Refusal } from '../core/answer';
import { pageOf } from '../core/page';
import { defineRoutes, type CallOf } from '../core/router';
import { state } from '../core/state';
import { needRoom, type Room } from './rooms';
import { serviceRoutes } from './service';

const sensitiveWords = ['加微信', '盗版', '代刷', '赌博'];
const reportTypes = ['违法违规', '低俗色情', '虚假宣传', '侵犯版权', '其他'].map((metadata, at) => ({
  id: at + 1,
  metadata,
}));
const reports = () => state('live reports', (): LiveReportRecord[] => []);

/**
 * Splitting an empty string gives one empty name, which the filter drops before the catalogue
 * lookup.
 */
const itemsIn = ({ itemNames }: Room) =>
  itemNames
    .split(',')
    .filter(Boolean)
    .map((name) => listed(itemNamed(name, 2)));

/** Always reserves for the signed-in user; the user in the body is ignored. */
function reserve(call: CallOf<'POST /api/quiran/live/web/reserve/create'>, isReserved: boolean) {
  const { id } = call.needUser();
  const room = needRoom(call.body().channelId);
  if (room.record.liveStatus !== liveStatus.NOT_STARTED) throw new Refusal(400, '直播已经开始');
  // Removing the id first keeps it unique: reserving twice leaves one entry, and cancelling
  // without a reservation changes nothing.
  room.reservedBy = [...room.reservedBy.filter((other) => other !== id), ...(isReserved ? [id] : [])];
  return true;
}

const roomRoutes = defineRoutes({
  'GET /api/quiran/live/liveon/livechannel/detail': (call) => {
    const room = needRoom(call.query.id);
    // Undefined for a guest, whose answer then has no user fields and no `reserveStatus`.
    const viewer = call.user && personById(call.user.id);
    return {
      ...room.record,
      ...(room.itemNames && { itemLiveDTOS: itemsIn(room).map(({ id }) => ({ itemId: id })) }),
      ...(viewer && {
        concurrentUserId: viewer.id,
        concurrentUserNickName: viewer.nickname,
        reserveStatus: room.reservedBy.includes(viewer.id) ? 1 : 0,
      }),
    };
  },
  'GET /api/quiran/live/liveon/livechannel/liveStatus': (call) => ({
    liveStatus: needRoom(call.query.id).record.liveStatus,
  }),
  'POST /api/quiran/live/web/reserve/create': (call) => reserve(call, true),
  'POST /api/quiran/live/web/reserve/cancel': (call) => reserve(call, false),
  'GET /api/quiran/item/live/liveRoomItems/:channelId': (call) => itemsIn(needRoom(call.params.channelId)),
  'POST /api/quiran/live/web/validate/sensitiveValidate': (call) => {
    // Finds the first listed word contained anywhere in the text, and the message names only that
    // one.
    const word = sensitiveWords.find((one) => String(call.body().content).includes(one));
    return bare({ result: { success: !word, message: word ? `包含敏感词：${word}` : '' } });
  },
  'GET /api/misc/configuration/live/paging': (call) => pageOf(reportTypes, call.query),
  'POST /api/quiran/live/report': (call) => {
    const { id: userId } = call.needUser();
    const report = call.body();
    // Called only for its 404, so that no report is stored for an unknown room.
    needRoom(report.liveId);
    if (!report.imageUrls?.length) throw new Refusal(400, '请上传截图凭证');
    // The comparison is strict: the number 1 is accepted, the string '1' is refused.
    if (!reportTypes.some(({ id }) => id === report.reportType)) throw new Refusal(400, '请选择举报类型');
    // `userId` comes after the spread, so a user id in the body can't replace the signed-in one.
    reports().push({ ...(report as LiveReportRecord), userId });
    return true;
  },
  'GET /api/_stand-in/live-reports': reports,
});

export const routes = { ...roomRoutes, ...serviceRoutes };
