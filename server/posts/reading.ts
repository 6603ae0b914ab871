/*
 * Answers the forum's read requests and the two like requests. A request first selects the posts
 * its viewer may see, then cuts out a page, and the render functions turn the rows into the
 * client's records. Visibility depends on the viewer: published posts are public, while authors
 * also see their unapproved ones. `result`, `mayRead` and `windowOf` are exported so that other
 * routes can follow the same conventions.
 */
import { isUnapproved, POST_STATUS } from '../../src/ugc/tables';
import { bare, Refusal } from '../core/answer';
import { pageWindow } from '../core/page';
import { defineRoutes, type CallOf } from '../core/router';
import { findPost, forum, isPublished, needPublished, newestFirst, setLike, type Post } from './forum';
import { authorOf, introductionOf, isMember } from './members';
import { notifyOfLike } from './notices';
import { postDetail, postRow } from './render';
import { adverts, columns } from './seed';

export const result = <Payload>(payload: Payload) => bare({ result: payload });

/** Authors can also read their own posts that await review or were rejected. */
export const mayRead = (post: Post | undefined, viewerId: number | undefined) =>
  isPublished(post) || (!!post && post.userId === viewerId && isUnapproved(post.status));

/** The page size is unlimited, because a refresh requests all loaded rows as one page. */
export const windowOf = (query: { pageNo?: string; pageSize?: string }) =>
  pageWindow(query, Number.MAX_SAFE_INTEGER);

/**
 * Without a `userId` this is the public feed, with pinned posts first; the sort is stable, so both
 * groups stay newest first. With a `userId` it is that person's list, where the owner sees every
 * status except deleted and others see published posts.
 */
function listedPosts({ query, user }: CallOf<'GET /api/quiran/web/ugc/post/list'>) {
  const posts = forum().posts.toSorted(newestFirst);
  if (!query.userId)
    return posts
      .filter((post) => isPublished(post) && (!query.columnId || post.columnId === Number(query.columnId)))
      .toSorted((a, b) => Number(!!b.isPinned) - Number(!!a.isPinned));
  return posts.filter(
    (post) =>
      post.userId === Number(query.userId) &&
      (post.userId === user?.id ? post.status !== POST_STATUS.deleted : isPublished(post)) &&
      (!query.status || post.status === Number(query.status)),
  );
}

const FIRST_ADVERT_AFTER = 3;
const POSTS_BETWEEN_ADVERTS = 12;

/**
 * The result of `setLike` alone decides whether the author is told, so a repeated like must not
 * count as a change. The count is read after the change.
 */
function like(call: CallOf<'POST /api/quiran/web/ugc/post/votedup'>, likes: boolean) {
  const userId = call.needUser().id;
  const post = needPublished(call.body().id);
  if (setLike(post, userId, likes)) notifyOfLike(post, userId);
  return result(post.likers.length);
}

export const readingRoutes = defineRoutes({
  'GET /api/quiran/web/ugc/forumcolumn/list': () => result({ forumColumnItemInfos: columns }),

  'GET /api/quiran/web/ugc/post/list': (call) => {
    const posts = listedPosts(call);
    // `start` is the fallback for a missing or unknown cursor, where `findIndex` gives -1 and
    // adding 1 makes 0. A cursor found at index 109 starts the page at 110.
    const { start, size } = windowOf(call.query);
    // Paging by the `nodeId` cursor avoids repeated rows when new posts arrive between two pages.
    const from = posts.findIndex(({ id }) => id === Number(call.query.nodeId)) + 1 || start;
    const page = posts.slice(from, from + size);
    return result({
      forumPostItemInfos: page.map((post) => postRow(post, call.user?.id)),
      nodeId: page.at(-1)?.id ?? '',
      postTotle: posts.length,
    });
  },

  /** An advertisement's position in the feed doesn't depend on the page size. */
  'GET /api/quiran/web/ugc/advertisement/list': (call) => {
    const { start, size } = windowOf(call.query);
    // Adverts sit after rows 3, 15 and 27 of the whole feed. For the second page of 10 rows,
    // `start` is 10 and the positions become -7, 5 and 17, so just the second advert is kept. A
    // position of 0 belongs to the end of the previous page.
    const placed = adverts
      .map(({ picture, path }, at) => ({
        position: FIRST_ADVERT_AFTER + at * POSTS_BETWEEN_ADVERTS - start,
        advertImage: `/picture/banner/${picture}.png`,
        link: `${call.req.headers.host}${path}`,
      }))
      .filter(({ position }) => position > 0 && position <= size);
    return result({ advertItemInfos: placed, markId: start + size });
  },

  'GET /api/quiran/web/ugc/post/detail': (call) => {
    const post = findPost(call.query.id);
    // An unreadable post gets a normal answer with its status instead of an error. A post that
    // doesn't exist is reported as deleted.
    const refusal = {
      id: Number(call.query.id),
      userId: post?.userId,
      status: post?.status ?? POST_STATUS.deleted,
    };
    return result(post && mayRead(post, call.user?.id) ? postDetail(post, call.user?.id) : refusal);
  },
  'POST /api/quiran/web/ugc/post/votedup': (call) => like(call, true),
  'POST /api/quiran/web/ugc/post/voteddown': (call) => like(call, false),

  'GET /api/quiran/web/ugc/user/show': (call) => {
    // A missing, zero or non-numeric id means the signed-in user.
    const id = Number(call.query.targetUserId) || call.needUser().id;
    if (!isMember(id)) throw new Refusal(404, '用户不存在');
    const { avatar, ...author } = authorOf(id);
    const { comments, saves } = forum();
    // Saves of posts that are no longer published are left out of the count, as they are from the
    // list of saved posts.
    return result({
      ...author,
      avatarUrl: avatar,
      brief: introductionOf(id),
      remarkNum: comments.filter(({ userId, isDeleted }) => userId === id && !isDeleted).length,
      savedNum: saves.filter(({ userId, postId }) => userId === id && isPublished(findPost(postId))).length,
    });
  },
});
