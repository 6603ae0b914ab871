import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ignoreFailure } from '../../app/hub';
import { getArticleCrossHerd } from '../../app/screens/article/services';
import {
  Button,
  PopupModal,
  ScrollView,
  Text,
  WebView,
  createStyles,
  theme,
  useRetryOnReconnect,
} from '../../kit';

interface ItemNoteProps {
  visible: boolean;
  itemNoteType?: 'presell' | 'simple';
  onClose(): void;
}

/** The rules of a price drop or a presale. Fetched on first opening and cached while the page is mounted. */
export default function ItemNote({ visible, itemNoteType, onClose }: ItemNoteProps) {
  const [isDrop, setDrop] = useState(itemNoteType === 'simple');
  // Updated only while visible, so that the content doesn't change during the closing animation.
  if (visible && isDrop !== (itemNoteType === 'simple')) setDrop(!isDrop);
  const path = isDrop ? 'simpleNote' : 'presellNote';
  const [contents, setContents] = useState<Record<string, string>>({});
  const [hasFailed, setFailed] = useState(false);
  if (!visible && hasFailed) setFailed(false);
  useRetryOnReconnect(() => setFailed(false));
  const content = contents[path];

  const isWanted = visible && !content && !hasFailed;
  useEffect(() => {
    if (!isWanted) return undefined;
    let isCurrent = true;
    void getArticleCrossHerd(path)
      // The sheet shows the failure, as it does a missing text.
      .catch(ignoreFailure)
      .then((article) => {
        if (article?.content) setContents((known) => ({ ...known, [path]: article.content }));
        else if (isCurrent) setFailed(true);
      });
    return () => {
      isCurrent = false;
    };
  }, [isWanted, path]);

  return (
    <PopupModal
      visible={visible}
      title={isDrop ? '直降规则' : '预售规则'}
      bottomTitle="知道了"
      onClose={onClose}
    >
      {content ? (
        <ScrollView>
          <WebView html={`<div style="font-size:16px;line-height:22px">${content}</div>`} />
        </ScrollView>
      ) : (
        <View style={styles.fallback}>
          <Text style={styles.text}>{hasFailed ? '规则加载失败' : '加载中,请稍候'}</Text>
          {hasFailed && <Button onClick={() => setFailed(false)}>重新加载</Button>}
        </View>
      )}
    </PopupModal>
  );
}

const styles = createStyles({
  fallback: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: theme.space_lg },
  text: { color: theme.color_text_secondary },
});
