import { View } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';

/** Dots that show the current page. */
export const PageDots = ({ index, size }: { index: number; size: number }) => (
  <View style={styles.dots} aria-hidden>
    {Array.from({ length: size }, (_, page) => (
      <View key={page} style={[styles.dot, page === Math.min(index, size - 1) && styles.active]} />
    ))}
  </View>
);

const styles = createStyles({
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 4, paddingTop: 10 },
  dot: { width: 8, height: 3, borderRadius: 3, backgroundColor: theme.gainsboro },
  active: { width: 16, backgroundColor: theme.brand_primary },
});
