/*
 * Keeps the coin balance, the top-up rules and `toppedUpFrom`, the balance from before the last
 * purchase. `topUp` records that number and a later `getBalance` drops it once the balance
 * differs, so while it is set the coins have not shown up yet.
 */
import { ApiError, defineModel } from '../../app/hub';
import { native } from '../../platform/native';
import { getBalance, getTopupRulesList } from '../services';

const store = native('IAP');

export const walletModel = defineModel<'wallet'>({
  namespace: 'wallet',
  state: { balance: undefined, toppedUpFrom: undefined, topupRuleList: undefined },
  effects: {
    async getBalance({ notice }, { state, put }) {
      const balance = await getBalance().catch((failure: unknown) => {
        // Only an `ApiError` takes the caller's message. The failure is thrown on either way, so
        // callers still have to handle it.
        if (notice && failure instanceof ApiError) failure.notice = notice;
        throw failure;
      });
      const { toppedUpFrom } = state();
      // After a top-up from 30, an answer of 30 keeps the marker and an answer of 130 clears it.
      put({ balance, toppedUpFrom: balance === toppedUpFrom ? toppedUpFrom : undefined });
      return balance;
    },
    async topUp({ payload: { productId, memberId } }, { state, put }) {
      // Read before the purchase, because a balance load may change the state while the store call
      // is pending.
      const { balance: toppedUpFrom } = state();
      const result = await store.call('buyProduct', productId, memberId);
      if (result === 'success' || result === 'wait') put({ toppedUpFrom });
      return result;
    },
    async getTopupRules(_, { put }) {
      const topupRuleList = (await getTopupRulesList()) ?? [];
      put({ topupRuleList });
      return topupRuleList;
    },
  },
  runs: {
    getBalance: { only: 'newest' },
    getTopupRules: { only: 'newest' },
    topUp: { only: 'first', key: ({ payload }) => payload.memberId },
  },
  on: { 'user/resetDataAfterLogout': (_, { put }) => put({ balance: undefined, toppedUpFrom: undefined }) },
});
