import { defineEffects } from '../../app/hub';
import { getArticleCrossHerd } from '../../app/screens/article/services';
import { loadPage } from '../../kit';
import * as services from './services';

/** A note is a side matter: its page stands without it, and nobody needs to hear of the failure. */
const articleAt = (path: string) => getArticleCrossHerd(path).catch(() => null);

export const effects = defineEffects('member', {
  async getMemberProfile(_, { put }) {
    put({ memberProfile: (await services.getMemberProfile()) ?? {} });
  },
  async getMemberInfo(_, { put }) {
    const memberInfo = (await services.getMemberInfo()) ?? {};
    put({ memberInfo });
    return memberInfo;
  },
  async getLevelPrivilegeList(_, { put }) {
    const levels = (await services.getLevelPrivilegeList())?.data ?? [];
    put({ levelPrivilegeList: levels.filter(Boolean).reverse() });
  },
  async stageTradeMount(_, { put }) {
    put({ tradeMount: await services.stageTradeMount() });
  },
  getMemberPoints: ({ payload }, { state, put }) =>
    loadPage(payload, {
      fetch: services.getMemberPoints,
      read: () => state().memberPoints,
      write: (memberPoints) => put({ memberPoints }),
    }),

  async dailySign({ payload: { userId } }, { put }) {
    const hasCounted = !!(await services.dailySign(userId))?.success;
    if (hasCounted) put({ isSigned: true });
    return hasCounted;
  },
  /** No page offers signing in at present, so the month's days are deliberately not fetched. */
  getMonthSignList() {},
  async getSignNote({ payload: { signNotePath } }, { put }) {
    const signNote = await articleAt(signNotePath);
    if (signNote) put({ signNote });
  },
  getRulesArticle: ({ payload: { aritclePath } }) => articleAt(aritclePath),
});
