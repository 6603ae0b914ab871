import { expect, it, vi } from 'vitest';
import { eventually } from '../../../test/eventually';
import { createShopStore } from '../../app/store/store';
import type { PageRequest } from '../../kit';
import * as services from '../services';
import { articleModel } from './model';

const row = (id: string) => ({ id, title: id });
const shop = () => {
  const store = createShopStore({ extra: {}, onError: () => {} });
  store.register([articleModel]);
  return store;
};

it('adds pages to the rows shown, and drops the answer of an older search', async () => {
  const answers: Record<string, (ids: string[]) => void> = {};
  const asked = vi.spyOn(services, 'searchArticles').mockImplementation(
    ({ content = '' }) =>
      new Promise((resolve) => {
        answers[content] = (ids) => resolve({ data: ids.map(row), total: 12, empty: false });
      }),
  );
  const { dispatch, getState } = shop();
  const search = (params: PageRequest<{ content: string }>) =>
    dispatch({ type: 'article/search', payload: { params } });
  const ids = () =>
    getState()
      .article.searchList.data.map(({ id }) => id)
      .join();

  const first = search({ content: '放假' });
  await eventually(() => expect(asked).toHaveBeenCalledWith({ pageNo: 1, pageSize: 10, content: '放假' }));
  answers['放假']!(['1']);
  await first;
  const more = search({ content: '放假', page: 'next' });
  await eventually(() => expect(asked).toHaveBeenCalledTimes(2));
  answers['放假']!(['2']);
  await more;
  expect(ids()).toBe('1,2');

  const slow = search({ content: '书展' });
  const quick = search({ content: '招聘' });
  await eventually(() => expect(asked).toHaveBeenCalledTimes(4));
  answers['招聘']!(['3']);
  answers['书展']!(['4']);
  await Promise.all([slow, quick]);
  expect(ids()).toBe('3');
  asked.mockRestore();
});

it('asks for an article once', async () => {
  const asked = vi
    .spyOn(services, 'getArticleDetail')
    .mockResolvedValue({ id: '7', title: '公告', updatedAt: 0 });
  const { dispatch, getState } = shop();
  for (let visit = 0; visit < 2; visit++)
    await dispatch({ type: 'article/getArticleDetail', payload: { articleId: '7' } });
  expect(asked).toHaveBeenCalledTimes(1);
  expect(getState().article.articleDetailList['7']!.title).toBe('公告');
  asked.mockRestore();
});
