import type { MyCommentRecord } from '../records';

const GONE = '该内容被隐藏/删除';

/** The quoted text that the user's comment or reply responded to. */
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
