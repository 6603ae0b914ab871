/*
 * Lays hints over its parent one at a time, and calls `onFinish` when the button of the last one
 * is pressed. `kind` selects both the hints and the place of the button. The guide doesn't hide
 * itself: the parent has to remove it in `onFinish`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Svg, Text, createStyles, theme, type IconName } from '../../kit';

type Step = readonly [icon: IconName, title: string, text: string];

/**
 * The keys are also names in `styles`, where they place the button, so a new kind needs an entry
 * in both. No list may be empty, because the first hint is read unchecked.
 */
const steps: Record<'page' | 'player', readonly Step[]> = {
  page: [
    ['shipinkaishi', '全屏观看', '点击画面右下角的按钮'],
    ['mulu', '切换章节', '左右滑动下方的目录，点击即可切换'],
    ['xiazaikecheng', '离线学习', '点击右上角下载，没有网络也能看'],
  ],
  player: [
    ['qianjins', '调整进度', '拖动下方的进度条，快进或后退'],
    ['suodingx', '锁定屏幕', '点击左侧的小锁，不怕误触'],
    ['fanhui', '退出全屏', '点击左上角，回到课程页'],
  ],
};

/** Three hints for the first visit: over the page, or over the full-screen player. */
export function Guide({ kind, onFinish }: { kind: keyof typeof steps; onFinish(): void }) {
  const [index, setIndex] = useState(0);
  // The index grows only while a further step exists. With three steps it goes 0, 1, 2, and the
  // next press finishes, so the lookup finds a step.
  const [icon, title, text] = steps[kind][index]!;
  const isLast = index === steps[kind].length - 1;
  return (
    <View style={[StyleSheet.absoluteFill, styles.guide]}>
      <View style={styles.hint}>
        <Svg type={icon} size={56} color={theme.white} />
        <Text kind="display" style={styles.words}>
          {title}
        </Text>
        <Text style={styles.words}>{text}</Text>
      </View>
      <Button
        type="ghost"
        onClick={isLast ? onFinish : () => setIndex(index + 1)}
        style={[styles.button, styles[kind]]}
        textStyle={styles.words}
      >
        {isLast ? '完成' : '下一步'}
      </Button>
    </View>
  );
}

const styles = createStyles({
  guide: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.fill_toast },
  hint: {
    width: 290,
    alignItems: 'center',
    gap: 8,
    padding: 24,
    borderRadius: theme.radius_lg,
    backgroundColor: theme.color_text_base,
  },
  words: { color: theme.white },
  button: { position: 'absolute', width: 156, height: 42, borderColor: theme.white },
  page: { bottom: 64 },
  player: { right: 24, bottom: 24 },
});
