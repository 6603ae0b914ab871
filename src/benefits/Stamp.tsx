/*
 * Draws a solid ring around a dashed one, with a short text in the middle, all in one colour and
 * tilted. Touches pass through to what lies underneath.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Text, createStyles, rem } from '../kit';

interface StampProps {
  children: string;
  color: string;
  /**
   * The diameter before `rem` is applied. The text is 22% of it, so 50 gives a font size of 11.
   */
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** A round rubber stamp on a ticket or a card. */
export function Stamp({ children, color, size = 50, style }: StampProps) {
  // A radius as large as the full width is more than a circle needs, so both rings stay round.
  const ring = { borderColor: color, borderRadius: rem(size) };
  return (
    <View style={[styles.outer, ring, { width: rem(size), height: rem(size) }, style]}>
      <View style={[styles.inner, ring]}>
        <Text style={[styles.text, { color, fontSize: rem(size * 0.22) }]}>{children}</Text>
      </View>
    </View>
  );
}

const styles = createStyles({
  outer: { padding: 2, borderWidth: 2, transform: 'rotate(-18deg)', pointerEvents: 'none' },
  inner: { flex: 1, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderStyle: 'dashed' },
  text: { fontWeight: '600' },
});
