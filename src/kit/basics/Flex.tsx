/*
 * Lays out children in a React Native View, translating short names such as `between` into flexbox
 * values like `space-between`. The keys of the two lookup tables also type the props, so a new key
 * becomes a valid prop value at once.
 */
import { View } from 'react-native';
import type { FlexAlignType, ViewProps, ViewStyle } from 'react-native';

interface FlexProps extends ViewProps {
  direction?: ViewStyle['flexDirection'];
  wrap?: 'wrap' | 'nowrap';
  justify?: keyof typeof justifies;
  align?: keyof typeof aligns;
}

const justifies = {
  start: 'flex-start',
  center: 'center',
  end: 'flex-end',
  between: 'space-between',
  around: 'space-around',
} as const;
const aligns = {
  start: 'flex-start',
  center: 'center',
  end: 'flex-end',
  baseline: 'baseline',
  stretch: 'stretch',
} as const satisfies Record<string, FlexAlignType>;

/** A flex row or column. */
export function Flex({
  direction = 'row',
  wrap = 'nowrap',
  justify = 'start',
  align = 'center',
  style,
  ...rest
}: FlexProps) {
  const own = {
    flexDirection: direction,
    flexWrap: wrap,
    justifyContent: justifies[justify],
    alignItems: aligns[align],
  };
  // The caller's `style` comes last, so it can override the four values computed from the props.
  return <View {...rest} style={[own, style]} />;
}

/** Takes an equal share of the line. */
Flex.Item = function FlexItem({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[{ flex: 1 }, style]} />;
};
