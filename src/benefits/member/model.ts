/*
 * Defines the member slice of the store: its blank state, the effects behind a dynamic import, and
 * the reset when a user logs out.
 */
import { defineModel } from '../../app/hub';
import { noRows } from '../../kit';
import type { MemberState } from './records';

/**
 * Serves as the initial state and again after logout, so a new field needs its blank value here.
 */
const nobody: MemberState = {
  memberProfile: undefined,
  memberInfo: {},
  levelPrivilegeList: undefined,
  tradeMount: undefined,
  memberPoints: noRows,
  allPoint: noRows,
  incomePoint: noRows,
  expendPoint: noRows,
  expirePoint: {},
  allLevels: undefined,
  exchangeRule: {},
  isSigned: undefined,
  monthSignedList: undefined,
  signNote: {},
  rulesArticle: {},
};

export const memberModel = defineModel<'member'>({
  namespace: 'member',
  state: nobody,
  effects: () => import('./effects').then((module) => module.effects),
  runs: { dailySign: { only: 'first', key: ({ payload }) => payload.userId } },
  on: { 'user/resetDataAfterLogout': (_, { put }) => put(nobody) },
});
