import { ApiError, defineModel } from '../../app/hub';
import { getBalance, getTopupRulesList } from '../services';

export const walletModel = defineModel<'wallet'>({
  namespace: 'wallet',
  state: { balance: undefined, topupRuleList: undefined },
  effects: {
    async getBalance({ notice }, { put }) {
      const balance = await getBalance().catch((failure: unknown) => {
        if (notice && failure instanceof ApiError) failure.notice = notice;
        throw failure;
      });
      put({ balance });
    },
    async getTopupRules(_, { put }) {
      const topupRuleList = (await getTopupRulesList()) ?? [];
      put({ topupRuleList });
      return topupRuleList;
    },
  },
  runs: { getBalance: { only: 'newest' }, getTopupRules: { only: 'newest' } },
  on: { 'user/resetDataAfterLogout': (_, { put }) => put({ balance: undefined }) },
});
