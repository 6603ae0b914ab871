import { defineModel } from '../../app/hub';
import { getBalance, getTopupRulesList } from '../services';

export const walletModel = defineModel<'wallet'>({
  namespace: 'wallet',
  state: { balance: undefined, topupRuleList: undefined },
  effects: {
    async getBalance(_, { put }) {
      put({ balance: await getBalance() });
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
