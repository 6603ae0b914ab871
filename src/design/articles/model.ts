import { defineModel } from '../../app/store/model';
import { noRows } from '../../kit';

export const articleModel = defineModel<'article'>({
  namespace: 'article',
  state: { searchList: noRows, articleDetailList: {} },
  effects: () => import('./effects').then((module) => module.effects),
});
