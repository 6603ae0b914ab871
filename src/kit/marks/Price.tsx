import type { StyleProp, TextStyle } from 'react-native';
import { formatPrice, isNumber } from '../../base/format';
import { Text } from '../basics/Text';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';

interface PriceProps {
  /** Fen. */
  amount?: number | null;
  /** Of the yuan; sign and fen are smaller. */
  size?: number;
  /** For an amount of 0. */
  free?: string;
  style?: StyleProp<TextStyle>;
}

/** A price in words. One that is missing isn't free. */
export function priceText(amount?: number | null, free = '免费') {
  if (!isNumber(amount)) return '暂无价格';
  return Number(amount) ? `¥${formatPrice(amount)}` : free;
}

/** What something costs: the yuan stand out. */
export function Price({ amount, size = 16, free = '免费', style }: PriceProps) {
  const [yuan, fen] = String(formatPrice(amount)).split('.');
  const own = [styles.price, { fontSize: rem(size), lineHeight: rem(size * 1.25) }, style];
  if (!fen) return <Text style={own}>{priceText(amount, free)}</Text>;
  const small = { fontSize: rem(size * 0.7) };
  return (
    <Text numberOfLines={1} style={own}>
      <Text style={small}>¥</Text>
      {yuan}
      <Text style={small}>.{fen}</Text>
    </Text>
  );
}

const styles = createStyles({
  price: { color: theme.color_price, fontWeight: '600' },
});
