import { ScrollView, View } from 'react-native';
import { LoadFailure, Part, formatDate, useDispatch, useEffectState, useRoute, useShop } from '../../app/hub';
import { ActivityIndicator, Header, Text, createStyles, theme } from '../../kit';

export default function ArticleDetailScreen() {
  const { params } = useRoute('ArticleDetail');
  const { articleId = '', useArticleTitle = true } = params;
  const article = useShop((state) => state.article.articleDetailList[articleId]);
  const dispatch = useDispatch();
  const { failure } = useEffectState('article/getArticleDetail', articleId);
  const load = () => void dispatch({ type: 'article/getArticleDetail', payload: { articleId } });
  return (
    <View style={styles.page}>
      <Header title={(useArticleTitle && article?.title) || '公告详情'} />
      {!article &&
        (failure ? (
          <LoadFailure failure={failure} retry={load} />
        ) : (
          <View style={styles.waiting}>
            <ActivityIndicator />
          </View>
        ))}
      {article && (
        <ScrollView contentContainerStyle={styles.content}>
          <Text role="heading" style={styles.title}>
            {article.title}
          </Text>
          <Text kind="note">发布时间: {formatDate(article.updatedAt, 'Y.M.D h:m:s')}</Text>
          <Part name="ArticleWebviewContent" html={article.content ?? ''} />
        </ScrollView>
      )}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.white },
  waiting: { padding: 48, alignItems: 'center' },
  content: { padding: 12, gap: 12 },
  title: { fontSize: theme.font_size_display, lineHeight: 32, fontWeight: '600' },
});
