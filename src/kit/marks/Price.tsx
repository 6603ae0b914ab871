import type { StyleProp, TextStyle } from 'react-native';
import { YUAN_SIGN, formatPrice, formatYuan, isNumber } from '../../base/format';
import { Text } from '../basics/Text';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';

interface PriceProps {
  /** In fen. */
  amount?: number | null;
  /** The font size of the yuan part; the currency sign and the decimals are smaller. */
  size?: number;
  /** The text for an amount of 0. */
  free?: string;
  style?: StyleProp<TextStyle>;
}

/** A price as text. A missing amount is shown as missing, never as free. */
export function priceText(amount?: number | null, free = '免费') {
  if (!isNumber(amount)) return '暂无价格';
  return Number(amount) ? formatYuan(amount) : free;
}

/** A price with the yuan part in a larger font. */
export function Price({ amount, size = 16, free = '免费', style }: PriceProps) {
  const [yuan, fen] = String(formatPrice(amount)).split('.');
  const own = [styles.price, { fontSize: rem(size), lineHeight: rem(size * 1.25) }, style];
  if (!fen) return <Text style={own}>{priceText(amount, free)}</Text>;
  const small = { fontSize: rem(size * 0.7) };
  return (
    <Text numberOfLines={1} style={own}>
      <Text style={small}>{YUAN_SIGN}</Text>
      {yuan}
      <Text style={small}>.{fen}</Text>
    </Text>
  );
}

const styles = createStyles({
  price: { color: theme.color_price, fontWeight: '600' },
});
