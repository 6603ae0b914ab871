/*
 * Connects the ugc actions to the community services and writes the answers into the ugc state.
 * Feeds, posts and profiles are held by key and replaced as new objects, and their state is read
 * again after the request, so that changes made meanwhile are kept. A like updates both the loaded
 * post and its row in the feeds. openEditor consumes the postDetail or draftDetail that
 * setPostDetail or getDraftDetail has stored, so one of these must finish before a post or draft
 * is opened for editing.
 */
import type { Id } from '../app/http/endpoints';
import { ApiError, defineEffects, ignoreFailure, pageSize } from '../app/hub';
import type { EffectContext } from '../app/store/model';
import { Toast } from '../kit';
import { EDITOR_TYPE, newPost, openingOf, type SaveRecord } from './editor/form';
import { takeUnsentPost } from './editor/unsent';
import { emptyFeed, withPage, withPost, withRefresh } from './feed/feed';
import type { PostDetail } from './records';
import * as services from './services';
import type { UgcState } from './state';
import { INTERACTION_MESSAGES } from './tables';

type Context = EffectContext<UgcState>;

/**
 * Does nothing for a post that isn't loaded or is null. Otherwise the post becomes a new object,
 * which is how getPostDetail notices a change made during its request.
 */
function changePost({ state, put }: Context, id: Id, fields: Partial<PostDetail>) {
  const { posts } = state();
  if (posts[id]) put({ posts: { ...posts, [id]: { ...posts[id], ...fields } } });
}

/**
 * A TypeError from a lost network isn't an ApiError, so it doesn't count as gone.
 */
const isGone = (failure: unknown) => failure instanceof ApiError && failure.status === 404;

/** The server can respond without having deleted anything. */
function showRefusal(isDeleted: boolean) {
  if (!isDeleted) Toast.info('删除失败');
  return isDeleted;
}

/** Resolves with false if the draft or post being edited no longer exists on the server. */
const savedUnlessGone = ({ id, postid }: SaveRecord, request: Promise<unknown>) =>
  request.then(
    () => true,
    (failure: unknown) => ((id || postid) && isGone(failure) ? false : Promise.reject(failure)),
  );

export const effects = defineEffects('ugc', {
  async getPostColumn(_, { put }) {
    const answer = await services.getPostColumn();
    put({ columns: answer?.forumColumnItemInfos ?? [] });
  },
  async loadFeed({ payload: { column, refresh } }, { state, put }) {
    // A function, since the feed can change while the request runs. The rows in data stay those
    // from before it, and withRefresh compares the two to find newer likes.
    const feed = () => state().feeds[column] ?? emptyFeed;
    const { data, pageNo, nodeId, markId } = feed();
    // A refresh asks for all loaded pages as one: after three pages, page 1 with three times
    // pageSize. An empty feed has pageNo 0, so its refresh asks for a single page.
    const page = await services.getPostList({
      columnId: column === 'all' ? undefined : column,
      ...(refresh
        ? { pageNo: 1, pageSize: (pageNo || 1) * pageSize, nodeId: '', markId: '' }
        : { pageNo: pageNo + 1, pageSize, nodeId, markId }),
    });
    const next = refresh ? withRefresh(feed(), page, data) : withPage(feed(), page);
    put({ feeds: { ...state().feeds, [column]: next } });
  },
  async getUnreadCount(_, { dispatch, put }) {
    if (!(await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }))?.id) return;
    // A failure is silent: the badge keeps its old number.
    const count = await services.getUnreadCount(INTERACTION_MESSAGES).catch(ignoreFailure);
    // A count that isn't a number becomes 0.
    if (count !== undefined) put({ unreadCount: Number(count) || 0 });
  },
  async getUgcUserInfo({ payload: { id } }, { state, put }) {
    const profile = await services.getUgcUserInfo(id);
    // Null records that the server answered without a profile, unlike undefined for one that
    // hasn't been loaded.
    const named = profile ? { ...profile, nickName: profile.nickName ?? profile.nickname } : null;
    put({ profiles: { ...state().profiles, [id]: named } });
  },

  async getPostDetail({ payload: { id } }, { state, put }) {
    // Compared by identity after the request, so a like or another load in between makes this
    // response void.
    const before = state().posts[id];
    const post = await services.getPostDetail(id);
    // What the shopper has changed meanwhile is newer than this response.
    if (state().posts[id] === before) put({ posts: { ...state().posts, [id]: post ?? null } });
  },
  async refreshPostDetail({ payload: { id } }, context) {
    const post = await services.getPostDetail(id);
    if (post) changePost(context, id, { votedNum: post.votedNum });
  },
  async toggleThumbs({ payload: { id, voted } }, context) {
    // voted is the state wanted, not the current one. Nothing changes in the store until the
    // server has answered, so a failure leaves nothing to undo.
    const count = (await services.toggleThumbs({ id, voted })) ?? 0;
    // The count is votedNum in a post but voteNum in a feed row.
    changePost(context, id, { voted, votedNum: count });
    context.put({ feeds: withPost(context.state().feeds, id, { voted, voteNum: count }) });
    return count;
  },
  toggleCommentThumbs: async ({ payload }) => (await services.toggleCommentThumbs(payload)) ?? 0,
  async toggleCollect({ payload: { id, saved } }, context) {
    await (saved ? services.toggleCollect(id) : services.cancelCollect(id));
    changePost(context, id, { saved });
  },
  deletePost: async ({ payload }) => showRefusal(!!(await services.deletePost(payload.id))),
  // A draft that no longer exists counts as deleted.
  deleteDraft: ({ payload }) =>
    services
      .deleteDraft(payload.id)
      .then(Boolean, (failure: unknown) => isGone(failure) || Promise.reject(failure))
      .then(showRefusal),
  getItemDetails: ({ payload }) => services.getItemDetails(payload.items),

  addComment: async ({ payload }) => void (await services.addComment(payload)),
  deleteComment: async ({ payload }) => void (await services.deleteComment(payload.id)),
  createReport: async ({ payload }) => void (await services.createReport(payload)),

  setPostDetail: async ({ payload }, { put }) =>
    put({ postDetail: await services.getPostDetail(payload.id) }),
  getDraftDetail: async ({ payload }, { put }) =>
    put({ draftDetail: await services.getDraftDetail(payload.id) }),
  /**
   * If the post or draft to edit is missing (after a page reload), opens the user's unsent post or a new one.
   */
  async openEditor({ payload: { type = EDITOR_TYPE.new } }, { state, shop, put }) {
    const { postDetail, draftDetail } = state();
    // False for a new post and empty after a page reload; both lead to the unsent post.
    const source = type === EDITOR_TYPE.post ? postDetail : type === EDITOR_TYPE.draft && draftDetail;
    const opening = source
      ? openingOf(type, source)
      : ((await takeUnsentPost(shop().user.baseUser.id, type)) ?? newPost());
    // Cleared so that browser Forward can't reopen a stale post or draft.
    put({ postItemList: opening.postItemList, postDetail: undefined, draftDetail: undefined });
    return opening;
  },
  saveDraft: ({ payload }) => savedUnlessGone(payload, services.saveDraft(payload)),
  postForum: ({ payload }) => savedUnlessGone(payload, services.postForum(payload)),
});
