/*
 * Drives translation, side insets and opacity from one animated value, 0 at rest and 1 when
 * folded, so they stay in step.
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { FOLD_DURATION_MS, type MovingProps } from './moving-props';

/** Animates a part of the header when the header folds. */
export function Moving({ moved, up, insetLeft = 0, insetRight = 0, fades, style, children }: MovingProps) {
  // Created once and already at the current position, so nothing slides on the first render.
  const [place] = useState(() => new Animated.Value(moved ? 1 : 0));
  useEffect(() => {
    // The native driver can't animate the side insets.
    Animated.timing(place, {
      toValue: moved ? 1 : 0,
      duration: FOLD_DURATION_MS,
      useNativeDriver: false,
    }).start();
  }, [moved, place]);
  // Maps that value to a range: halfway, between(0, -38) gives -19.
  const between = (from: number, to: number) =>
    place.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <Animated.View
      style={[
        style,
        {
          transform: [{ translateY: between(0, -up) }],
          paddingLeft: between(0, insetLeft),
          paddingRight: between(0, insetRight),
          opacity: between(1, fades ? 0 : 1),
        },
      ]}
    >
      {children}
    </Animated.View>
  );
}
