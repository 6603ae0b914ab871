import { useRef } from 'react';
import { View } from 'react-native';
import { useShop } from '../../app/hub';
import { Pressable, Slider, Svg, Text, createStyles, theme, type IconName } from '../../kit';
import { musicManager } from '../../platform/music';
import { formatTime } from '../common/time';

const SKIP_MS = 15_000;
const TAP_GUARD_MS = 500;

interface AudioControlBarProps {
  isPlaying: boolean;
  onPlay(): void;
  /** Undefined for a lesson without a manuscript. */
  onArticle?(): void;
  onCatalog(): void;
}

export function AudioControlBar({ isPlaying, onPlay, onArticle, onCatalog }: AudioControlBarProps) {
  const { canRewind, canForward } = useShop(({ lessonPlay: { positions } }) => ({
    canRewind: positions.currentPosition >= SKIP_MS,
    canForward: positions.endPosition - positions.currentPosition >= SKIP_MS,
  }));
  const lastTapAt = useRef(0);
  const togglePlay = () => {
    if (Date.now() - lastTapAt.current < TAP_GUARD_MS) return;
    lastTapAt.current = Date.now();
    onPlay();
  };
  const skip = (offsetMs: number) => () => musicManager.seekRelativePosition(offsetMs);
  return (
    <View style={styles.bar}>
      <Timeline />
      <View style={styles.controls}>
        <Control icon="wengao" name="文稿" caption="文稿" onPress={onArticle} />
        <Control
          icon="houtuis"
          name="后退15秒"
          caption="15秒"
          onPress={canRewind ? skip(-SKIP_MS) : undefined}
        />
        <Pressable role="button" name={isPlaying ? '暂停' : '播放'} onPress={togglePlay}>
          <Svg type={isPlaying ? 'yinpinzanting' : 'yinpinbofang'} size={72} color={theme.brand_primary} />
        </Pressable>
        <Control
          icon="qianjins"
          name="前进15秒"
          caption="15秒"
          onPress={canForward ? skip(SKIP_MS) : undefined}
        />
        <Control icon="mulu" name="目录" caption="目录" onPress={onCatalog} />
      </View>
    </View>
  );
}

/** The only part of the screen that re-renders with the playback position. */
function Timeline() {
  const { currentPosition, bufferPosition, endPosition } = useShop(({ lessonPlay }) => lessonPlay.positions);
  const buffered = endPosition && Math.min(bufferPosition / endPosition, 1);
  return (
    <View style={styles.timeline}>
      <Text kind="note" role="timer" style={[styles.time, styles.played]}>
        {formatTime(currentPosition)}
      </Text>
      <View style={styles.slider}>
        <View style={styles.track}>
          <View style={[styles.buffered, { width: `${buffered * 100}%` }]} />
        </View>
        <Slider
          name="播放进度"
          value={currentPosition}
          max={endPosition}
          step={1000}
          valueText={formatTime}
          thumbSize={16}
          trackColor="transparent"
          onSlidingComplete={musicManager.seekToPosition}
        />
      </View>
      <Text kind="note" style={styles.time}>
        {formatTime(endPosition)}
      </Text>
    </View>
  );
}

function Control({
  icon,
  name,
  caption,
  onPress,
}: {
  icon: IconName;
  name: string;
  caption: string;
  onPress?(): void;
}) {
  return (
    <Pressable role="button" name={name} disabled={!onPress} onPress={onPress} style={styles.control}>
      <Svg type={icon} size={26} color={onPress ? theme.brand_primary : theme.color_text_disabled} />
      <Text kind="tiny">{caption}</Text>
    </Pressable>
  );
}

const styles = createStyles({
  bar: { gap: 8, paddingHorizontal: 12, paddingBottom: 28 },
  timeline: { flexDirection: 'row', alignItems: 'center' },
  time: { minWidth: 46, textAlign: 'center', fontVariant: ['tabular-nums'] },
  played: { color: theme.red },
  slider: { flex: 1, justifyContent: 'center' },
  track: {
    position: 'absolute',
    left: 8,
    right: 8,
    height: 3,
    borderRadius: 2,
    backgroundColor: theme.gainsboro,
  },
  buffered: { height: 3, borderRadius: 2, backgroundColor: theme.color_text_disabled },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  control: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
});
