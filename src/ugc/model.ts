/*
 * Defines the `ugc` state, the reducer that merges fields into it, and the settings for repeated
 * runs of its effects. Runs are told apart by a key: the payload's id, the column, or the whole
 * payload where content is submitted. A logout resets the state except for `columns`.
 */
import { defineModel } from '../app/hub';
import { unsentPostOf } from '../app/unsent-post';
import type { UgcState } from './state';

/**
 * Merging replaces only the keys that are present, so `postDetail` and `draftDetail` must be
 * listed although they are undefined. `columns` is left out so that it survives a logout.
 */
const nothing: Omit<UgcState, 'columns'> = {
  feeds: {},
  unreadCount: 0,
  posts: {},
  profiles: {},
  postDetail: undefined,
  draftDetail: undefined,
  postItemList: [],
};

/**
 * The conversion makes 7 and '7' the same key.
 */
const byId = ({ payload }: { payload: { id: number | string } }) => String(payload.id);

/**
 * Equal payloads get equal keys only if their fields are in the same order.
 */
const byContent = ({ payload }: { payload: object }) => JSON.stringify(payload);

export const ugcModel = defineModel<'ugc'>({
  namespace: 'ugc',
  state: { ...nothing, columns: undefined },
  reducers: { setState: (state, fields) => ({ ...state, ...fields }) },
  effects: () => import('./effects').then((module) => module.effects),
  runs: {
    getPostColumn: { repeatAfterLogin: true },
    loadFeed: { only: 'newest', key: ({ payload }) => payload.column, repeatAfterLogin: true },
    getPostDetail: { only: 'newest', key: byId, repeatAfterLogin: true },
    getUgcUserInfo: { only: 'newest', key: byId, repeatAfterLogin: true },
    toggleThumbs: { only: 'first', key: byId },
    toggleCommentThumbs: { only: 'first', key: byId },
    toggleCollect: { only: 'first', key: byId },
    deletePost: { only: 'first', key: byId },
    deleteDraft: { only: 'first', key: byId },
    addComment: { only: 'first', key: byContent },
    deleteComment: { only: 'first', key: byId },
    createReport: { only: 'first', key: byContent },
    setPostDetail: { only: 'first', key: byId },
    getDraftDetail: { only: 'first', key: byId },
    saveDraft: { only: 'first', key: byContent },
    postForum: { only: 'first', key: byContent },
  },
  on: {
    'user/resetDataAfterLogout': (_, { put }) => put(nothing),
    // Reading the unsent post also deletes another user's unsent post.
    'user/setDataAfterLogin': ({ payload }) => void unsentPostOf(payload.baseUser.id),
  },
});
