/*
 * Draws one text styled by the designer's settings, and makes it pressable if it has a link.
 */
import type { TextStyle } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Pressable, Text, rem } from '../../kit';
import type { DesignProps } from '../page/contract';
import { positive } from '../page/settings';

interface Settings {
  /**
   * When empty, a placeholder is shown in light grey, whatever `color` says.
   */
  content: string;
  link: string;
  fontSize: number | string;
  /** A multiple of the font size. */
  lineHeight: number | string;
  fontWeight: number | string;
  textAlign: TextStyle['textAlign'];
  color: string;
  backgroundColor: string;
}

/** `design/text` */
export function TextBlock({ designContext, gotoPage }: DesignProps<Settings>) {
  const { content, link, textAlign = 'left', backgroundColor } = designContext;
  // Scaled once here. The line height multiplies this result and must not go through `rem` again:
  // size 16 with a multiple of 1.5 gives rem(16) * 1.5.
  const fontSize = rem(positive(designContext.fontSize, 16));
  const text = (
    <Text
      style={{
        fontSize,
        lineHeight: fontSize * positive(designContext.lineHeight, 1),
        fontWeight: String(designContext.fontWeight || 400) as TextStyle['fontWeight'],
        textAlign,
        color: content ? (designContext.color ?? '#000') : '#ccc',
        ...(backgroundColor && { backgroundColor }),
      }}
    >
      {content || '请输入一段文字'}
    </Text>
  );
  // With a link but no content, the link itself becomes the name, not the placeholder.
  if (!link) return text;
  return (
    <Pressable name={content || link} link={linkToUrl(link, gotoPage)}>
      {text}
    </Pressable>
  );
}
