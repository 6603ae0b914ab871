import type { TextProps as NativeTextProps } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';

export interface TextProps extends NativeTextProps {
  /** A named text style; `style` is applied on top. */
  kind?: keyof typeof textKinds;
}

export const textKinds = createStyles({
  display: { fontSize: theme.font_size_display, fontWeight: '600' },
  title: { fontSize: theme.font_size_title, fontWeight: '600' },
  /** Above a section of a page, or at the top of a card. */
  section: { fontSize: theme.font_size_heading, fontWeight: '600' },
  heading: { fontSize: theme.font_size_heading, fontWeight: '500' },
  body: { fontSize: theme.font_size_base },
  note: { fontSize: theme.font_size_caption, color: theme.color_text_secondary },
  tiny: { fontSize: theme.font_size_caption_sm, color: theme.color_text_caption },
  price: { fontSize: theme.font_size_heading, color: theme.color_price, fontWeight: '600' },
});

/** Line height relative to the font size. Chinese text needs more than Latin text. */
export const lineRatio = 1.5;
