export const POST_STATUS = { published: 2, waiting: 1, hidden: -1, rejected: -2, deleted: -3 } as const;

/** Awaiting review or rejected: only the author can read the post, and it accepts no comments or likes. */
export const isUnapproved = (status: number | undefined) =>
  status === POST_STATUS.waiting || status === POST_STATUS.rejected;
/** Hidden or deleted: no one can read the post or its comments. */
export const isWithdrawn = (status: number | undefined) =>
  status === POST_STATUS.hidden || status === POST_STATUS.deleted;

/** The kinds of goods that a post can link. */
export const businessTypes: Readonly<Record<number, string>> = {
  1: '非图',
  2: '图书',
  3: '电子书',
  4: 'Sollan',
  5: '音视频',
};

/** A reason's index is its `reportType`. */
export const reportTypes = ['恶意攻击谩骂', '政治反动', '低俗色情', '内容抄袭', '信息不实', '其他违法信息'];

/** The message type of comments and likes. */
export const INTERACTION_MESSAGES = 10;

export const MAX_TITLE_LENGTH = 30;
export const contentMaxLength = 2000;
export const MAX_PICTURES = 9;
export const MAX_GOODS = 5;
export const MAX_COMMENT_LENGTH = 140;
