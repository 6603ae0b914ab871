import type { BaseUser } from '../../accounts/records';
import { defineModel, isWeb } from '../../app/hub';
import { noRows } from '../../kit';
import { openBooks } from './books';
import { stopAllDownloads } from './downloads';
import { forgetUser, storeUser } from './shelf';

function keepUser(user: BaseUser) {
  if (!isWeb && user.id) storeUser(user).catch(console.warn);
}

export const bookrackModel = defineModel<'bookrack'>({
  namespace: 'bookrack',
  state: { ebooksOrders: noRows },
  effects: () => import('./effects').then((module) => module.effects),
  on: {
    'user/baseUser': ({ payload }) => keepUser(payload.baseUser),
    'user/setDataAfterLogin': ({ payload }, { dispatch }) => {
      keepUser(payload.baseUser);
      if (!isWeb) void dispatch({ type: 'bookrack/loadBooks' });
    },
    'user/resetDataAfterLogout': (_, { put }) => {
      put({ ebooksOrders: noRows });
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
