import { useLayoutEffect, useState } from 'react';
import { Animated } from 'react-native';
import type { ParallaxProps } from './parallax-props';

/** Moves its content down by the offset. */
export function Parallax({ offset, max, children }: ParallaxProps) {
  const [translateY] = useState(() => new Animated.Value(0));
  useLayoutEffect(
    () => offset.watch(() => translateY.setValue(Math.min(offset.get(), max))),
    [offset, max, translateY],
  );
  return <Animated.View style={{ transform: [{ translateY }] }}>{children}</Animated.View>;
}
