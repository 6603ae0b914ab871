import type { BaseUser } from '../../app/base-user';
import { defineModel, isWeb } from '../../app/hub';
import { noRows } from '../../kit';
import type { BookrackState } from '../records';
import { openBooks } from './books';
import { stopAllDownloads } from './downloads';
import { forgetUser, storeUser } from './shelf';

function keepUser(user: BaseUser) {
  if (!isWeb && user.id) storeUser(user).catch(console.warn);
}

const initialState: BookrackState = { ebooksOrders: noRows, delProgressNum: null, isCancelDelBooks: false };

export const bookrackModel = defineModel<'bookrack'>({
  namespace: 'bookrack',
  state: initialState,
  reducers: {
    toogleDelBooksModal: (state, { show }) => ({ ...state, delProgressNum: show ? 0 : null }),
    cancelDelBooks: (state) => ({ ...state, isCancelDelBooks: true }),
  },
  effects: () => import('./effects').then((module) => module.effects),
  on: {
    // Reset at dispatch, not in the effect, so that a cancel counts even while the effects' chunk is loading.
    'bookrack/delBooks': (_, { put }) => put({ isCancelDelBooks: false }),
    'user/baseUser': ({ payload }) => keepUser(payload.baseUser),
    'user/setDataAfterLogin': ({ payload }, { dispatch }) => {
      keepUser(payload.baseUser);
      if (!isWeb) void dispatch({ type: 'bookrack/loadBooks' });
    },
    'user/resetDataAfterLogout': (_, { put }) => {
      put(initialState);
      if (isWeb) return;
      stopAllDownloads();
      forgetUser().catch(console.warn);
    },
  },
  start({ shop }) {
    if (!isWeb) openBooks().catch(console.warn);
    keepUser(shop().user.baseUser);
  },
});
