import type { ReactNode, Ref } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';

export type Entrance = 'fade' | 'pop' | 'slide-up' | 'slide-down' | 'slide-left' | 'none';

export interface AppearProps {
  entrance: Entrance;
  leaving: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  role?: 'dialog' | 'alertdialog' | 'menu';
  name?: string;
  onEscape?(): void;
  /** Blocks touches from reaching what lies below. */
  onTap?(): void;
  ref?: Ref<View>;
}
