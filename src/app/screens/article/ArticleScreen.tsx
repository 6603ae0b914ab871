/*
 * Shows an article fetched by `useArticle` and, if the route names a `target`, asks the shopper to
 * accept it. Declining goes back, while agreeing replaces this screen with the target, so that
 * going back from there doesn't return to the text.
 */
import { ScrollView, View } from 'react-native';
import { BasePage, Button, createStyles, safeBottom, theme } from '../../../kit';
import { Pending } from '../../loading/Pending';
import { useNavigation, useRoute } from '../../navigation/hooks';
import { routeEntry } from '../../navigation/routes';
import ArticleWebviewContent from './ArticleWebviewContent';
import { useArticle } from './use-article';

/** A text from the shop's server: terms, rules, help. */
export default function ArticleScreen() {
  const { params } = useRoute('ArticleWebView');
  const { dispatch, goBack } = useNavigation();
  // With `useArticleTitle` left out, the header takes the article's own title and stays blank
  // until it arrives. Only an explicit false uses `title`, or '说明' if that is empty.
  const { article, title, useArticleTitle = true, target, targetParams } = params;
  const { data: context, ...load } = useArticle(article);

  // The buttons wait for `context`, so nobody can agree before the article has loaded. A `target`
  // without a registered route leads to `NoPage`.
  return (
    <BasePage
      title={useArticleTitle ? (context?.title ?? '') : title || '说明'}
      handleRefresh={load.retry}
      style={styles.page}
    >
      {!context && <Pending {...load} />}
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
            onClick={() =>
              dispatch({
                type: 'Navigation/REPLACE',
                routeName: routeEntry(target) ? target : 'NoPage',
                params: targetParams,
              })
            }
          >
            同意
          </Button>
        </View>
      )}
    </BasePage>
  );
}

/**
 * `marginTop: 'auto'` keeps the buttons at the bottom even when the article has no content and the
 * scroll view is left out.
 */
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
