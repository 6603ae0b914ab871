/*
 * Moves the line down by `distance` at an even speed, then starts again from the top, until the
 * component unmounts or `distance` changes and a new loop replaces the old one.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { SWEEP_MS, lineStyles, type ScanLineProps } from './scan-line';

export function ScanLine({ distance }: ScanLineProps) {
  const [top] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const sweep = { toValue: distance, duration: SWEEP_MS, easing: Easing.linear, useNativeDriver: true };
    const loop = Animated.loop(Animated.timing(top, sweep));
    loop.start();
    return () => loop.stop();
  }, [top, distance]);
  return <Animated.View style={[lineStyles.line, { transform: [{ translateY: top }] }]} />;
}
