/*
 * Handles drafts, publishing, deletion and the staff's review of posts. Text enters through
 * `readWriting`, which cleans it up for drafts and posts alike; just publishing also applies
 * `checkForPublishing`. Publishing puts a post into the waiting status, whether it is new or
 * edited, and a review step then decides whether readers see it. Ownership is checked by `needOwn`
 * before a user's draft or post is changed.
 */
import type { SaveRecord } from '../../src/ugc/editor/form';
import {
  contentMaxLength,
  MAX_GOODS,
  MAX_PICTURES,
  MAX_TITLE_LENGTH,
  POST_STATUS,
} from '../../src/ugc/tables';
import { blocksOf, picturesOf, textOf } from '../../src/ugc/text';
import { findItem } from '../catalogue';
import { bare, Refusal } from '../core/answer';
import { defineRoutes } from '../core/router';
import { shopSteps } from '../stand-in/shop-steps';
import { findPost, forum, isPublished, needOwn, newestFirst, nextId, type Draft, type Post } from './forum';
import { notifyOfReview } from './notices';
import { result, windowOf } from './reading';
import { draftDetail, draftRow } from './render';
import { columns } from './seed';

function readWriting(userId: number, { title, content, columnId, itemIds }: Partial<SaveRecord>) {
  // Duplicates and unknown ids are dropped before the limit is applied, so they don't count
  // towards it.
  const items = [...new Set(String(itemIds ?? '').split(','))].flatMap((id) => findItem(id) ?? []);
  if (items.length > MAX_GOODS) throw new Refusal(400, `最多可选${MAX_GOODS}个商品`);
  // `at` is the time of this save, so an edited post or draft moves up in the lists sorted by
  // time. An unknown column becomes undefined.
  return {
    userId,
    at: Date.now(),
    title: String(title ?? ''),
    blocks: blocksOf(content),
    columnId: columns.find(({ id }) => id === Number(columnId))?.id,
    itemIds: items.map(({ id }) => id),
  };
}

/**
 * Drafts skip these checks and may be incomplete. A post needs a title that isn't blank, and
 * either content or linked goods.
 */
function checkForPublishing({ title, blocks, itemIds }: ReturnType<typeof readWriting>) {
  if (!title.trim()) throw new Refusal(400, '标题不能为空');
  if (!blocks.length && !itemIds.length) throw new Refusal(400, '内容不能为空');
  if (
    title.length > MAX_TITLE_LENGTH ||
    textOf(blocks).length > contentMaxLength ||
    picturesOf(blocks).length > MAX_PICTURES
  )
    throw new Refusal(400, '帖子内容过长');
}

const isEditable = (post: Post | undefined) =>
  post?.status === POST_STATUS.published || post?.status === POST_STATUS.rejected;

/**
 * Ownership comes first, so someone else's post is refused with 403 whatever its status, and the
 * author's own waiting post with 400.
 */
function needEditable(userId: number, id: unknown) {
  const post = needOwn(userId, findPost(id));
  if (!isEditable(post)) throw new Refusal(400, '该帖子当前不能编辑');
  return post;
}

const needDraft = (userId: number, id: unknown) =>
  needOwn(
    userId,
    forum().drafts.find((draft) => draft.id === Number(id)),
  );
/**
 * The draft must be in the list, as one from `needDraft` is: for a missing one `indexOf` gives -1,
 * and `splice` would remove the last draft.
 */
const dropDraft = (draft: Draft) => forum().drafts.splice(forum().drafts.indexOf(draft), 1);

const withPost = shopSteps('帖子', () => forum().posts.toSorted(newestFirst));

/** The staff's review of a waiting post. A post that is already published can still be hidden. */
const review = (status: number, verdict: string) =>
  withPost(
    (post) => post.status === POST_STATUS.waiting || (status === POST_STATUS.hidden && isPublished(post)),
    (post) => {
      post.status = status;
      notifyOfReview(post, `帖子${verdict}`);
    },
  );

export const writingRoutes = defineRoutes({
  'POST /api/quiran/web/ugc/post/publish': (call) => {
    const userId = call.needUser().id;
    const { id, postid } = call.body();
    const writing = { ...readWriting(userId, call.body()), status: POST_STATUS.waiting };
    // Checks come before changes, so a refused request leaves the draft and the post as they were.
    checkForPublishing(writing);
    const draft = id ? needDraft(userId, id) : undefined;
    // If the draft's post has been deleted in the meantime, the draft becomes a new post.
    const before = postid ? needEditable(userId, postid) : [findPost(draft?.postId)].find(isEditable);
    // Assigning onto the existing post keeps its id and likes, and with the id its comments and
    // saves. A post named by `postid` must be editable, or the request is refused; one linked
    // through the draft is skipped when it isn't.
    const post = before ? Object.assign(before, writing) : { ...writing, id: nextId(), likers: [] };
    if (!before) forum().posts.push(post);
    if (draft) dropDraft(draft);
    return result(post.id);
  },
  'POST /api/quiran/web/ugc/post/delete': (call) => {
    // The row stays with a deleted status, so comments and saves can still look up their post.
    needOwn(call.needUser().id, findPost(call.body().id)).status = POST_STATUS.deleted;
    return result(true);
  },

  'POST /api/quiran/web/ugc/draft/save': (call) => {
    const userId = call.needUser().id;
    const { id, postid } = call.body();
    const writing = readWriting(userId, call.body());
    // Saving over a draft keeps its id and its link to a post; a `postid` in the request is
    // ignored here.
    if (id) return result(Object.assign(needDraft(userId, id), writing).id);
    const draft = { ...writing, id: nextId(), postId: postid ? needEditable(userId, postid).id : undefined };
    forum().drafts.push(draft);
    return result(draft.id);
  },
  'GET /api/quiran/web/ugc/draft/page': (call) => {
    const userId = call.needUser().id;
    const drafts = forum().drafts.filter((draft) => draft.userId === userId);
    const { start, size } = windowOf(call.query);
    const page = drafts.toSorted(newestFirst).slice(start, start + size);
    // `total` counts the user's drafts before paging.
    return bare({ data: page.map(draftRow), total: drafts.length });
  },
  'GET /api/quiran/web/ugc/draft/detail': (call) =>
    result(draftDetail(needDraft(call.needUser().id, call.query.id))),
  'POST /api/quiran/web/ugc/draft/delete': (call) => {
    dropDraft(needDraft(call.needUser().id, call.body().id));
    return result(true);
  },

  'POST /api/_stand-in/shop/pass-post': review(POST_STATUS.published, '已通过审核'),
  'POST /api/_stand-in/shop/reject-post': review(POST_STATUS.rejected, '未通过审核，请重新编辑'),
  'POST /api/_stand-in/shop/hide-post': review(POST_STATUS.hidden, '违反社区公约，已被隐藏'),
});
