import { defineModel } from '../app/hub';
import { unsentPostOf } from '../app/unsent-post';
import type { UgcState } from './state';

const nothing: Omit<UgcState, 'columns'> = {
  feeds: {},
  unreadCount: 0,
  posts: {},
  profiles: {},
  postDetail: undefined,
  draftDetail: undefined,
  postItemList: [],
};

const byId = ({ payload }: { payload: { id: number | string } }) => String(payload.id);

export const ugcModel = defineModel<'ugc'>({
  namespace: 'ugc',
  state: { ...nothing, columns: undefined },
  reducers: { setState: (state, fields) => ({ ...state, ...fields }) },
  effects: () => import('./effects').then((module) => module.effects),
  runs: {
    getPostColumn: { repeatAfterLogin: true },
    loadFeed: { only: 'first', key: ({ payload }) => payload.column, repeatAfterLogin: true },
    getPostDetail: { only: 'newest', key: byId, repeatAfterLogin: true },
    getUgcUserInfo: { only: 'newest', key: byId, repeatAfterLogin: true },
    toggleCollect: { only: 'first', key: byId },
    deletePost: { only: 'first', key: byId },
    deleteDraft: { only: 'first', key: byId },
    addComment: { only: 'first' },
    setPostDetail: { only: 'first' },
    getDraftDetail: { only: 'first' },
    saveDraft: { only: 'first' },
    postForum: { only: 'first' },
  },
  on: {
    'user/resetDataAfterLogout': (_, { put }) => put(nothing),
    // Reading the unsent post also deletes another user's unsent post.
    'user/setDataAfterLogin': ({ payload }) => void unsentPostOf(payload.baseUser.id),
  },
});
