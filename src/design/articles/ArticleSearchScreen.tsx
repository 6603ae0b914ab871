import { useCallback, useEffect, useState } from 'react';
import { linkTo, useDispatch, useShop } from '../../app/hub';
import { BasePage, Pagination, SearchHeader, usePagedList } from '../../kit';
import type { ArticleSummary } from '../records';
import { ArticleItem } from './ArticleItem';

export default function ArticleSearchScreen() {
  const dispatch = useDispatch();
  const found = useShop(({ article }) => article.searchList);
  const [{ keyword, turn }, setSearch] = useState({ keyword: '', turn: 0 });
  useEffect(() => () => void dispatch({ type: 'article/clearSearchList' }), [dispatch]);

  // `turn` makes the same keyword search again.
  const search = (text: string) => setSearch({ keyword: text, turn: turn + 1 });
  const list = usePagedList(
    { dataList: found, getData: (params) => dispatch({ type: 'article/search', payload: { params } }) },
    { content: keyword },
    { enabled: !!keyword, shouldChange: turn },
  );
  const renderRow = useCallback(
    (article: ArticleSummary) => (
      <ArticleItem item={article} link={linkTo('ArticleDetail', { articleId: article.id })} />
    ),
    [],
  );
  return (
    <BasePage
      heading="搜索公告"
      header={<SearchHeader name="文章关键字" placeholder="请输入文章关键字" autoFocus onSearch={search} />}
      worksOffline
    >
      <Pagination
        list={list}
        renderRow={renderRow}
        label="搜索结果"
        emptyImgUri="nothingFound"
        emptyText="暂无文章"
      />
    </BasePage>
  );
}
