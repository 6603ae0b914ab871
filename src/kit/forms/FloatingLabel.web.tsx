import { View } from 'react-native';
import type { ViewStyle } from 'react-native';
import { labelSize, raisedSize, rise, riseTime, styles } from './floating-label';
import type { FloatingLabelProps } from './floating-label';

const moving = { transitionProperty: 'transform', transitionDuration: `${riseTime}ms` } as ViewStyle;
const raisedStyle: ViewStyle = { transform: [{ translateY: -rise }, { scale: raisedSize / labelSize }] };

/** The field carries the same words as its name, so the drawn ones are left out for assistive tech. */
export const FloatingLabel = ({ raised, children }: FloatingLabelProps) => (
  <View aria-hidden style={[styles.label, moving, raised && raisedStyle]}>
    {children}
  </View>
);
