// Stands in for the external service that streams a room's video and chat. The previews' live view calls it.
import { liveStatus } from '../../src/course/live/records';
import { Refusal } from '../core/answer';
import { defineRoutes } from '../core/router';
import type { Owner } from '../core/state';
import { streamOf } from '../courses/media';
import { needRoom, recordingOf, rooms, type ChatMessage, type Room } from './rooms';

/**
 * Limits what one answer carries, not what the room stores: of 60 messages, the client gets
 * numbers 11 to 60.
 */
const MAX_MESSAGES = 50;

export interface RoomNews {
  /** Absent until the host has started. */
  streamUrl?: string;
  hasStopped: boolean;
  isBanned: boolean;
  viewers: number;
  likes: number;
  messages: ChatMessage[];
}

/**
 * An ended room has a picture only if its recording was saved, as in 3004 but not in 3005.
 */
const hasPicture = ({ record }: Room) => record.liveStatus === liveStatus.LIVE || record.savedStatus === 1;

/**
 * A snapshot for one viewer. The handlers for messages and likes build it after their change, so
 * the answer already includes it.
 */
const newsOf = (room: Room, viewer: Owner): RoomNews => ({
  streamUrl: hasPicture(room) ? `/live-service/rooms/${room.record.channelId}/stream` : undefined,
  hasStopped: room.record.liveStatus === liveStatus.ENDED,
  isBanned: room.banned.includes(viewer),
  viewers: room.record.polyvChannelLikesDto?.viewers ?? 0,
  likes: room.record.likes ?? 0,
  messages: room.messages.slice(-MAX_MESSAGES),
});

export const serviceRoutes = defineRoutes({
  'GET /live-service/rooms/:id': (call) => {
    const room = needRoom(call.params.id);
    // Taken before the count goes up, so a first visit to 3002 answers 4936 viewers and stores
    // 4937.
    const news = newsOf(room, call.owner);
    if (!room.viewedBy.includes(call.owner)) {
      room.viewedBy.push(call.owner);
      room.record.polyvChannelLikesDto = { viewers: news.viewers + 1 };
    }
    return news;
  },
  'GET /live-service/rooms/:id/stream': (call) => {
    // The same condition decides whether `newsOf` offers a `streamUrl`, so an offered address
    // works while the room's state lasts.
    if (!hasPicture(needRoom(call.params.id))) throw new Refusal(404, '当前暂无直播');
    return streamOf('video');
  },
  'POST /live-service/rooms/:id/messages': (call) => {
    const room = needRoom(call.params.id);
    if (room.banned.includes(call.owner)) throw new Refusal(403, '已被踢出直播间');
    const { name, content } = call.body();
    // Messages are only appended, which keeps length + 1 unique: after the two greetings, the next
    // id is 3.
    room.messages.push({ id: room.messages.length + 1, name: String(name), content: String(content) });
    return newsOf(room, call.owner);
  },
  'POST /live-service/rooms/:id/likes': (call) => {
    const room = needRoom(call.params.id);
    room.record.likes = (room.record.likes ?? 0) + 1;
    return newsOf(room, call.owner);
  },

  /** The host's actions, for the device panel. Without a `channelId`, uses the first room that fits the action. */
  'POST /api/_stand-in/live': (call) => {
    const { action, channelId } = call.body();
    // Ending and banning both look for a room that is live. If none fits, `needRoom` gets
    // undefined and answers 404.
    const fitting = action === 'start' ? liveStatus.NOT_STARTED : liveStatus.LIVE;
    const room = needRoom(
      channelId ?? rooms().find(({ record }) => record.liveStatus === fitting)?.record.channelId,
    );
    // `end` also adds the recording's fields, so `hasPicture` stays true and viewers can still
    // watch. `ban` applies to the caller, not to another viewer.
    const { record } = room;
    if (action === 'start') record.liveStatus = liveStatus.LIVE;
    else if (action === 'end')
      Object.assign(record, { liveStatus: liveStatus.ENDED }, recordingOf(record.channelId));
    else if (action === 'ban') room.banned.push(call.owner);
    else throw new Refusal(400, 'action: start, end, ban');
    return true;
  },
});
