import type { StyleProp, ViewStyle } from 'react-native';

export interface GlideProps {
  x: number;
  animated: boolean;
  style: StyleProp<ViewStyle>;
}
