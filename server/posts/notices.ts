/*
 * Tells writers what happened to their posts and comments. The exported functions choose a kind
 * and a title, and notify adds the sender's public profile, the text concerned and a link before
 * handing the message to sendMessage.
 */
import { INTERACTION_MESSAGES } from '../../src/ugc/tables';
import { sendMessage } from '../messages/routes';
import type { Comment, Post } from './forum';
import { authorOf } from './members';

/** Kinds 1 to 3 carry a count of likes. */
const KIND = { postLiked: 1, commentLiked: 2, replyLiked: 3, answered: 4, fromStaff: 6 };

/**
 * The two are told apart by the presence of a title, so a comment must never gain such a field.
 */
type Target = Post | Comment;
const isPost = (target: Target) => 'title' in target;
const nounOf = (target: Target) => (isPost(target) ? '帖子' : target.threadId ? '回复' : '评论');

/**
 * A reply links to its thread: reply 12 in thread 10 on post 3 opens id=10&postId=3.
 */
const addressOf = (target: Target) =>
  isPost(target)
    ? `/ugc/post-detail/${target.id}`
    : `/ugc/all-comment-list?id=${target.threadId ?? target.id}&postId=${target.postId}`;

function notify(
  target: Target,
  senderId: number | undefined,
  news: { title: string; [field: string]: unknown },
) {
  // Nobody is notified of their own action. A notice without a sender passes, and its content then
  // holds no profile fields.
  if (senderId === target.userId) return;
  const evaluatedContent = isPost(target) ? target.title : target.content;
  sendMessage(target.userId, INTERACTION_MESSAGES, {
    messageTitle: news.title,
    messageContent: JSON.stringify({ ...(senderId && authorOf(senderId)), evaluatedContent, ...news }),
    redirectUrl: addressOf(target),
  });
}

export function notifyOfLike(target: Target, userId: number) {
  const messageType = isPost(target) ? KIND.postLiked : target.threadId ? KIND.replyLiked : KIND.commentLiked;
  notify(target, userId, { messageType, title: `赞了你的${nounOf(target)}`, size: target.likers.length });
}

export function notifyOfComment(target: Target, { userId, content }: Comment) {
  const title = `${isPost(target) ? '评论' : '回复'}了你的${nounOf(target)}`;
  notify(target, userId, { messageType: KIND.answered, title, messageContent: content });
}

export const notifyOfReview = (post: Post, verdict: string) =>
  notify(post, undefined, { messageType: KIND.fromStaff, title: '审核了你的帖子', messageContent: verdict });
