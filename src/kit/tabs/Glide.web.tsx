import { View } from 'react-native';
import { createStyles } from '../styles';
import type { GlideProps } from './glide-props';

/** An indicator whose centre slides to `x`. */
export const Glide = ({ x, animated, style }: GlideProps) => (
  <View
    style={[
      style,
      { transform: `translateX(${x}px) translateX(-50%)` },
      animated && (styles.moving as object),
    ]}
  />
);

const styles = createStyles({
  moving: { transitionProperty: 'transform', transitionDuration: '.2s' } as object,
});
