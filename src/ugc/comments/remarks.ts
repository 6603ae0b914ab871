import type { PostComment, PostReply } from '../records';

/** Maps a reply to a comment's field names, so that both are rendered and replied to alike. */
export const asComment = (reply: PostReply): PostComment => ({
  ...reply,
  nickName: reply.createUser,
  createdDateStr: reply.createdDateStr || reply.createdAtStr,
});

export const repliesOf = (comment: PostComment) => comment.commentDetailInfoList ?? [];

/**
 * Updates one reply, or removes it if `fields` is undefined. Returns the same comment if it lacks the reply.
 */
export function withReply(comment: PostComment, id: number, fields: Partial<PostReply> | undefined) {
  const replies = repliesOf(comment);
  if (!replies.some((reply) => reply.id === id)) return comment;
  const commentDetailInfoList = replies.flatMap((reply) =>
    reply.id !== id ? [reply] : fields ? [{ ...reply, ...fields }] : [],
  );
  return { ...comment, commentDetailInfoList };
}
