/*
 * Renders a gift as one pressable row: a picture with a badge, a title with a status, then the
 * chosen variant and a price if there is one. The status is worked out once and serves both the
 * name of the Pressable and the visible text. Without an `onPress` the row links to the item,
 * provided that it has an id.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { isEBook as isEbookLine, linkTo, formatYuan } from '../../app/hub';
import { Image, MarkerText, Pressable, Text, createStyles, theme } from '../../kit';
import type { CartLine } from '../records';
import { choiceOf, quantityText } from './lines';

/**
 * The optional cart fields feed just the link and the e-book default, so a caller without them
 * still gets a card.
 */
type PresentCardProps = Pick<
  CartLine,
  'skuImageUrl' | 'title' | 'quantity' | 'skuAttributes' | 'checkBoxLocked'
> &
  Partial<Pick<CartLine, 'itemId' | 'bizCode' | 'itemAttributes'>> & {
    price?: { summaryDiscountPrice?: number } | null;
    /**
     * If left out, it is derived from `itemAttributes` and `bizCode`. An explicit false is kept,
     * because a default applies to undefined alone.
     */
    isEBook?: boolean;
    /** Replaces the default action of opening the item. */
    onPress?(): void;
    hasTopBorder?: boolean;
    containerStyle?: StyleProp<ViewStyle>;
  };

/** A gift chosen for a promotion. Also used in orders. */
export default function PresentCard({
  skuImageUrl,
  title,
  quantity,
  skuAttributes,
  checkBoxLocked,
  itemId,
  bizCode,
  itemAttributes,
  price,
  isEBook = isEbookLine({ ...itemAttributes, bizCode }),
  onPress,
  hasTopBorder,
  containerStyle,
}: PresentCardProps) {
  // A cost of 0 counts as no price: the name's filter drops it, and `!!cost` below turns it into
  // false, since React would otherwise render a bare 0 inside the View.
  const cost = price?.summaryDiscountPrice;
  // The order matters: a locked e-book shows 赠品缺货, not its marker. An ordinary gift of 2 shows ×2,
  // and a missing quantity gives an empty text, which the name leaves out.
  const state = checkBoxLocked ? '赠品缺货' : isEBook ? '电子书' : quantityText(quantity);
  return (
    <Pressable
      name={['赠品', title, state, choiceOf({ skuAttributes }), cost && formatYuan(cost)]
        .filter(Boolean)
        .join('，')}
      link={!onPress && itemId ? linkTo('Item', { itemId, reloadBack: true }) : undefined}
      onPress={onPress}
      tight
      style={[styles.card, hasTopBorder && styles.border, containerStyle]}
    >
      <View>
        <Image source={{ uri: skuImageUrl }} style={styles.picture} />
        <Text style={styles.gift}>赠品</Text>
      </View>
      <View style={styles.words}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.title, checkBoxLocked && styles.off]}>
            {title}
          </Text>
          {isEBook && !checkBoxLocked ? (
            <MarkerText type="ebook" />
          ) : (
            <Text style={styles.note}>{state}</Text>
          )}
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.note, styles.fill]}>
            {choiceOf({ skuAttributes })}
          </Text>
          {!!cost && <Text style={styles.price}>{formatYuan(cost)}</Text>}
        </View>
      </View>
    </Pressable>
  );
}

/**
 * The fixed height of 64 leaves 8 above and below the picture of 48. Title and variant need 18 + 2
 * + 16 = 36, which is why both are held to one line.
 */
const styles = createStyles({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 64,
    paddingHorizontal: 8,
    backgroundColor: theme.fill_grey,
  },
  border: { borderTopWidth: 1, borderTopColor: theme.color_border },
  picture: { width: 48, height: 48, borderRadius: theme.radius_sm },
  gift: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingHorizontal: 2,
    borderWidth: 1,
    borderColor: theme.brand_primary,
    borderRadius: theme.radius_xs,
    backgroundColor: theme.white,
    fontSize: theme.font_size_icontext,
    lineHeight: 12,
    color: theme.brand_primary,
  },
  words: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, fontSize: theme.font_size_subhead, lineHeight: 18 },
  off: { color: theme.gray },
  note: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.gray },
  fill: { flex: 1 },
  price: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.color_price },
});
