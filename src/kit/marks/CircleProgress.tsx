import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { isAndroid } from '../../platform/flags';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { Spin } from './Spin';

interface CircleProgressProps {
  /** A percentage, shown unchanged. */
  progress?: number;
  showProgress?: boolean;
  size?: 'xs' | 'sm' | 'md';
  color?: string;
}

const diameters = isAndroid ? { xs: 18, sm: 36, md: 46 } : { xs: 16, sm: 32, md: 46 };
const TURN_MS = 1200;

/** A spinning ring around a percentage. Android uses its native spinner as the ring. */
export function CircleProgress({
  progress = 0,
  showProgress = true,
  size = 'sm',
  color = 'white',
}: CircleProgressProps) {
  const diameter = diameters[size];
  const ring = { borderRadius: diameter / 2, borderColor: color };
  return (
    <View
      role="progressbar"
      aria-label="进度"
      aria-valuenow={showProgress ? progress : undefined}
      style={[styles.box, { width: diameter, height: diameter }]}
    >
      <View aria-hidden style={StyleSheet.absoluteFill}>
        {isAndroid ? (
          <ActivityIndicator size={diameter} color={color} />
        ) : (
          <Spin durationMs={TURN_MS} style={[styles.ring, ring, styles.gap]} />
        )}
      </View>
      {showProgress && <Text style={{ color, fontSize: size === 'md' ? 12 : 10 }}>{progress}%</Text>}
    </View>
  );
}

const styles = createStyles({
  box: { alignItems: 'center', justifyContent: 'center' },
  ring: { flex: 1, borderWidth: 1 },
  gap: { borderRightColor: 'transparent' },
});
