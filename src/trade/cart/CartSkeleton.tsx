/*
 * Draws grey placeholders in the rough layout of the cart: three cards, the first with two lines
 * and the others with one, from constants alone.
 */
import { View } from 'react-native';
import { createStyles, theme } from '../../kit';

/** The skeleton shown while the cart loads. */
export const CartSkeleton = () => (
  <View accessibilityLabel="加载中" style={styles.page}>
    {[2, 1, 1].map((lines, card) => (
      // oxlint-disable-next-line react/no-array-index-key -- static placeholders
      <View key={card} style={styles.card}>
        <View style={[styles.bar, styles.head]} />
        {Array.from({ length: lines }, (_, line) => (
          // oxlint-disable-next-line react/no-array-index-key -- static placeholders
          <View key={line} style={styles.line}>
            <View style={styles.picture} />
            <View style={styles.words}>
              <View style={styles.bar} />
              <View style={[styles.bar, styles.short]} />
            </View>
          </View>
        ))}
      </View>
    ))}
  </View>
);

/**
 * The page clips its overflow, so cards that don't fit on a low screen are cut off. A line's left
 * padding of 26 and the card's padding of 14 add up to 40, the width of the checkbox in CartTick.
 * `head` and `short` only add a width to `bar`.
 */
const styles = createStyles({
  page: { flex: 1, overflow: 'hidden' },
  card: {
    marginTop: 10,
    marginHorizontal: 12,
    padding: 14,
    gap: 16,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  head: { width: 120 },
  line: { flexDirection: 'row', gap: 10, paddingLeft: 26 },
  picture: { width: 96, height: 96, borderRadius: theme.radius_md, backgroundColor: theme.fill_tap },
  words: { flex: 1, gap: 10, paddingTop: 4 },
  bar: { height: 14, borderRadius: theme.radius_sm, backgroundColor: theme.fill_tap },
  short: { width: '50%' },
});
