/*
 * Reduces a room record and the visitor's identity to the flat values of a LiveView. viewModelOf
 * takes the owner from ownerOf and the replay id from replayOf, which asks hasPlayback before it
 * parses anything. The clock is a parameter, so a caller can fix the moment that the view
 * describes.
 */
import { safeJsonParse, timeOf } from '../../app/hub';
import { mediaAddress } from '../../base/api-address';
import { settings } from '../../base/settings';
import { liveStatus, type ListedRoom, type LiveRecord, type LiveView, type VisitorInfo } from './records';

/**
 * A vidInfo of "[]" passes, being a non-empty text; whether it holds an id is settled in replayOf.
 */
export const hasPlayback = (room: ListedRoom) =>
  room.liveStatus === liveStatus.ENDED && room.savedStatus === 1 && !!room.vidInfo;

/** The brand that runs the room, or else its host. */
export const ownerOf = ({ brandName, brandLogo, hostInfo }: ListedRoom) =>
  brandName
    ? { brandTitle: brandName, brandLogo: mediaAddress(brandLogo) ?? settings.brandPicture }
    : {
        brandTitle: hostInfo?.nickName ?? '',
        brandLogo: mediaAddress(hostInfo?.imageUrl) ?? settings.hostPicture,
      };

function replayOf(record: LiveRecord) {
  const ids = hasPlayback(record) ? safeJsonParse<unknown>(record.vidInfo ?? '') : [];
  // '["a","b"]' gives 'a'. An empty list, or a parse result that isn't an array, gives '', which
  // viewModelOf takes as no replay.
  return Array.isArray(ids) ? String(ids[0] ?? '') : '';
}

export function viewModelOf(record: LiveRecord, visitor: VisitorInfo, now = Date.now()): LiveView {
  const { concurrentUserId: userId } = record;
  const estimateBegin = timeOf(record.estimateBegin);
  // With neither name, owner stays undefined and spreading it below adds no brand fields.
  const owner = record.brandName || record.userName ? ownerOf(record) : undefined;
  // Compares whole seconds: for a start at 1,000,000 a clock of 1,000,999 is cut to 1,000,000 and
  // isn't due, while 1,001,000 is.
  const isDue = Math.floor(now / 1000) * 1000 > estimateBegin;
  const isliveing = record.liveStatus === liveStatus.LIVE;
  const vid = replayOf(record);
  // Spreading false adds nothing, so estimateBegin is absent once the room is due, and isLived is
  // absent while it is live.
  return {
    channelId: record.channelId,
    channelName: record.channelName,
    coverPic: mediaAddress(record.guidePic),
    ...owner,
    isShowBrand: !!owner?.brandTitle,
    liveDesc: record.liveDesc || '暂无内容',
    islogin: !!userId,
    reserveStatus: !!userId && record.reserveStatus === 1,
    uid: userId ? String(userId) : visitor.uid,
    uName: userId ? (record.concurrentUserNickName ?? '') : visitor.nickName,
    hasCoupon: !vid && !!(record.couponUrl || record.couponPic),
    couponUrl: record.couponUrl || undefined,
    couponPic: mediaAddress(record.couponPic),
    isCld: record.scene !== '3',
    hasShop: !!record.itemLiveDTOS,
    isStartLive: isDue || record.liveStatus !== liveStatus.NOT_STARTED,
    ...(!isDue && { estimateBegin }),
    isliveing,
    ...(!isliveing && { isLived: record.liveStatus === liveStatus.ENDED }),
    offline: record.postStatus === 3,
    vid,
    isVideo: !!vid,
  };
}
