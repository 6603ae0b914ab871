/*
 * Keeps a message list for each user and serves it as an unread count, a summary by type and a
 * list of one type, with deletion. The routes and `tell` read and change the same stored arrays
 * through `messagesOf`, keyed by an owner such as `user:1001`, so a message sent by `tell` shows
 * up in the next request. New messages go to the front, and the summary depends on that order to
 * find the latest one.
 */
import type { MessageType, UserMessage } from '../../src/accounts/user-data/records';
import { defineRoutes } from '../core/router';
import { owned } from '../core/state';
import { pageOf } from '../core/page';
import { needPerson } from './people';

const HOUR_MS = 3600_000;
/**
 * The summary returns one row for each entry here, in this order, even when the user has no
 * message of that type.
 */
const types = [
  { id: 1, name: '交易物流' },
  { id: 2, name: '通知消息' },
  { id: 3, name: '优惠促销' },
  { id: 10, name: '互动消息' },
];

type Kept = UserMessage & { typeId: number };
/**
 * `typeId` must be one of the ids in `types`. For another id `find` returns undefined and reading
 * `name` throws, which in `tell` happens before the message is added.
 */
const nameOf = (typeId: number) => types.find(({ id }) => id === typeId)!.name;

export const messagesOf = owned('messages', (owner): Kept[] =>
  owner === 'user:1001'
    ? [
        {
          messageId: 1,
          typeId: 1,
          messageType: nameOf(1),
          messageTitle: '您的包裹已发出',
          messageContent: '《红楼梦》等2件商品已由仓库发出，点击查看物流。',
          sendTime: Date.now() - 5 * HOUR_MS,
          imageUrl: '',
          redirectUrl: '/orderlist',
          unread: true,
        },
        {
          messageId: 2,
          typeId: 3,
          messageType: nameOf(3),
          messageTitle: '您有一张优惠券即将到期',
          messageContent: '图书满100减20，别错过。',
          sendTime: Date.now() - 30 * HOUR_MS,
          imageUrl: '',
          redirectUrl: '/user/coupons',
          unread: true,
        },
      ]
    : [],
);

/** Lets other endpoint families send a message to a user. */
export function tell(
  userId: number,
  typeId: number,
  message: Omit<UserMessage, 'messageId' | 'messageType' | 'unread'>,
) {
  const messages = messagesOf(`user:${userId}`);
  // One above the highest id in the list, so ids 1 and 2 are followed by 3. The 0 makes the first
  // id 1 when the list is empty.
  const messageId = Math.max(0, ...messages.map((known) => known.messageId)) + 1;
  messages.unshift({
    ...message,
    messageId,
    typeId,
    messageType: nameOf(typeId),
    sendTime: Date.now(),
    unread: true,
  });
}

export const messageRoutes = defineRoutes({
  // Guests see the bell too; a 401 here would send every visitor to the login.
  'GET /api/web/misc/message/unreadCount': ({ user, owner, query: { messageTypeId } }) =>
    (user ? messagesOf(owner) : []).filter(
      ({ unread, typeId }) => unread && (!messageTypeId || typeId === Number(messageTypeId)),
    ).length,
  'GET /api/web/misc/message/queryList': (call): MessageType[] => {
    const messages = messagesOf(`user:${needPerson(call).id}`);
    return types.map(({ id, name }) => {
      // Filtering keeps the order, so `own[0]` is the newest message of this type. A type without
      // messages gets an empty text, no time and a count of 0.
      const own = messages.filter(({ typeId }) => typeId === id);
      const unreadCount = own.filter(({ unread }) => unread).length;
      return {
        messageTypeId: id,
        messageType: name,
        latestMessageContent: own[0]?.messageContent ?? '',
        ...(own[0]?.sendTime && { latestMessageTime: own[0].sendTime }),
        unreadCount,
        hasUnreadMessage: unreadCount > 0,
      };
    });
  },
  /** Messages count as read once they have been listed. */
  'GET /api/web/misc/message/messageList': (call) => {
    const messages = messagesOf(`user:${needPerson(call).id}`);
    const own = messages.filter(({ typeId }) => typeId === Number(call.query.messageTypeId));
    const page = pageOf(own, call.query);
    // Copied before the flags are cleared. `page.data` holds the stored objects, so without the
    // copies the response would show each message as already read.
    const shown = page.data.map((message) => ({ ...message }));
    for (const message of page.data) message.unread = false;
    return { ...page, data: shown };
  },
  'PUT /api/web/misc/message/deleteMessage': (call) => {
    const messages = messagesOf(`user:${needPerson(call).id}`);
    const index = messages.findIndex(({ messageId }) => messageId === Number(call.query.messageId));
    // An unknown id gives -1, and `splice(-1, 1)` would remove the last message instead. The
    // answer is true in both cases.
    if (index >= 0) messages.splice(index, 1);
    return true;
  },
});
