import { createContext, useContext } from 'react';
import { Text as NativeText } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { fontFamily } from './font';
import { lineRatio, textKinds } from './text-props';
import type { TextProps } from './text-props';

const sectionHeading = { 'aria-level': 2 };
const InsideText = createContext(false);

const styles = createStyles({
  base: {
    fontFamily,
    color: theme.color_text_base,
    fontSize: theme.font_size_base,
    // A string, since a number would be taken for pixels.
    lineHeight: String(lineRatio) as unknown as number,
  },
});

export function Text({ kind, style, ...props }: TextProps) {
  const inside = useContext(InsideText);
  const own = [!inside && styles.base, kind && textKinds[kind], style];
  // Headings are level 2 by default; the page's own heading passes level 1.
  const level = props.role === 'heading' && sectionHeading;
  const text = <NativeText {...level} {...props} style={own} />;
  return inside || typeof props.children === 'string' ? text : <InsideText value>{text}</InsideText>;
}
