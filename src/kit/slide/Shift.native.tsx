import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { ShiftProps } from './shift-props';

export function Shift({ isShown, x, y, durationMs, delayMs, style, children }: ShiftProps) {
  const [away] = useState(() => new Animated.Value(1));
  useEffect(() => {
    Animated.timing(away, {
      toValue: isShown ? 0 : 1,
      duration: durationMs,
      delay: delayMs,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start();
  }, [away, isShown, durationMs, delayMs]);
  const upTo = (distance: number) => away.interpolate({ inputRange: [0, 1], outputRange: [0, distance] });
  const transform = [{ translateX: upTo(x) }, { translateY: upTo(y) }];
  return <Animated.View style={[style, { transform }]}>{children}</Animated.View>;
}
