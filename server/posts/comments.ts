/*
 * Serves the comment side of the forum: listing, writing, deleting, liking and reporting. Handlers
 * take the signed-in user from the call, resolve ids through the forum's need and find helpers,
 * and change the shared forum state directly. The need helpers throw a Refusal, so a handler's
 * checks must come before its first change. Likes and new comments are stored before the notice
 * goes out.
 */
import { showNickName } from '../../src/base/text';
import type { MyCommentRecord } from '../../src/ugc/records';
import { isWithdrawn, MAX_COMMENT_LENGTH, POST_STATUS, reportTypes } from '../../src/ugc/tables';
import { Refusal } from '../core/answer';
import { pageOf } from '../core/page';
import { defineRoutes, type CallOf } from '../core/router';
import {
  commentsOn,
  findComment,
  findPost,
  forum,
  isVisible,
  needComment,
  needOwn,
  needPublished,
  nextId,
  setLike,
  type Comment,
} from './forum';
import { authorOf } from './members';
import { notifyOfComment, notifyOfLike } from './notices';
import { mayRead, result } from './reading';
import { commentRow } from './render';

/**
 * Works from authorOf, which blanks a nickname equal to the phone number and masks the number, so
 * the full number never reaches showNickName.
 */
function nameOf(comment: Comment | undefined) {
  if (!comment) return '';
  const { nickName, mobile } = authorOf(comment.userId);
  return showNickName(nickName, mobile);
}

function myCommentRow(comment: Comment): MyCommentRecord {
  // Relies on the post still being in the forum's list, whatever its status. A top-level comment
  // has no targetId, which becomes NaN in findComment and matches nothing, so the target fields
  // stay empty.
  const post = findPost(comment.postId)!;
  const target = findComment(comment.targetId);
  return {
    id: comment.id,
    bizCode: target ? 1 : 0,
    postId: post.id,
    postTitle: mayRead(post, comment.userId) ? post.title : '',
    content: comment.content,
    nickName: nameOf(comment),
    avatar: authorOf(comment.userId).avatar,
    targetCommentId: comment.threadId ?? comment.id,
    targetContent: isVisible(target) && !isWithdrawn(post.status) ? target.content : '',
    targetNickName: nameOf(target),
    targetTargetUserNickName: nameOf(findComment(target?.targetId)),
  };
}

/**
 * Only a like that wasn't there sends a notice; repeating one or taking it back does not. The
 * notice carries the number of likers, so setLike must run first.
 */
function like(call: CallOf<'POST /api/quiran/web/ugc/comment/voteup'>, likes: boolean) {
  const userId = call.needUser().id;
  const comment = needComment(call.body().id);
  needPublished(comment.postId);
  if (setLike(comment, userId, likes)) notifyOfLike(comment, userId);
  return result(comment.likers.length);
}

export const commentRoutes = defineRoutes({
  'GET /api/quiran/web/ugc/comment/list': ({ query, user }) => {
    // An unknown post is reported as deleted with an empty list. A post the user may not read also
    // gives an empty list, but with its real status.
    const post = findPost(query.postId);
    const postStatus = post?.status ?? POST_STATUS.deleted;
    const { data, total } = pageOf(post && mayRead(post, user?.id) ? commentsOn(post.id) : [], query);
    return result({ commentInfos: data.map((comment) => commentRow(comment, user?.id)), total, postStatus });
  },
  'GET /api/quiran/web/ugc/comment/detail': ({ query, user }) => {
    const comment = findComment(query.id);
    const post = findPost(comment?.postId);
    const postStatus = post?.status;
    const isShown = isVisible(comment) && mayRead(post, user?.id);
    return result({ commentInfos: isShown ? [commentRow(comment, user?.id)] : [], postStatus });
  },
  'GET /api/quiran/web/ugc/comment/my': (call) => {
    const userId = call.needUser().id;
    // Looks only at the comment's own deletion, so a reply stays in its writer's list after the
    // thread's first comment is deleted.
    const own = forum().comments.filter((comment) => comment.userId === userId && !comment.isDeleted);
    return result(pageOf(own.toReversed().map(myCommentRow), call.query));
  },

  'POST /api/quiran/web/ugc/comment/save': (call) => {
    const userId = call.needUser().id;
    const { bizType, targetId } = call.body();
    const content = String(call.body().content ?? '').trim();
    if (!content) throw new Refusal(400, '评论内容不可为空');
    if (content.length > MAX_COMMENT_LENGTH) throw new Refusal(400, `评论不可超过${MAX_COMMENT_LENGTH}字`);
    // With bizType 1 the targetId names a comment, and the post is then taken from that comment.
    // Otherwise it names the post itself.
    const target = bizType === 1 ? needComment(targetId) : undefined;
    const post = needPublished(target?.postId ?? targetId);
    // Threads are one level deep. A reply to comment 10 gets threadId 10 and targetId 10; an
    // answer to that reply, 11, gets threadId 10 and targetId 11.
    const thread = target && { threadId: target.threadId ?? target.id, targetId: target.id };
    const comment = { id: nextId(), postId: post.id, userId, at: Date.now(), content, likers: [], ...thread };
    // Appending keeps the comments oldest first, the order that the lists reverse.
    forum().comments.push(comment);
    notifyOfComment(target ?? post, comment);
    return result(comment.id);
  },
  'POST /api/quiran/web/ugc/comment/delete': (call) => {
    // The comment is only marked, so replies can still find it and be hidden along with it.
    needOwn(call.needUser().id, findComment(call.body().id)).isDeleted = true;
    return result(true);
  },
  'POST /api/quiran/web/ugc/comment/voteup': (call) => like(call, true),
  'POST /api/quiran/web/ugc/comment/votedown': (call) => like(call, false),

  'POST /api/quiran/web/ugc/report/create': (call) => {
    const userId = call.needUser().id;
    const { bizType, postId, cid, reportType } = call.body();
    const comment = bizType === 1 ? needComment(cid) : undefined;
    const target = comment ?? needPublished(postId);
    // A missing type becomes NaN, which has no entry in the table and is refused like an unknown
    // one.
    const reason = Number(reportType);
    if (!reportTypes[reason]) throw new Refusal(400, '请选择举报类型');
    if (target.userId === userId) throw new Refusal(400, '不能举报自己发布的内容');
    forum().reports.push({ userId, postId: comment?.postId ?? target.id, commentId: comment?.id, reason });
    return result(true);
  },
});
