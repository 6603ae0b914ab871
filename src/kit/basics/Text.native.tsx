import { createContext, useContext } from 'react';
import { Text as NativeText, StyleSheet } from 'react-native';
import type { TextStyle } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { lineRatio, textKinds } from './text-props';
import type { TextProps } from './text-props';

const InsideText = createContext(false);

// No font family: with one, Android draws the weights 500 and 600 as regular.
const styles = createStyles({
  base: { color: theme.color_text_base, fontSize: theme.font_size_base },
});

/** Text that ignores the system's font size setting, so that the design's sizes are kept. */
export function Text({ kind, style, ...props }: TextProps) {
  const inside = useContext(InsideText);
  const own = StyleSheet.flatten<TextStyle>([!inside && styles.base, kind && textKinds[kind], style]);
  // Phones take a line's height from its first piece alone. A smaller piece there would cut off the tops of the others.
  const lineHeight = inside ? undefined : (own.lineHeight ?? (own.fontSize && own.fontSize * lineRatio));
  const text = <NativeText allowFontScaling={false} {...props} style={[own, { lineHeight }]} />;
  return inside || typeof props.children === 'string' ? text : <InsideText value>{text}</InsideText>;
}
