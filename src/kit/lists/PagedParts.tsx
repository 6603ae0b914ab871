import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { Button } from '../controls/Button';
import type { ButtonProps } from '../controls/Button';
import { Image } from '../images/Image';
import noNetwork from '../page/images/no-network.png';
import { Pressable } from '../basics/Pressable';
import { useShell } from '../shell';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import type { Pages } from './use-pages';

export interface EmptyViewProps {
  emptyWrapStyle?: StyleProp<ViewStyle>;
  emptyImgUri?: { uri?: string } | ImageSourcePropType | '';
  emptyText?: string;
  emptyButtonType?: ButtonProps['type'];
  /** "随便逛逛" unless given. */
  emptyJumpText?: string;
  /** The route that the button opens; home unless given. */
  emptyJumpUrl?: string;
  routerParams?: Record<string, unknown>;
  hideJump?: boolean;
  /** Inside a designed page the button goes through the page's own link opener. */
  isDesignPart?: boolean;
  gotoPage?(path: string): void;
}

/** In place of the rows, when there are none. */
export function EmptyView({
  emptyWrapStyle,
  emptyImgUri,
  emptyText,
  emptyButtonType = 'primary',
  emptyJumpText,
  emptyJumpUrl = 'Index',
  routerParams,
  hideJump,
  isDesignPart,
  gotoPage,
}: EmptyViewProps) {
  const { goHome, navigate } = useShell();
  const jump = () => {
    if (isDesignPart)
      gotoPage?.(`Index?routerParams=${encodeURIComponent(JSON.stringify(routerParams ?? {}))}`);
    else if (emptyJumpUrl.toLowerCase() === 'index') goHome();
    else navigate(emptyJumpUrl, { routerParams: routerParams ?? {} });
  };
  return (
    <View style={[styles.empty, emptyWrapStyle]}>
      {emptyImgUri ? (
        <Image source={emptyImgUri} resizeMode="contain" style={styles.picture} />
      ) : (
        <View style={styles.picture} />
      )}
      <Text style={styles.text}>{emptyText}</Text>
      {!hideJump && (
        <Button type={emptyButtonType} size="large" style={styles.button} onClick={jump}>
          {emptyJumpText || '随便逛逛'}
        </Button>
      )}
    </View>
  );
}

/** The first page didn't come: that is no empty list. */
export function FailedView({
  pages,
  style,
}: {
  pages: Pick<Pages<unknown>, 'retry'>;
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <View style={[styles.empty, style]}>
      <Image source={noNetwork} resizeMode="contain" style={styles.picture} />
      <Text style={styles.text}>加载失败，请检查网络后重试</Text>
      <Button type="primary" size="large" style={styles.button} onClick={() => void pages.retry()}>
        重新加载
      </Button>
    </View>
  );
}

/** Below the last row. It keeps its height, so that the rows don't move when its text changes. */
export function ListEnd({ pages, indicator = '加载中' }: { pages: Pages<unknown>; indicator?: string }) {
  const { busy, failed, more, retry } = pages;
  if (failed)
    return (
      <Pressable role="button" name="加载失败，点击重试" onPress={() => void retry()} style={styles.end}>
        <Text kind="note">加载失败，点击重试</Text>
      </Pressable>
    );
  return (
    <View style={styles.end}>
      {busy ? <ActivityIndicator text={indicator} /> : !more && <Text kind="note">没有更多啦</Text>}
    </View>
  );
}

const styles = createStyles({
  end: { width: '100%', height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  empty: { alignItems: 'center', paddingBottom: 24 },
  picture: { width: 148, height: 148, marginTop: 104 },
  text: { marginTop: 12, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  button: { width: 152, marginTop: 24, alignSelf: 'center' },
});
