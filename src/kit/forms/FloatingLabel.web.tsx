import { View } from 'react-native';
import type { ViewStyle } from 'react-native';
import { LABEL_SIZE_PX, RAISED_SIZE_PX, RISE_PX, RISE_DURATION_MS, styles } from './floating-label';
import type { FloatingLabelProps } from './floating-label';

const moving = { transitionProperty: 'transform', transitionDuration: `${RISE_DURATION_MS}ms` } as ViewStyle;
const raisedStyle: ViewStyle = {
  transform: [{ translateY: -RISE_PX }, { scale: RAISED_SIZE_PX / LABEL_SIZE_PX }],
};

/** Hidden from screen readers, because the field has the same text as its accessible name. */
export const FloatingLabel = ({ raised, children }: FloatingLabelProps) => (
  <View aria-hidden style={[styles.label, moving, raised && raisedStyle]}>
    {children}
  </View>
);
