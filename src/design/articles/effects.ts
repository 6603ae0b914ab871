import { defineEffects } from '../../app/hub';
import { loadPage, noRows } from '../../kit';
import { getArticleDetail, searchArticles } from '../services';

export const effects = defineEffects('article', {
  search: ({ payload }, { put, state }) =>
    loadPage(payload.params, {
      fetch: searchArticles,
      read: () => state().searchList,
      write: (searchList) => put({ searchList }),
    }),
  clearSearchList: (_, { put }) => put({ searchList: noRows }),
  /** An article is fetched once and then cached. */
  async getArticleDetail({ payload: { articleId } }, { put, state }) {
    if (Object.keys(state().articleDetailList[articleId] ?? {}).length) return;
    const article = await getArticleDetail(articleId);
    put({ articleDetailList: { ...state().articleDetailList, [articleId]: article } });
  },
});
