/*
 * Connects the member pages to the services: an effect fetches, puts the result in the member
 * state, and in some cases also returns it to the caller. The point lists share loadPoints, which
 * differs between them only in service and state field. Failed requests reject to the dispatcher,
 * except for articles and for member info asked for quietly.
 */
import { defineEffects, ignoreFailure } from '../../app/hub';
import { getArticleCrossHerd } from '../../app/screens/article/services';
import type { EffectContext } from '../../app/store/model';
import { rowsOf } from '../../base/arrays';
import { loadPage, type PageRequest } from '../../kit';
import type { MemberState } from './records';
import * as services from './services';

/** The page works without its note, so a failure is silent. */
const articleAt = async (path: string) => (await getArticleCrossHerd(path).catch(ignoreFailure)) ?? null;

/**
 * The name in list selects the field that is both read and written, so each list pages on its own
 * without touching the others.
 */
const loadPoints = (
  list: 'memberPoints' | 'allPoint' | 'incomePoint' | 'expendPoint',
  fetch: typeof services.getMemberPoints,
  request: PageRequest,
  { state, put }: EffectContext<MemberState>,
) => loadPage(request, { fetch, read: () => state()[list], write: (rows) => put({ [list]: rows }) });

export const effects = defineEffects('member', {
  // An empty answer becomes an empty object, so that pages testing for a profile stop waiting.
  async getMemberProfile(_, { put }) {
    put({ memberProfile: (await services.getMemberProfile()) ?? {} });
  },
  async getMemberInfo({ quiet }, { put, state }) {
    const load = services.getMemberInfo().then((memberInfo) => put({ memberInfo: memberInfo ?? {} }));
    // A quiet failure is swallowed, and the line below then returns the info stored earlier.
    // Otherwise the rejection reaches the caller.
    await (quiet ? load.catch(ignoreFailure) : load);
    return state().memberInfo;
  },
  async getLevelPrivilegeList(_, { put }) {
    // The levels are stored in the reverse of the service's order, and the level strip shows them
    // in that stored order.
    const levels = rowsOf((await services.getLevelPrivilegeList())?.data);
    put({ levelPrivilegeList: levels.reverse() });
  },
  async stageTradeMount(_, { put }) {
    put({ tradeMount: await services.stageTradeMount() });
  },
  async getAllLevels(_, { put }) {
    put({ allLevels: (await services.getAllLevels()) ?? [] });
  },

  // Here the payload is the page request itself; the three effects below expect it under params.
  getMemberPoints: ({ payload }, context) =>
    loadPoints('memberPoints', services.getMemberPoints, payload, context),
  getAllPoint: ({ payload }, context) =>
    loadPoints('allPoint', services.getAllPoint, payload.params, context),
  getIncomePoint: ({ payload }, context) =>
    loadPoints('incomePoint', services.getIncomePoint, payload.params, context),
  getExpendPoint: ({ payload }, context) =>
    loadPoints('expendPoint', services.getExpendPoint, payload.params, context),
  async getExpirePoint(_, { put }) {
    put({ expirePoint: await services.getExpirePoint() });
  },

  async dailySign({ payload: { userId } }, { put }) {
    // A missing answer counts as no check-in. isSigned is only ever set to true here, so a refusal
    // leaves it as it was.
    const hasCounted = !!(await services.dailySign(userId))?.success;
    if (hasCounted) put({ isSigned: true });
    return hasCounted;
  },
  /** No page offers the daily check-in at present, so the month's days are deliberately not fetched. */
  getMonthSignList() {},
  async getSignNote({ payload: { signNotePath } }, { put }) {
    const signNote = await articleAt(signNotePath);
    // If the article could not be loaded, the note from an earlier visit stays.
    if (signNote) put({ signNote });
  },
  async getRulesArticle({ payload: { aritclePath } }, { put }) {
    const rulesArticle = await articleAt(aritclePath);
    if (rulesArticle) put({ rulesArticle });
    // The caller needs the article itself, since PointRulesHint shows the returned content and
    // does not read the store. It is null after a failure.
    return rulesArticle;
  },
});
