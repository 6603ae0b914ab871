import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Button } from '../controls/Button';
import type { ButtonProps } from '../controls/Button';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { Notice } from '../page/Notice';
import type { NoticePicture } from '../page/Notice';
import { useRetryOnReconnect, useShell } from '../shell';
import { createStyles } from '../styles';
import type { Pages } from './use-paged-list';

export interface EmptyViewProps {
  emptyWrapStyle?: StyleProp<ViewStyle>;
  emptyImgUri?: NoticePicture;
  emptyText?: string;
  emptyButtonType?: ButtonProps['type'];
  /** Defaults to "随便逛逛". */
  emptyJumpText?: string;
  /** Replaces the default action of going home. */
  onEmptyJump?(): void;
  hideJump?: boolean;
}

/** Shown when the list is empty. */
export function EmptyView({
  emptyWrapStyle,
  emptyImgUri,
  emptyText,
  emptyButtonType = 'primary',
  emptyJumpText,
  onEmptyJump,
  hideJump,
}: EmptyViewProps) {
  const { goHome } = useShell();
  return (
    <Notice picture={emptyImgUri} text={emptyText} style={[!emptyImgUri && styles.bare, emptyWrapStyle]}>
      {!hideJump && (
        <Button type={emptyButtonType} size="large" onClick={() => (onEmptyJump ?? goHome)()}>
          {emptyJumpText || '随便逛逛'}
        </Button>
      )}
    </Notice>
  );
}

/** Shown when the first page failed to load, which must not look like an empty list. */
export function FailedView({ retry, failure }: { retry(): unknown; failure?: unknown }) {
  const { refusalOf, isSignedOut } = useShell();
  // A guest's retry is refused again, which opens the login.
  const isGuest = isSignedOut(failure);
  const reason = isGuest ? '请先登录' : refusalOf(failure);
  useRetryOnReconnect(() => reason || retry());
  return (
    <Notice picture={reason ? 'missing' : 'offline'} text={reason || '加载失败，请检查网络后重试'}>
      <Button type="primary" size="large" onClick={() => void retry()}>
        {isGuest ? '去登录' : '重新加载'}
      </Button>
    </Notice>
  );
}

interface ListEndProps {
  list: Pages<unknown>;
  indicator?: string;
  /** More content follows: the next page loads on a tap, and the list's end needs no text. */
  isFollowed?: boolean;
}

/** The list's footer. Its height is fixed, so that the rows don't move when its text changes. */
export function ListEnd({ list, indicator = '加载中', isFollowed }: ListEndProps) {
  const { loading, failed, final, next, retry } = list;
  useRetryOnReconnect(() => failed && retry());
  if (failed) return <EndButton text="加载失败，点击重试" onPress={retry} />;
  if (isFollowed && !loading) return !final && <EndButton text="查看更多" onPress={next} />;
  return (
    <View style={styles.end}>
      {loading ? <ActivityIndicator text={indicator} /> : final && <Text kind="note">没有更多啦</Text>}
    </View>
  );
}

const EndButton = ({ text, onPress }: { text: string; onPress(): unknown }) => (
  <Pressable role="button" name={text} onPress={() => void onPress()} style={styles.end}>
    <Text kind="note">{text}</Text>
  </Pressable>
);

const styles = createStyles({
  end: { width: '100%', height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  // Leaves the space of the omitted picture.
  bare: { paddingTop: 252 },
});
