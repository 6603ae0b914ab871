import { ScrollView, View } from 'react-native';
import { formatDate, openLink, useNavigation, useRoute, useShop } from '../../app/hub';
import type { RouteName } from '../../app/navigation/types';
import { Header, Text, WebView, createStyles, readMessage, theme } from '../../kit';
import type { WebMessageEvent } from '../../kit';

export default function ArticleDetailScreen() {
  const { routeName, params } = useRoute<{ articleId: string; useArticleTitle: boolean }>();
  const { articleId = '', useArticleTitle = true } = params;
  const article = useShop((state) => state.article.articleDetailList[articleId]);
  const { dispatch, navigate, push } = useNavigation();

  const openArticleLink = (event: WebMessageEvent) => {
    const message = readMessage(event);
    if (typeof message !== 'object') return;
    void openLink(message.link || message.attrLink, dispatch, {
      innerHook: (target) => {
        // Another announcement stands above this one.
        const open = target.routeName === routeName ? push : navigate;
        open(target.routeName as RouteName, { ...target.params, useArticleTitle: true });
      },
    });
  };
  return (
    <View style={styles.page}>
      <Header title={(useArticleTitle && article?.title) || '公告详情'} />
      {article && (
        <ScrollView contentContainerStyle={styles.content}>
          <Text role="heading" style={styles.title}>
            {article.title}
          </Text>
          <Text kind="note">发布时间: {formatDate(article.updatedAt, 'Y.M.D h:m:s')}</Text>
          <WebView html={article.content ?? ''} interceptLink handleOnMessage={openArticleLink} />
        </ScrollView>
      )}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.white },
  content: { padding: 12, gap: 12 },
  title: { fontSize: theme.font_size_display, lineHeight: 32, fontWeight: '600' },
});
