import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface MovingProps {
  /** Whether it is at its folded position; a change is animated. */
  moved: boolean;
  /** Upwards, to the other place. */
  up: number;
  /** The side inset at the folded position. */
  insetLeft?: number;
  insetRight?: number;
  /** At the other place it can't be seen. */
  fades?: boolean;
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}
/** Milliseconds. */
export const FOLD_DURATION_MS = 180;
