import ArticleWebviewContent from '../../app/screens/article/ArticleWebviewContent';
import type { PriceActivity } from '../../item';
import { Button, Modal, ScrollView, Text, createStyles, theme } from '../../kit';
import { useArticle } from '../use-article';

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
  const { content, hasFailed, retry } = useArticle(path);
  if (hasFailed) {
    return (
      <Button size="small" onClick={retry} style={styles.note}>
        加载失败，点击重试
      </Button>
    );
  }
  if (!content) return <Text style={styles.note}>{content === '' ? '暂无内容' : '加载中,请稍候'}</Text>;
  return (
    <ScrollView style={styles.text}>
      <ArticleWebviewContent html={content} />
    </ScrollView>
  );
}

const styles = createStyles({
  note: { alignSelf: 'center', marginVertical: theme.space_lg },
  text: { maxHeight: 320 },
});
