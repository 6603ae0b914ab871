import { ScrollView } from 'react-native';
import { formatDate, MainPart, Pending, useRoute, useShop } from '../../app/hub';
import { ActivityIndicator, BasePage, Text, createStyles, theme } from '../../kit';

export default function ArticleDetailScreen() {
  const { params } = useRoute('ArticleDetail');
  const { articleId = '', useArticleTitle = true } = params;
  const article = useShop((state) => state.article.articleDetailList[articleId]);
  const spinner = <ActivityIndicator style={styles.waiting} />;
  return (
    <BasePage title={(useArticleTitle && article?.title) || '公告详情'} worksOffline style={styles.page}>
      <Pending effect="article/getArticleDetail" id={articleId} placeholder={spinner}>
        {article && (
          <ScrollView contentContainerStyle={styles.content}>
            <Text role="heading" style={styles.title}>
              {article.title}
            </Text>
            {!!article.updatedAt && (
              <Text kind="note">发布时间: {formatDate(article.updatedAt, 'Y.M.D h:m:s')}</Text>
            )}
            <MainPart name="ArticleWebviewContent" html={article.content ?? ''} />
          </ScrollView>
        )}
      </Pending>
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  waiting: { padding: 48, alignItems: 'center' },
  content: { padding: 12, gap: 12 },
  title: { fontSize: theme.font_size_display, lineHeight: 32, fontWeight: '600' },
});
