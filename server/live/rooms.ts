/*
 * Keeps the sample live rooms in memory and looks them up. `seed` builds them around the current
 * hour, `rooms` gets the shared list from `state`, and `needRoom` picks one by id. Callers receive
 * the room objects themselves, so a handler that changes a status, a like count or a message list
 * changes what later requests see.
 */
import { liveStatus, type ListedRoom, type LiveRecord } from '../../src/course/live/records';
import { Refusal } from '../core/answer';
import { state, type Owner } from '../core/state';
import { HOUR_MS } from '../core/time';

export interface ChatMessage {
  id: number;
  name: string;
  content: string;
}

export interface Room {
  record: LiveRecord;
  /**
   * Catalogue names joined by commas, or empty for a room that sells nothing.
   */
  itemNames: string;
  messages: ChatMessage[];
  reservedBy: number[];
  /**
   * The owners already added to the viewer count, so that polling doesn't count them again.
   */
  viewedBy: Owner[];
  banned: Owner[];
}

const brand = { brandName: 'Norvel书店', brandLogo: '' };
const host = (id: number, nickName: string) => ({
  userName: nickName,
  hostInfo: { id, nickName, imageUrl: `/picture/avatar/${id}.png` },
});
const coupon = { couponUrl: '/activity/coupons', couponPic: '/picture/icon/coupon.png' };
export const recordingOf = (channelId: number) => ({
  savedStatus: 1,
  vidInfo: JSON.stringify([`r${channelId}`]),
});

function seed(): Room[] {
  // Rounding down makes every start fall on a full hour: at 14:37 UTC, `inHours` 27 gives 17:00
  // the next day.
  const thisHour = Math.floor(Date.now() / HOUR_MS) * HOUR_MS;
  const room = (
    channelId: number,
    channelName: string,
    banner: string,
    inHours: number,
    itemNames: string,
    fields: Partial<LiveRecord> & Pick<LiveRecord, 'liveStatus'>,
  ): Room => {
    const picture = `/picture/banner/${banner}.png`;
    // Sample figures come from the id's last digit: 3002 starts with 2 × 1203 = 2406 likes and 2³
    // × 617 = 4936 viewers.
    const hasBegun = fields.liveStatus !== liveStatus.NOT_STARTED;
    // Built anew for each room, because chat messages are pushed into this array.
    const greetings = [
      { id: 1, name: '书友小满', content: '来啦，今天讲哪一本？' },
      { id: 2, name: '南窗', content: '上次推荐的已经读完了，很喜欢' },
    ];
    return {
      record: {
        channelId,
        channelName,
        coverPic: picture,
        guidePic: picture,
        estimateBegin: thisHour + inHours * HOUR_MS,
        likes: hasBegun ? (channelId % 10) * 1203 : 0,
        polyvChannelLikesDto: { viewers: hasBegun ? (channelId % 10) ** 3 * 617 : 0 },
        scene: '1',
        postStatus: 1,
        categoryId: 1,
        categoryName: '读书会',
        ...fields,
      },
      itemNames,
      messages: hasBegun ? greetings : [],
      reservedBy: [],
      viewedBy: [],
      banned: [],
    };
  };
  return [
    room(3001, '周末读书会：一起读《红楼梦》', 'live-classics', 27, '红楼梦,西游记,水浒传', {
      ...brand,
      ...coupon,
      liveStatus: liveStatus.NOT_STARTED,
      liveDesc: '从第一回读起，聊聊大观园里的人和事。直播间有优惠券，也有编辑挑好的版本。',
    }),
    room(3002, '编辑带你挑世界名著', 'live-world', -1, '小王子,红与黑,简·爱', {
      ...brand,
      ...coupon,
      liveStatus: liveStatus.LIVE,
      liveDesc: '同一本书有那么多译本，该选哪一个？',
    }),
    room(3003, '今晚读诗', 'live-poetry', -2, '唐诗三百首,宋词三百首', {
      ...host(31, '沈知秋'),
      ...coupon,
      liveStatus: liveStatus.LIVE,
      scene: '3',
      liveDesc: '睡前半小时，读三首诗。',
    }),
    room(3004, '给孩子的第一座书架', 'live-children', -50, '绿野仙踪,安徒生童话全集', {
      ...host(32, '苏小禾'),
      ...recordingOf(3004),
      liveStatus: liveStatus.ENDED,
    }),
    room(3005, '民国书房夜谈', 'topic-shanghai', -120, '', { ...brand, liveStatus: liveStatus.ENDED }),
    room(3006, '纸上园林', 'topic-art', -200, '', { ...brand, liveStatus: liveStatus.ENDED, postStatus: 3 }),
  ];
}

export const rooms = () => state('live rooms', seed);

/**
 * Converts the id, so '3001' from a URL matches 3001. A missing id becomes NaN, matches no room
 * and gets the 404.
 */
export function needRoom(channelId: unknown): Room {
  const room = rooms().find(({ record }) => record.channelId === Number(channelId));
  if (!room) throw new Refusal(404, '直播间不存在');
  return room;
}

/** The rooms for designed pages: all except the offline ones. */
export const listedRooms = (): ListedRoom[] =>
  rooms()
    .map(({ record }) => record)
    .filter(({ postStatus }) => postStatus !== 3);
