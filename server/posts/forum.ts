import type { PostContentBlock } from '../../src/ugc/records';
import { POST_STATUS } from '../../src/ugc/tables';
import { Refusal } from '../core/answer';
import { state } from '../core/state';
import { seedForum } from './seed';

export interface Writing {
  id: number;
  userId: number;
  at: number;
  title: string;
  blocks: PostContentBlock[];
  columnId?: number;
  itemIds: number[];
}
export interface Post extends Writing {
  status: number;
  isPinned?: boolean;
  isFeatured?: boolean;
  /** The ids of the users who like it. */
  likers: number[];
}
export interface Draft extends Writing {
  /** The post that this draft will replace. */
  postId?: number;
}
export interface Comment {
  id: number;
  postId: number;
  userId: number;
  at: number;
  content: string;
  likers: number[];
  /** For a reply: the top-level comment of its thread, and the comment or reply that it answers. */
  threadId?: number;
  targetId?: number;
  isDeleted?: boolean;
}

export interface Forum {
  lastId: number;
  posts: Post[];
  drafts: Draft[];
  /** The oldest first. */
  comments: Comment[];
  /** The newest first. */
  saves: { id: number; userId: number; postId: number }[];
  reports: { userId: number; postId: number; commentId?: number; reason: number }[];
}

export const forum = () => state('forum', seedForum);
export const nextId = () => ++forum().lastId;

export const findPost = (id: unknown) => forum().posts.find((post) => post.id === Number(id));
export const findComment = (id: unknown) => forum().comments.find((comment) => comment.id === Number(id));

export const isPublished = (post: Post | undefined) => post?.status === POST_STATUS.published;

export function needPublished(id: unknown): Post {
  const post = findPost(id);
  if (!post || !isPublished(post)) throw new Refusal(404, '帖子不存在或暂时无法访问');
  return post;
}

/** Deleting a comment also hides its replies. */
export const isVisible = (comment: Comment | undefined): comment is Comment =>
  !!comment && !comment.isDeleted && !findComment(comment.threadId)?.isDeleted;

export function needComment(id: unknown): Comment {
  const comment = findComment(id);
  if (!isVisible(comment)) throw new Refusal(404, '评论不存在或已被删除');
  return comment;
}

export function needOwn<Entry extends { userId: number }>(userId: number, entry: Entry | undefined): Entry {
  if (!entry) throw new Refusal(404, '内容不存在');
  if (entry.userId !== userId) throw new Refusal(403, '只能操作自己发布的内容');
  return entry;
}

/** A post's top-level comments, the newest first. */
export const commentsOn = (postId: number) =>
  forum()
    .comments.filter((comment) => comment.postId === postId && !comment.threadId && !comment.isDeleted)
    .toReversed();

export const newestFirst = (a: Writing, b: Writing) => b.at - a.at || b.id - a.id;

/** Returns true if this adds a like that wasn't there. */
export function setLike(target: { likers: number[] }, userId: number, likes: boolean) {
  const isNew = likes && !target.likers.includes(userId);
  target.likers = [...target.likers.filter((id) => id !== userId), ...(likes ? [userId] : [])];
  return isNew;
}
