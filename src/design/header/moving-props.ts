import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface MovingProps {
  /** Whether it is at its folded position; a change is animated. */
  moved: boolean;
  /** How far it moves up when folded. */
  up: number;
  /** The side inset at the folded position. */
  insetLeft?: number;
  insetRight?: number;
  /** Fades out when folded. */
  fades?: boolean;
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}
export const FOLD_DURATION_MS = 180;
