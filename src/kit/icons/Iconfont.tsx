import { useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';
import { rem } from '../styles';
import { theme } from '../theme';
import { createWatchers } from '../../platform/watchers';
import { Svg } from './Svg';
import type { IconName } from './table';
import { iconSizeKeywords } from './use-icon';

type GlyphMap = Readonly<Record<string, string>>;

export const iconfontGlyphs: GlyphMap = { home: '\uE622', category: '\uE78E', back: '\uE600' };

/** Stands in for an icon font: maps each character to an icon. */
const font: Record<string, IconName> = { '\uE622': 'shouye', '\uE78E': 'fenlei', '\uE600': 'back' };

let glyphs = iconfontGlyphs;
const { notify, watch } = createWatchers();

interface IconfontProps {
  /** A name that isn't in the glyph map renders nothing. */
  type: string;
  /** In design units, unlike the sizes of `Svg`. */
  size?: keyof typeof iconSizeKeywords | number;
  color?: string;
  /** Its `color` and `fontSize` override the props. */
  style?: StyleProp<TextStyle>;
}

/** An icon by its glyph name. */
export function Iconfont({ type, size, color = theme.color_text_secondary, style }: IconfontProps) {
  const icon = useSyncExternalStore(watch, () => font[glyphs[type] ?? '']);
  if (!icon) return null;
  const length = typeof size === 'string' ? iconSizeKeywords[size] : size;
  const {
    color: ink = color,
    fontSize = rem(length || iconSizeKeywords.md),
    ...box
  } = StyleSheet.flatten(style) ?? {};
  return <Svg type={icon} size={fontSize} color={ink as string} style={box} />;
}

/** Replaces the whole glyph map, for every `Iconfont`. */
Iconfont.reloadResource = (map: GlyphMap) => {
  glyphs = map;
  notify();
};
