import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface MovingProps {
  /** Between its own place and the other one it glides. */
  moved: boolean;
  /** Upwards, to the other place. */
  up: number;
  /** At the other place its sides have moved in by this much. */
  insetLeft?: number;
  insetRight?: number;
  /** At the other place it can't be seen. */
  fades?: boolean;
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}
/** Milliseconds. */
export const glideTime = 180;
