import { useEffect, useState } from 'react';
import { Animated, Dimensions } from 'react-native';
import type { AppearProps, Entrance } from './appear-props';
import { EXIT_DURATION_MS } from './layers';

const movement = (entrance: Entrance, progress: Animated.Value) => {
  const from = (start: number) => progress.interpolate({ inputRange: [0, 1], outputRange: [start, 0] });
  const { width, height } = Dimensions.get('window');
  if (entrance === 'slide-up') return { transform: [{ translateY: from(height) }] };
  if (entrance === 'slide-down') return { transform: [{ translateY: from(-height) }] };
  if (entrance === 'slide-left') return { transform: [{ translateX: from(width) }] };
  if (entrance === 'pop') {
    const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.92, 1] });
    return { opacity: progress, transform: [{ scale }] };
  }
  return { opacity: progress };
};

/** Animates its content in and out. */
export function Appear({ entrance, leaving, role, name, onEscape, onTap, style, ...rest }: AppearProps) {
  const [progress] = useState(() => new Animated.Value(entrance === 'none' ? 1 : 0));
  useEffect(() => {
    const duration = entrance === 'none' ? 0 : EXIT_DURATION_MS;
    Animated.timing(progress, { toValue: leaving ? 0 : 1, duration, useNativeDriver: true }).start();
  }, [entrance, leaving, progress]);
  return (
    <Animated.View
      {...rest}
      role={role}
      aria-label={name}
      aria-modal={role?.includes('dialog') || undefined}
      onAccessibilityEscape={onEscape}
      onStartShouldSetResponder={() => Boolean(onTap)}
      onResponderRelease={onTap}
      style={[style, movement(entrance, progress)]}
    />
  );
}
