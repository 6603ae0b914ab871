import { StyleSheet, View } from 'react-native';
import { SWEEP_MS, lineStyles, type ScanLineProps } from './scan-line';

/** The line is the top edge of a box that moves down by its own height. */
export const ScanLine = ({ distance }: ScanLineProps) => (
  <View style={[styles.sweep, { height: distance }]}>
    <View style={lineStyles.line} />
  </View>
);

const styles = StyleSheet.create({
  sweep: {
    animationKeyframes: [{ to: { transform: 'translateY(100%)' } }],
    animationDuration: `${SWEEP_MS}ms`,
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  } as object,
});
