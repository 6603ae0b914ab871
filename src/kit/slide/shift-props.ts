import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A view that moves between its own place and one out of sight. It starts out of sight. */
export interface ShiftProps {
  isShown: boolean;
  /** How far away it hides. */
  x: number;
  y: number;
  durationMs: number;
  delayMs: number;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}
