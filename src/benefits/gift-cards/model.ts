import { defineModel } from '../../app/hub';

const nobody = { canUseNum: undefined, canNotUseNum: undefined };

export const shoppingCardModel = defineModel<'shoppingCard'>({
  namespace: 'shoppingCard',
  state: nobody,
  effects: () => import('./effects').then((module) => module.effects),
  runs: {
    getCardNum: { only: 'newest' },
    exchangeCard: { only: 'first' },
    verifyPhoneCode: { only: 'first' },
    bindCard: { only: 'first' },
    bindAllCard: { only: 'first' },
  },
  on: { 'user/resetDataAfterLogout': (_, { put }) => put(nobody) },
});
