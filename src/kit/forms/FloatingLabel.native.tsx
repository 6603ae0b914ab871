/*
 * Raises and shrinks a label by running one animated number between 0 (resting) and 1 (raised).
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { LABEL_SIZE_PX, RAISED_SIZE_PX, RISE_PX, RISE_DURATION_MS, styles } from './floating-label';
import type { FloatingLabelProps } from './floating-label';

export function FloatingLabel({ raised, children }: FloatingLabelProps) {
  // Created once, at the end that fits the first `raised`, so a label that mounts raised doesn't
  // visibly move.
  const [height] = useState(() => new Animated.Value(raised ? 1 : 0));
  useEffect(() => {
    Animated.timing(height, {
      toValue: raised ? 1 : 0,
      duration: RISE_DURATION_MS,
      useNativeDriver: true,
    }).start();
  }, [height, raised]);
  // The raised end comes first: the scale is 1 at 0 and `RAISED_SIZE_PX / LABEL_SIZE_PX` at 1.
  const along = (end: number, start: number) =>
    height.interpolate({ inputRange: [0, 1], outputRange: [start, end] });
  return (
    <Animated.View
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
      style={[
        styles.label,
        {
          transform: [
            { translateY: along(-RISE_PX, 0) },
            { scale: along(RAISED_SIZE_PX / LABEL_SIZE_PX, 1) },
          ],
        },
      ]}
    >
      {children}
    </Animated.View>
  );
}
