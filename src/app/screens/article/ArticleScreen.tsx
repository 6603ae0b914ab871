import { useCallback, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { ActivityIndicator, BasePage, Button, Notice, createStyles, safeBottom, theme } from '../../../kit';
import { useNavigation, useRoute } from '../../navigation/hooks';
import ArticleWebviewContent from './ArticleWebviewContent';
import { getArticleCrossHerd, type ArticleContent } from './services';

/** A text from the shop's server: terms, rules, help. */
export default function ArticleScreen() {
  const { params } = useRoute('ArticleWebView');
  const { dispatch, goBack } = useNavigation();
  const { article, title, useArticleTitle = true, target, targetParams } = params;
  const [context, setContext] = useState<ArticleContent>();
  const [isFailed, setFailed] = useState(false);

  const load = useCallback(
    () =>
      getArticleCrossHerd(article).then(setContext, (error: unknown) => {
        console.log('[article]', error);
        setFailed(true);
      }),
    [article],
  );
  useEffect(() => void load(), [load]);
  const retry = () => {
    setFailed(false);
    void load();
  };

  return (
    <BasePage
      title={useArticleTitle ? (context?.title ?? '') : title || '说明'}
      handleRefresh={load}
      style={styles.page}
    >
      {!context && !isFailed && <ActivityIndicator toast />}
      {!context && isFailed && (
        <Notice picture="offline" text="加载失败，请检查网络后重试">
          <Button type="primary" size="large" onClick={retry}>
            重新加载
          </Button>
        </Notice>
      )}
      {!!context?.content && (
        <ScrollView style={styles.scroll} contentContainerStyle={styles.text}>
          <ArticleWebviewContent html={context.content} />
        </ScrollView>
      )}
      {context && target && (
        <View style={styles.buttons}>
          <Button style={styles.button} textStyle={styles.no} onClick={goBack}>
            不同意
          </Button>
          <Button
            type="primary"
            style={[styles.button, styles.yes]}
            onClick={() => dispatch({ type: 'Navigation/REPLACE', routeName: target, params: targetParams })}
          >
            同意
          </Button>
        </View>
      )}
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  scroll: { flex: 1 },
  text: { paddingHorizontal: 12, paddingTop: 12 },
  buttons: {
    flexDirection: 'row',
    marginTop: 'auto',
    marginBottom: safeBottom,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: theme.border_color_base,
  },
  button: { flex: 1, height: 44, borderWidth: 0, borderRadius: 0 },
  no: { color: theme.gray },
  yes: { backgroundColor: theme.brand_primary },
});
