import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Pagination, TabBar, createStyles, theme, usePagedList } from '../../kit';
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
  const [active, setActive] = useState<number>();
  const categoryIds = active === undefined ? designContext.ids || all : (tabs[active]?.value ?? all);
  return (
    <View style={styles.page}>
      <TabBar tabs={tabs} activeTab={active ?? 0} goToPage={setActive} tabTextStyle={styles.tab} />
      <Articles categoryIds={categoryIds} gotoPage={gotoPage} />
    </View>
  );
}

type ArticlesProps = { categoryIds: string } & Pick<PageServices, 'gotoPage'>;

/** The articles of one tab. */
function Articles({ categoryIds, gotoPage }: ArticlesProps) {
  const list = usePagedList(searchArticles, { categoryIds });
  const renderRow = useCallback(
    (article: ArticleSummary) => (
      <ArticleItem
        item={article}
        link={linkToUrl(`/ArticleDetail?articleId=${encodeURIComponent(article.id)}`, gotoPage)}
      />
    ),
    [gotoPage],
  );
  return (
    <Pagination
      list={list}
      renderRow={renderRow}
      label="公告"
      emptyImgUri="nothingFound"
      emptyText="抱歉，没有文章"
      isDesignPart
    />
  );
}

const styles = createStyles({ page: { flex: 1, minHeight: 0 }, tab: { fontSize: theme.font_size_base } });
