/*
 * Keeps the users' collections of posts: saving, listing, and removing one row or all of them.
 * Every removal goes through `removeOwn`, which limits it to the signed-in user's rows. The rows
 * live in `forum().saves`, newest first.
 */
import type { CollectedPost } from '../../src/accounts/user-data/records';
import { summaryOf } from '../../src/ugc/text';
import { Refusal } from '../core/answer';
import type { Call } from '../core/call';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { findPost, forum, isPublished, needPublished, nextId, type Forum } from './forum';
import { authorOf } from './members';
import { result } from './reading';
import { timeText } from './render';

type Save = Forum['saves'][number];

/** Returns true if a row was removed. */
function removeOwn(call: Call<never>, isIt: (save: Save) => boolean) {
  const userId = call.needUser().id;
  // The filter below puts a new array on the forum, so `saves` keeps the old length for the
  // comparison.
  const { saves } = forum();
  forum().saves = saves.filter((save) => save.userId !== userId || !isIt(save));
  return forum().saves.length < saves.length;
}

/**
 * The post must exist; the list route ensures this by filtering with `isPublished` first.
 */
function collectedRow({ id, postId }: Save): CollectedPost {
  const { userId, title, blocks, at } = findPost(postId)!;
  return {
    ...authorOf(userId),
    id,
    postId,
    title,
    brief: summaryOf(blocks).brief,
    publishedAt: timeText(at),
  };
}

export const saveRoutes = defineRoutes({
  'POST /api/quiran/web/ugc/save/save': (call) => {
    const userId = call.needUser().id;
    const postId = needPublished(call.body().postId).id;
    // Saving a post again moves it to the front instead of adding a second row.
    removeOwn(call, (save) => save.postId === postId);
    forum().saves.unshift({ id: nextId(), userId, postId });
    return result(true);
  },
  /** By the post's id. */
  'POST /api/quiran/web/ugc/save/savecancel': (call) =>
    result(removeOwn(call, ({ postId }) => postId === Number(call.body().id))),

  'GET /api/quiran/web/ugc/save/page': (call) => {
    const userId = call.needUser().id;
    // Rows of unpublished posts are hidden but kept, so they return if the post is published
    // again.
    const own = forum().saves.filter((save) => save.userId === userId && isPublished(findPost(save.postId)));
    return result(pageOf(own.map(collectedRow), call.query));
  },
  'POST /api/quiran/web/ugc/save/cancel': (call) => {
    // The query's `id` is that of the saved row, while the body's `postId` is that of the post.
    // With neither, the comparison is with NaN, nothing matches and the answer is 404.
    const isNamed = ({ id, postId }: Save) =>
      call.query.id ? id === Number(call.query.id) : postId === Number(call.body()?.postId);
    if (!removeOwn(call, isNamed)) throw new Refusal(404, '记录不存在');
    return true;
  },
  'POST /api/quiran/web/ugc/save/clear': (call) => {
    removeOwn(call, () => true);
    return true;
  },
});
