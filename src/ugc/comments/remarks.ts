import type { PostComment, PostReply } from '../records';

/** A reply under a comment's field names, so that both are drawn and answered alike. */
export const asComment = (reply: PostReply): PostComment => ({
  ...reply,
  nickName: reply.createUser,
  createdDateStr: reply.createdDateStr || reply.createdAtStr,
});

export const repliesOf = (comment: PostComment) => comment.commentDetailInfoList?.filter(Boolean) ?? [];

/** Changes or, with `undefined`, removes one reply. A comment without it keeps its identity. */
export function withReply(comment: PostComment, id: number, fields: Partial<PostReply> | undefined) {
  const replies = repliesOf(comment);
  if (!replies.some((reply) => reply.id === id)) return comment;
  const commentDetailInfoList = replies.flatMap((reply) =>
    reply.id !== id ? [reply] : fields ? [{ ...reply, ...fields }] : [],
  );
  return { ...comment, commentDetailInfoList };
}
