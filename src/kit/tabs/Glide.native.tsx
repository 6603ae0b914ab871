import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import type { GlideProps } from './glide-props';

/** An indicator whose centre slides to `x`. */
export function Glide({ x, animated, style }: GlideProps) {
  const [place] = useState(() => new Animated.Value(x));
  useEffect(() => {
    Animated.timing(place, { toValue: x, duration: animated ? 200 : 0, useNativeDriver: true }).start();
  }, [x, animated, place]);
  const { width } = StyleSheet.flatten(style);
  const half = typeof width === 'number' ? width / 2 : 0;
  return <Animated.View style={[style, { transform: [{ translateX: Animated.subtract(place, half) }] }]} />;
}
