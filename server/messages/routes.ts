/*
 * Keeps each user's messages and serves the message centre: unread counts, a summary by type, the
 * lists, and deletion. The first shopper's list starts from `messageSeed`, and `sendMessage` adds
 * to a user's list from other parts of the server. The handlers change the stored messages
 * directly. Each type's messages must stay in order, the latest first, since the summary takes the
 * first as the latest.
 */
import type { MessageType, UserMessage } from '../../src/accounts/user-data/records';
import { removeRow } from '../core/lists';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { HOUR_MS } from '../core/time';
import { seededList } from '../stand-in/shoppers';
import { messageSeed } from './seed';

/**
 * The summary shows the types in this order, including those without messages.
 */
const types = [
  { id: 1, name: '交易物流', icon: 'parcel' },
  { id: 2, name: '售后消息', icon: 'refund' },
  { id: 3, name: '优惠促销', icon: 'coupon' },
  { id: 10, name: '互动消息', icon: 'talk' },
];

type StoredMessage = UserMessage & { typeId: number };
/**
 * Works only for the ids listed above; any other `typeId` throws here.
 */
const nameOf = (typeId: number) => types.find(({ id }) => id === typeId)!.name;

export const messagesOf = seededList('messages', (): StoredMessage[] =>
  messageSeed().map(({ hoursAgo, ...message }, place) => ({
    ...message,
    messageId: place + 1,
    messageType: nameOf(message.typeId),
    sendTime: Date.now() - hoursAgo * HOUR_MS,
  })),
);

/** Lets other endpoint families send a message to a user. */
export function sendMessage(
  userId: number,
  typeId: number,
  message: Omit<UserMessage, 'messageId' | 'messageType' | 'unread'>,
) {
  const messages = messagesOf(`user:${userId}`);
  // One above the highest id, not the length plus one, because deletions leave gaps: after 1, 2
  // and 5 comes 6. The 0 makes an empty list start at 1.
  const messageId = Math.max(0, ...messages.map((known) => known.messageId)) + 1;
  // Added at the front to keep the latest first. The fields after the spread win over those in
  // `message`.
  messages.unshift({
    ...message,
    messageId,
    typeId,
    messageType: nameOf(typeId),
    sendTime: Date.now(),
    unread: true,
  });
}

export const routes = defineRoutes({
  // Guests get 0: they see the bell icon too, and a 401 would send them to the login.
  'GET /api/web/misc/message/unreadCount': ({ user, owner, query: { messageTypeId } }) =>
    (user ? messagesOf(owner) : []).filter(
      ({ unread, typeId }) => unread && (!messageTypeId || typeId === Number(messageTypeId)),
    ).length,
  'GET /api/web/misc/message/queryList': (call): MessageType[] => {
    const messages = messagesOf(call.needOwner());
    return types.map(({ id, name, icon }) => {
      const own = messages.filter(({ typeId }) => typeId === id);
      const unreadCount = own.filter(({ unread }) => unread).length;
      // A type without messages gets an empty text, no `latestMessageTime` and a count of 0.
      return {
        messageTypeId: id,
        messageType: name,
        messageIcon: `/picture/icon/${icon}.png`,
        latestMessageContent: own[0]?.messageContent ?? '',
        ...(own[0]?.sendTime && { latestMessageTime: own[0].sendTime }),
        unreadCount,
        hasUnreadMessage: unreadCount > 0,
      };
    });
  },
  /** Messages count as read once they have been listed. */
  'GET /api/web/misc/message/messageList': (call) => {
    const messages = messagesOf(call.needOwner());
    const own = messages.filter(({ typeId }) => typeId === Number(call.query.messageTypeId));
    const page = pageOf(own, call.query);
    // Copied before the originals are marked, so the client still sees which messages were new.
    // Only this page is marked; later pages stay unread.
    const shown = page.data.map((message) => ({ ...message }));
    for (const message of page.data) message.unread = false;
    return { ...page, data: shown };
  },
  'GET /api/web/misc/message/read': (call) => {
    // Marks the whole type, not just one page. Without a type, the number is NaN and no message
    // changes.
    for (const message of messagesOf(call.needOwner()))
      if (message.typeId === Number(call.query.messageTypeId)) message.unread = false;
    return true;
  },
  'PUT /api/web/misc/message/deleteMessage': (call) =>
    removeRow(messagesOf(call.needOwner()), ({ messageId }) => messageId === Number(call.query.messageId)),
});
