import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Rotates its content at a constant speed. When stopped, it keeps its current angle. */
export interface SpinProps {
  /** The time of one full turn. */
  durationMs: number;
  isSpinning?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
