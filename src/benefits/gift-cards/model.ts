/*
 * Defines the `shoppingCard` model: two counts, effects behind a dynamic import, rules for
 * overlapping runs and a reset on logout.
 */
import { defineModel } from '../../app/hub';

/**
 * Undefined differs from zero: the tabs show no number at all until the counts are loaded.
 */
const nobody = { canUseNum: undefined, canNotUseNum: undefined };

export const shoppingCardModel = defineModel<'shoppingCard'>({
  namespace: 'shoppingCard',
  state: nobody,
  effects: () => import('./effects').then((module) => module.effects),
  runs: {
    getCardNum: { only: 'newest' },
    exchangeCard: { only: 'first', key: ({ payload }) => payload.cardNum },
    verifyPhoneCode: { only: 'first', key: ({ payload }) => payload.verificationCode },
    bindCard: { only: 'first', key: ({ payload }) => payload.cardNum },
    bindAllCard: { only: 'first', key: ({ payload }) => JSON.stringify(payload) },
  },
  on: { 'user/resetDataAfterLogout': (_, { put }) => put(nobody) },
});
