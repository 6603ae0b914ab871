import { useState } from 'react';
import { View } from 'react-native';
import { Pressable, Slider, Text, createStyles, theme } from '../../kit';
import type { CatalogEntry, ReadPosition } from '../../platform/contracts';
import { entryIndexOf, jumpTo, sumOf } from './chapters';

export const PROGRESS_PANEL_HEIGHT = 131;
/** Without a chapter list, the slider counts in percent. */
const WITHOUT_CHAPTERS = 100;

interface ReaderProgressBarProps {
  catalog: readonly CatalogEntry[];
  weights: readonly number[];
  position: ReadPosition | undefined;
  onStep(step: 1 | -1): void;
  onSlidingComplete(value: number): void;
}

export function ReaderProgressBar({
  catalog,
  weights,
  position,
  onStep,
  onSlidingComplete,
}: ReaderProgressBarProps) {
  const [dragged, setDragged] = useState<number>();
  const total = sumOf(weights);
  const hasChapters = total !== WITHOUT_CHAPTERS;
  const value = (position?.progress ?? 0) * (total || 1);
  const percent = (at: number) => `${((100 * at) / (total || 1)).toFixed(2)}%`;

  // While dragging, the labels show the thumb's target instead of the current position.
  const target = dragged === undefined ? undefined : jumpTo(dragged, catalog, weights);
  const href = typeof target === 'object' ? target.chapterHref : position?.href;
  const title = catalog[entryIndexOf(catalog, href)]?.title ?? (value >= (total || 1) ? '终章' : '');

  const stepButton = (name: string, step: 1 | -1) =>
    hasChapters && (
      <Pressable role="button" name={name} onPress={() => onStep(step)} style={styles.step}>
        <Text style={styles.stepText}>{name}</Text>
      </Pressable>
    );
  return (
    <View style={styles.panel}>
      <Text numberOfLines={1} style={styles.title}>
        {hasChapters && target !== 'locked' ? title : ''}
      </Text>
      <Text kind="note" style={styles.percent}>
        {percent(dragged ?? value)}
      </Text>
      <View style={styles.row}>
        {stepButton('上一章', -1)}
        <Slider
          name="阅读进度"
          value={value}
          max={total}
          valueText={percent}
          onChange={setDragged}
          onSlidingComplete={(released) => {
            setDragged(undefined);
            onSlidingComplete(released);
          }}
          color={theme.slider_theme_color}
          trackColor={theme.slider_under_color}
          style={styles.slider}
        />
        {stepButton('下一章', 1)}
      </View>
    </View>
  );
}

const styles = createStyles({
  panel: { paddingTop: 20, paddingHorizontal: 8 },
  title: { height: 22, paddingHorizontal: 8, textAlign: 'center' },
  percent: { textAlign: 'center', fontVariant: ['tabular-nums'] },
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 8 },
  slider: { flex: 1 },
  step: { height: 44, paddingHorizontal: 10, justifyContent: 'center' },
  stepText: { fontSize: theme.font_size_subhead },
});
