import { defineModel } from '../../app/hub';
import { noRows } from '../../kit';

export const articleModel = defineModel<'article'>({
  namespace: 'article',
  state: { searchList: noRows, articleDetailList: {} },
  impersonal: true,
  runs: { getArticleDetail: { key: ({ payload }) => payload.articleId } },
  effects: () => import('./effects').then((module) => module.effects),
});
