/*
 * Draws the overlay for the one `layer` that the parent has chosen. Buffering shows just a
 * spinner; the other layers look up a message and an action in a table. All the actions call the
 * same `onProceed`, so the parent must decide from the layer whether that means start, retry,
 * replay or next. Cancelling the next lesson and leaving full screen have callbacks of their own.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ActivityIndicator, Button, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { CELLULAR_PLAY_TEXT } from '../common/cellular';
import type { VideoLayer } from './use-video-lesson';

interface FloatLayerProps {
  layer: VideoLayer;
  lessonName?: string;
  nextName?: string;
  onProceed(): void;
  onCancelNext(): void;
  /** Only in full screen. */
  onExitFullScreen?(): void;
}

/** The overlay that says why the video is stopped, with a button to continue. */
export function FloatLayer({
  layer,
  lessonName,
  nextName,
  onProceed,
  onCancelNext,
  onExitFullScreen,
}: FloatLayerProps) {
  // Returns before the black `layer` style is used, so the spinner doesn't hide the picture behind
  // it. It also narrows the type of `layer`, so the table below needs no entry for buffering.
  if (layer === 'buffering')
    return <ActivityIndicator size="large" color={theme.white} style={styles.loading} />;
  const words = (text?: string) => (
    <Text numberOfLines={2} style={styles.words}>
      {text}
    </Text>
  );
  const button = (name: string) => (
    <Button type="primary" name={name} onClick={onProceed}>
      <Svg type="shipinkaishi" size={14} color={theme.white} />
      <Text style={styles.words}>{name}</Text>
    </Button>
  );
  // Without a caption the name is passed to the pressable but not drawn, as for a retry, where the
  // message above already explains the state.
  const picture = (name: string, hasCaption = false) => (
    <Pressable role="button" name={name} onPress={onProceed} style={styles.play}>
      <View style={styles.circle}>
        <Svg type="shipinkaishi" size={26} color={theme.white} />
      </View>
      {hasCaption && words(name)}
    </Pressable>
  );
  // Cancelling sits beside the message, apart from the action below it, which plays the next
  // lesson at once.
  const nextNotice = (
    <View style={styles.line}>
      {words(`即将播放下一章：${nextName}`)}
      <Button type="ghost" size="small" onClick={onCancelNext} style={styles.cancel} textStyle={styles.words}>
        取消
      </Button>
    </View>
  );
  // Each pair is the message and then the action, and null leaves that part out. `noLesson` and
  // `videoIdError` have no action, because proceeding couldn't help without a usable video. The
  // `Record` type makes a new layer without an entry a type error.
  const contents: Record<typeof layer, [ReactNode, ReactNode]> = {
    noLesson: [words('请在目录中选择章节'), null],
    cellular: [words(CELLULAR_PLAY_TEXT), button('继续播放')],
    firstStart: [words(lessonName), button('立即播放')],
    netError: [words('网络连接出现异常'), picture('重试')],
    loadError: [null, picture('重试')],
    videoIdError: [words('抱歉，当前视频不存在，暂时无法播放'), null],
    otherError: [words('播放失败'), picture('重试')],
    next: [nextNotice, picture('立即播放', true)],
    replay: [null, picture('重播', true)],
  };
  const [message, action] = contents[layer];
  return (
    <View style={styles.layer}>
      {onExitFullScreen && (
        <Pressable role="button" name="退出全屏" onPress={onExitFullScreen} style={styles.back}>
          <Svg type="fanhui" size={24} color={theme.white} />
        </Pressable>
      )}
      {message}
      {action}
    </View>
  );
}

/**
 * `back` is positioned absolutely, so that it doesn't move the centred message and action. The
 * radius of `circle` is half its side, 32 of 64, which makes it round.
 */
const styles = createStyles({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 16,
    backgroundColor: theme.black,
  },
  loading: { flex: 1, justifyContent: 'center' },
  words: { flexShrink: 1, color: theme.white, textAlign: 'center' },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  cancel: { borderColor: theme.white },
  play: { alignItems: 'center', gap: 6 },
  circle: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: theme.white,
    borderRadius: 32,
  },
  back: {
    position: 'absolute',
    top: 4,
    left: 32,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
