import { useCallback, useEffect, useState } from 'react';
import { View } from 'react-native';
import { Pagination, TabsMini, createStyles, theme, usePagedList } from '../../kit';
import type { PageQuery } from '../../kit';
import nothingFound from '../images/nothing-found.png';
import { listOf, type DesignProps, type PageServices } from '../page/contract';
import type { ArticleSummary } from '../records';
import { searchArticles } from '../services';
import { ArticleItem } from './ArticleItem';

interface Settings {
  /** The categories shown at first, joined by commas. */
  ids: string;
}
interface ArticleCategory {
  id: string | number;
  name: string;
}

/** `design/article-center`: the latest announcements by category. */
export default function ArticleCenter({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, ArticleCategory[]>) {
  const categories = listOf(serviceDatas);
  const all = categories.map(({ id }) => id).join();
  const tabs = [{ id: all, name: '全部' }, ...categories].map(({ id, name }) => ({
    title: name,
    key: `${id}_${name}`,
    value: String(id),
  }));
  const [categoryIds, setCategoryIds] = useState(designContext.ids || all);
  return (
    <View style={styles.page}>
      <TabsMini
        tabs={tabs}
        onChange={({ value }) => setCategoryIds(value)}
        tabBarBackgroundColor={theme.white}
        tabTextStyle={styles.tab}
        tabBarActiveTextColor={theme.brand_primary}
      />
      <Articles key={categoryIds} categoryIds={categoryIds} gotoPage={gotoPage} />
    </View>
  );
}

type ArticlesProps = { categoryIds: string } & Pick<PageServices, 'gotoPage'>;

/** The articles of one tab. Another tab is another list: late answers can't get into it. */
function Articles({ categoryIds, gotoPage }: ArticlesProps) {
  const fetchPage = useCallback(
    ({ pageNo = 1, pageSize = 10 }: PageQuery) => searchArticles({ pageNo, pageSize, categoryIds }),
    [categoryIds],
  );
  const list = usePagedList<ArticleSummary>(fetchPage);
  const { getData } = list;
  useEffect(() => {
    getData({ oldList: [], pageNo: 1, pageSize: 10 }).catch(() => {});
  }, [getData]);
  const renderRow = useCallback(
    (article: ArticleSummary) => (
      <ArticleItem
        item={article}
        dealPress={() => gotoPage(`/ArticleDetail?articleId=${encodeURIComponent(article.id)}`)}
      />
    ),
    [gotoPage],
  );
  return (
    <Pagination
      {...list}
      renderRow={renderRow}
      label="公告"
      emptyImgUri={nothingFound}
      emptyText="抱歉，没有文章"
      isDesignPart
      gotoPage={gotoPage}
    />
  );
}

const styles = createStyles({ page: { flex: 1, minHeight: 0 }, tab: { fontSize: 14 } });
