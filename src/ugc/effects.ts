import type { Id } from '../app/http/endpoints';
import { defineEffects, pageSize } from '../app/hub';
import type { EffectContext } from '../app/store/model';
import { forgetUnsentPost, unsentPostOf } from '../app/unsent-post';
import { EDITOR_TYPE, editableBlocks, newPost, openingOf, type EditorOpening } from './editor/form';
import { emptyFeed, withPage, withPost, withRefresh } from './feed/feed';
import type { PostDetail } from './records';
import * as services from './services';
import type { UgcState } from './state';
import { INTERACTION_MESSAGES } from './tables';

type Context = EffectContext<UgcState>;

function changePost({ state, put }: Context, id: Id, fields: Partial<PostDetail>) {
  const { posts } = state();
  if (posts[id]) put({ posts: { ...posts, [id]: { ...posts[id], ...fields } } });
}

async function takeUnsentPost(userId: Id | undefined): Promise<EditorOpening | undefined> {
  const unsent = await unsentPostOf(userId);
  if (!unsent) return undefined;
  await forgetUnsentPost();
  const { type, form, postItemList } = unsent;
  return { type, form: { ...form, content: editableBlocks(form.content) }, postItemList };
}

export const effects = defineEffects('ugc', {
  async getPostColumn(_, { put }) {
    const answer = await services.getPostColumn();
    put({ columns: answer?.forumColumnItemInfos?.filter(Boolean) ?? [] });
  },
  async loadFeed({ payload: { column, refresh } }, { state, put }) {
    const feed = () => state().feeds[column] ?? emptyFeed;
    const { pageNo, nodeId, markId } = feed();
    const page = await services.getPostList({
      columnId: column === 'all' ? undefined : column,
      ...(refresh
        ? { pageNo: 1, pageSize: (pageNo || 1) * pageSize, nodeId: '', markId: '' }
        : { pageNo: pageNo + 1, pageSize, nodeId, markId }),
    });
    put({ feeds: { ...state().feeds, [column]: (refresh ? withRefresh : withPage)(feed(), page) } });
  },
  async getUnreadCount(_, { dispatch, put }) {
    if (!(await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }))?.id) return;
    // A badge isn't worth a message: it keeps its number.
    const count = await services.getUnreadCount(INTERACTION_MESSAGES).catch(() => undefined);
    if (count !== undefined) put({ unreadCount: Number(count) || 0 });
  },
  async getUgcUserInfo({ payload: { id } }, { state, put }) {
    const profile = await services.getUgcUserInfo(id);
    const named = profile ? { ...profile, nickName: profile.nickName ?? profile.nickname } : null;
    put({ profiles: { ...state().profiles, [id]: named } });
  },

  async getPostDetail({ payload: { id } }, { state, put }) {
    const post = await services.getPostDetail(id);
    put({ posts: { ...state().posts, [id]: post ?? null } });
  },
  async refreshPostDetail({ payload: { id } }, context) {
    const post = await services.getPostDetail(id);
    if (post) changePost(context, id, { votedNum: post.votedNum });
  },
  async toggleThumbs({ payload: { id, voted } }, context) {
    const count = (await services.toggleThumbs({ id, voted })) ?? 0;
    changePost(context, id, { voted, votedNum: count });
    context.put({ feeds: withPost(context.state().feeds, id, { voted, voteNum: count }) });
    return count;
  },
  toggleCommentThumbs: async ({ payload }) => (await services.toggleCommentThumbs(payload)) ?? 0,
  async toggleCollect({ payload: { id, saved } }, context) {
    await (saved ? services.toggleCollect(id) : services.cancelCollect(id));
    changePost(context, id, { saved });
  },
  deletePost: async ({ payload }) => !!(await services.deletePost(payload.id)),
  deleteDraft: async ({ payload }) => !!(await services.deleteDraft(payload.id)),
  getItemDetails: ({ payload }) => services.getItemDetails(payload.items),

  addComment: async ({ payload }) => void (await services.addComment(payload)),
  deleteComment: async ({ payload }) => void (await services.deleteComment(payload.id)),
  createReport: async ({ payload }) => void (await services.createReport(payload)),

  setPostDetail: async ({ payload }, { put }) =>
    put({ postDetail: await services.getPostDetail(payload.id) }),
  getDraftDetail: async ({ payload }, { put }) =>
    put({ draftDetail: await services.getDraftDetail(payload.id) }),
  /** Without the post or draft to edit, as after a reload of the page: the user's unsent post, or a new one. */
  async openEditor({ payload: { type = EDITOR_TYPE.new } }, { state, shop, put }) {
    const { postDetail, draftDetail } = state();
    const source = type === EDITOR_TYPE.post ? postDetail : type === EDITOR_TYPE.draft && draftDetail;
    const opening = source
      ? openingOf(type, source)
      : ((await takeUnsentPost(shop().user.baseUser.id)) ?? newPost());
    // The browser's Forward must not bring back what has been changed or used up since.
    put({ postItemList: opening.postItemList, postDetail: undefined, draftDetail: undefined });
    return opening;
  },
  // The answer may come while the app is in the background, with the post kept as unsent.
  async saveDraft({ payload }) {
    await services.saveDraft(payload);
    await forgetUnsentPost();
  },
  async postForum({ payload }) {
    await services.postForum(payload);
    await forgetUnsentPost();
  },
});
