import type { MyCommentRecord } from '../records';

const GONE = '该内容被隐藏/删除';

/** What a comment or reply of the user has answered. */
export function quoteOf({
  bizCode,
  postTitle,
  targetContent,
  targetNickName,
  targetTargetUserNickName,
}: MyCommentRecord) {
  if (bizCode === 0) return postTitle || GONE;
  if (!targetContent || !targetNickName) return targetContent || GONE;
  return `${targetNickName}${targetTargetUserNickName ? `回复${targetTargetUserNickName}` : ''}: ${targetContent}`;
}
