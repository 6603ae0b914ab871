/*
 * Shows the rules of a price activity in a modal whose footer button closes it. The activity's
 * kind selects both the title and the article path, and `Rules` turns the state of that article
 * into a retry button, a short text or scrolling content.
 */
import ArticleWebviewContent from '../../app/screens/article/ArticleWebviewContent';
import { useArticle } from '../../app/screens/article/use-article';
import type { PriceActivity } from '../../item';
import { Modal, RetryButton, ScrollView, Text, createStyles, theme } from '../../kit';

/**
 * Needs an entry for each kind of activity, since the lookup has no fallback.
 */
const rules = {
  drop: { title: '直降规则', path: 'simpleNote' },
  presale: { title: '预售规则', path: 'ebookPresaleRules' },
};

interface EbookItemNoteProps {
  kind: PriceActivity['kind'];
  visible: boolean;
  onClose(): void;
}

export function EbookItemNote({ kind, visible, onClose }: EbookItemNoteProps) {
  return (
    <Modal
      visible={visible}
      title={rules[kind].title}
      onClose={onClose}
      footer={[{ text: '知道了', onPress: onClose }]}
    >
      <Rules path={rules[kind].path} />
    </Modal>
  );
}

function Rules({ path }: { path: string }) {
  const { data, loading, failure, retry } = useArticle(path);
  // Comes before the content check, so a failure wins over an article already held. During a retry
  // the loading text takes over from the button.
  if (failure && !loading) return <RetryButton retry={retry} />;
  if (!data?.content) return <Text style={styles.note}>{loading ? '加载中,请稍候' : '暂无内容'}</Text>;
  return (
    <ScrollView style={styles.text}>
      <ArticleWebviewContent html={data.content} />
    </ScrollView>
  );
}

const styles = createStyles({
  note: { alignSelf: 'center', marginVertical: theme.space_lg },
  text: { maxHeight: 320 },
});
