import { View } from 'react-native';
import { createStyles, theme } from '../../kit';

/** Which page of the block is shown. */
export function RecommendDots({ index, size }: { index: number; size: number }) {
  return (
    <View style={styles.place} aria-hidden>
      <View style={styles.pill}>
        {Array.from({ length: size }, (_, page) => (
          <View key={page} style={[styles.dot, page === index && styles.active]} />
        ))}
      </View>
    </View>
  );
}

const styles = createStyles({
  place: { paddingTop: 10, alignItems: 'center' },
  pill: {
    height: 5,
    flexDirection: 'row',
    paddingVertical: 1,
    paddingHorizontal: 8,
    borderRadius: 3,
    backgroundColor: theme.carousel_dot_wrap_bg,
  },
  dot: {
    width: 8,
    height: 3,
    marginHorizontal: 3,
    borderRadius: 3,
    backgroundColor: theme.carousel_dot_color,
  },
  active: { width: 16, backgroundColor: theme.carousel_dot_active_color },
});
