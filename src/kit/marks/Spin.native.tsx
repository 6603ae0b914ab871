/*
 * Turns its content with a looped `Animated` value that goes from 0 to 1 in each turn.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { SpinProps } from './spin-props';

export function Spin({ durationMs, isSpinning = true, style, children }: SpinProps) {
  const [turns] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (!isSpinning) return undefined;
    const turn = { toValue: 1, duration: durationMs, easing: Easing.linear, useNativeDriver: true };
    Animated.loop(Animated.timing(turns, turn)).start();
    return () => {
      turns.stopAnimation();
      // A loop restarts at 0, so the current angle is moved into the offset.
      turns.extractOffset();
    };
  }, [turns, durationMs, isSpinning]);
  // After a stop, the offset takes the value past 1. Interpolation continues beyond its range, so
  // 1.25 gives 450deg, which looks the same as 90deg.
  const rotate = turns.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={[style, { transform: [{ rotate }] }]}>{children}</Animated.View>;
}
