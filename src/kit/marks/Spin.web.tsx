/*
 * Turns its content with a CSS animation, so no script runs for each frame.
 */
import { StyleSheet, View } from 'react-native';
import type { SpinProps } from './spin-props';

export function Spin({ durationMs, isSpinning = true, style, children }: SpinProps) {
  // Pausing the animation keeps the current angle; removing it would snap the content back to 0.
  const run = { animationDuration: `${durationMs}ms`, animationPlayState: isSpinning ? 'running' : 'paused' };
  return <View style={[styles.spin, run as object, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  spin: {
    animationKeyframes: [{ to: { transform: 'rotate(360deg)' } }],
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  } as object,
});
