import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A view that animates between its normal position and an offset out of sight. It starts hidden. */
export interface ShiftProps {
  isShown: boolean;
  /** The offset while hidden. */
  x: number;
  y: number;
  durationMs: number;
  delayMs: number;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}
