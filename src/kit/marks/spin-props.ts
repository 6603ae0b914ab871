import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Turns its content at an even speed. Stopped, it stays where it stands. */
export interface SpinProps {
  /** The time of one full turn. */
  durationMs: number;
  isSpinning?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
