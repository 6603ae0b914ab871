/*
 * Draws a thin horizontal bar, filled from the left by a given percentage, and reports the same
 * value to screen readers.
 */
import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface ProgressProps {
  /** 0 to 100. */
  percent: number;
  name?: string;
  style?: StyleProp<ViewStyle>;
  barStyle?: StyleProp<ViewStyle>;
}

export function Progress({ percent, name = '进度', style, barStyle }: ProgressProps) {
  // Values outside the range are clamped and NaN counts as 0: 130 fills the bar and -5 leaves it
  // empty. The width keeps its fraction, while screen readers get a rounded number.
  const filled = Math.max(0, Math.min(100, percent || 0));
  return (
    <View
      role="progressbar"
      aria-label={name}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(filled)}
      style={[styles.track, style]}
    >
      <View style={[styles.bar, { width: `${filled}%` }, barStyle]} />
    </View>
  );
}

const styles = createStyles({
  track: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: theme.gainsboro },
  bar: { height: '100%', borderRadius: 2, backgroundColor: theme.brand_primary },
});
