import { View } from 'react-native';
import { Price, Text, createStyles, theme, priceText } from '../../kit';
import { type Prices } from './prices';

/** The current price, with the original price struck through. */
export const PriceLine = ({ now, before }: Prices) => (
  <View style={styles.line}>
    <Price amount={now} />
    {!!before && (
      <Text numberOfLines={1} style={styles.before}>
        {priceText(before)}
      </Text>
    )}
  </View>
);

/** A `PriceLine` as text, for its card's accessible name. */
export const pricesText = ({ now, before }: Prices) =>
  before ? `${priceText(now)}，（原价）${priceText(before)}` : priceText(now);

const styles = createStyles({
  line: {
    // Phones round the texts' widths, and would wrap a line that is exactly as wide as they are.
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'baseline',
    flexWrap: 'wrap',
    columnGap: 4,
  },
  before: {
    color: theme.color_text_secondary,
    fontSize: theme.font_size_caption_sm,
    lineHeight: 16,
    textDecorationLine: 'line-through',
  },
});
