import type { StyleProp, ViewStyle } from 'react-native';
import { rem } from '../styles';
import { Svg } from './Svg';
import { iconSizeKeywords } from './use-icon';

interface IconfontProps {
  type: keyof typeof glyphs;
  /** In design lengths, unlike the sizes of `Svg`. */
  size?: keyof typeof iconSizeKeywords | number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

const glyphs = { home: 'shouye', category: 'fenlei', back: 'back' } as const;

/** The three glyphs of the old icon font, drawn without a font. */
export function Iconfont({ type, size, color = '#666', style }: IconfontProps) {
  const length = typeof size === 'string' ? iconSizeKeywords[size] : size;
  return <Svg type={glyphs[type]} size={rem(length || iconSizeKeywords.md)} color={color} style={style} />;
}
