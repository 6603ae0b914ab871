import type { SaveRecord } from '../../src/ugc/editor/form';
import {
  MAX_CONTENT_LENGTH,
  MAX_GOODS,
  MAX_PICTURES,
  MAX_TITLE_LENGTH,
  POST_STATUS,
} from '../../src/ugc/tables';
import { blocksOf, picturesOf, textOf } from '../../src/ugc/text';
import { findItem } from '../catalogue';
import { bare, Refusal } from '../core/answer';
import { pageOf } from '../core/page';
import { defineRoutes } from '../core/router';
import { findPost, forum, needOwn, newestFirst, nextId, type Draft, type Post } from './forum';
import { tellOfReview } from './notices';
import { result } from './reading';
import { draftDetail, draftRow } from './render';
import { columns } from './seed';

function readWriting(userId: number, { title, content, columnId, itemIds }: Partial<SaveRecord>) {
  const items = [...new Set(String(itemIds ?? '').split(','))].flatMap((id) => findItem(id) ?? []);
  if (items.length > MAX_GOODS) throw new Refusal(400, `最多可选${MAX_GOODS}个商品`);
  return {
    userId,
    at: Date.now(),
    title: String(title ?? ''),
    blocks: blocksOf(content),
    columnId: columns.find(({ id }) => id === Number(columnId))?.id,
    itemIds: items.map(({ id }) => id),
  };
}

function checkForPublishing({ title, blocks, itemIds }: ReturnType<typeof readWriting>) {
  if (!title.trim()) throw new Refusal(400, '标题不能为空');
  if (!blocks.length && !itemIds.length) throw new Refusal(400, '内容不能为空');
  if (
    title.length > MAX_TITLE_LENGTH ||
    textOf(blocks).length > MAX_CONTENT_LENGTH ||
    picturesOf(blocks).length > MAX_PICTURES
  )
    throw new Refusal(400, '帖子内容过长');
}

const isEditable = (post: Post | undefined) =>
  post?.status === POST_STATUS.published || post?.status === POST_STATUS.rejected;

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
const dropDraft = (draft: Draft) => forum().drafts.splice(forum().drafts.indexOf(draft), 1);

const verdicts: Record<string, [status: number, text: string]> = {
  pass: [POST_STATUS.published, '帖子已通过审核，大家都能看到了'],
  reject: [POST_STATUS.rejected, '审核未通过，请重新编辑后提交审核'],
  hide: [POST_STATUS.hidden, '帖子违反社区公约，已被隐藏'],
};

export const writingRoutes = defineRoutes({
  'POST /api/quiran/web/ugc/post/publish': (call) => {
    const userId = call.needUser().id;
    const { id, postid } = call.body();
    const writing = { ...readWriting(userId, call.body()), status: POST_STATUS.waiting };
    checkForPublishing(writing);
    const draft = id ? needDraft(userId, id) : undefined;
    // A draft of a post that has gone meanwhile becomes a new post.
    const before = postid ? needEditable(userId, postid) : [findPost(draft?.postId)].find(isEditable);
    const post = before ? Object.assign(before, writing) : { ...writing, id: nextId(), likers: [] };
    if (!before) forum().posts.push(post);
    if (draft) dropDraft(draft);
    return result(post.id);
  },
  'POST /api/quiran/web/ugc/post/delete': (call) => {
    needOwn(call.needUser().id, findPost(call.body().id)).status = POST_STATUS.deleted;
    return result(true);
  },

  'POST /api/quiran/web/ugc/draft/save': (call) => {
    const userId = call.needUser().id;
    const { id, postid } = call.body();
    const writing = readWriting(userId, call.body());
    if (id) return result(Object.assign(needDraft(userId, id), writing).id);
    const draft = { ...writing, id: nextId(), postId: postid ? needEditable(userId, postid).id : undefined };
    forum().drafts.push(draft);
    return result(draft.id);
  },
  'GET /api/quiran/web/ugc/draft/page': (call) => {
    const userId = call.needUser().id;
    const drafts = forum().drafts.filter((draft) => draft.userId === userId);
    return bare(pageOf(drafts.toSorted(newestFirst).map(draftRow), call.query));
  },
  'GET /api/quiran/web/ugc/draft/detail': (call) =>
    result(draftDetail(needDraft(call.needUser().id, call.query.id))),
  'POST /api/quiran/web/ugc/draft/delete': (call) => {
    dropDraft(needDraft(call.needUser().id, call.body().id));
    return result(true);
  },

  /** `{verdict, id?}` reviews that post, or else all that wait. Answers the ids. */
  'POST /api/_stand-in/review': (call) => {
    const { verdict = '', id } = call.body<{ verdict: string; id: number }>();
    if (!Object.hasOwn(verdicts, verdict)) throw new Refusal(400, 'verdict: pass, reject, hide');
    const [status, text] = verdicts[verdict]!;
    const posts = forum().posts.filter((post) => (id ? post.id === id : post.status === POST_STATUS.waiting));
    for (const post of posts) {
      post.status = status;
      tellOfReview(post, text);
    }
    return posts.map((post) => post.id);
  },
});
